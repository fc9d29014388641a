namespace Vuro.ToolKit.CrossPromotion.Data;

/// <param name="Tag">The app's.</param>
/// <param name="SceneObject">What stands for it in the scene, where that matters.</param>
public sealed record PromoItemEventArgs(string Tag, SceneObject? SceneObject);
