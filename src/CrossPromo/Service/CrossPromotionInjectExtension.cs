/*
 * Gives a ServiceContainer the entry point to its cross-promotion bindings.
 */
namespace Vuro.ToolKit.CrossPromotion.Inject;

public static class CrossPromotionInjectExtension
{
    public static CrossPromotionInject DiCrossPromotion(this ServiceContainer container) => new(container);
}
