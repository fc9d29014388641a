using Vuro.ToolKit.Utilities.DeviceInfos;

namespace Vuro.ToolKit.CrossPromotion.Utils;

public static class CrossUtilsExtensions
{
    extension(CrossUtils)
    {
        public static bool isTablet => SystemUtilitiesProxy.IsTablet;
    }
}
