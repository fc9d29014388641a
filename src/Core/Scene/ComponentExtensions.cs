using Vuro.Engine;

namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>Components and their switches. One without a switch of its own counts as on.</summary>
public static class ComponentExtensions
{
    public static T EnsureComponent<T>(this Component component) where T : Component, new() => component.Object.EnsureComponent<T>();

    /// <param name="checkSceneObject">The scene object must be active, too.</param>
    public static bool IsEnabled(this Component? component, bool checkSceneObject = false) =>
        component.IsAlive() && (!checkSceneObject || component.Object.IsActiveInHierarchy) && component is not SwitchableComponent { Enabled: false };

    public static void SetEnabled(this Component? component, bool enabled)
    {
        if (component is SwitchableComponent { IsAlive: true } switchable) switchable.Enabled = enabled;
    }
}
