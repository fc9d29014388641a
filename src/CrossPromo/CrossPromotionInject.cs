using Vuro.ToolKit.CrossPromotion.Service.Impl;

namespace Vuro.ToolKit.CrossPromotion.Inject;

public sealed class CrossPromotionInject(ServiceContainer container)
{
    public CrossPromotionInject BindCrossPromotion()
    {
        container.BindInterfaces<NoOtherApps>();
        return this;
    }
}
