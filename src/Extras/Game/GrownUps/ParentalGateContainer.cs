using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

namespace Game;

/// <summary>Puts the parental gate before the <see cref="ParentalGateCamera"/> of the scene.</summary>
public sealed class ParentalGateContainer : IParentalGateContainer
{
    public Camera? CameraInstance => ParentalGateCamera.Instance?.CameraInstance;
    public SceneObject? Container => ParentalGateCamera.Instance?.container;
}
