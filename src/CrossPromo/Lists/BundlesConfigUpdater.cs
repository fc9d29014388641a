using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Core.Configuration.Remote;

namespace Vuro.ToolKit.CrossPromotion.Service.Internals;

/// <summary>For the catalogue.</summary>
public sealed class BundlesConfigUpdater(IFileLoader fileLoader, IRemoteConfiguration remoteConfig, AppSettings appSettings, CPRemoteSettings cpRemoteSettings)
    : PromoDocumentUpdater<BundlesConfig>(cpRemoteSettings.BundleConfigVersionKey, LogConstants.CrossPromoBundlesLog, fileLoader, remoteConfig, appSettings, cpRemoteSettings);
