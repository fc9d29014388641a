using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Core.Configuration.Remote;

namespace Vuro.ToolKit.CrossPromotion.Service.Internals;

/// <summary>For the priority lists.</summary>
public sealed class CrossPromoConfigUpdater(IFileLoader fileLoader, IRemoteConfiguration remoteConfig, AppSettings appSettings, CPRemoteSettings cpRemoteSettings)
    : PromoDocumentUpdater<CrossPromoConfig>(cpRemoteSettings.ConfigVersionKey, LogConstants.CrossPromoStateLog, fileLoader, remoteConfig, appSettings, cpRemoteSettings)
{
    protected override bool GivesUpWhenMissing => true;
}
