namespace Vuro.Drawing.CameraManagement;

/// <summary>Where an orthographic camera stands and half the height that it sees.</summary>
public record struct CameraState(Vector3 Position, float Size);
