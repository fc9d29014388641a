namespace Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

/// <summary>Where the program wants its parental gate.</summary>
public interface IParentalGateContainer
{
    /// <summary>Shows the gate.</summary>
    Camera? CameraInstance { get; }

    /// <summary>Holds the gate.</summary>
    SceneObject? Container { get; }
}
