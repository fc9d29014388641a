namespace Vuro.ToolKit.Core.SelfHosted;

/// <summary>The secret of this program and the analytics server.</summary>
public sealed class SelfHostedAnalyticsCryptographyKey : SettingsAsset
{
    /// <summary>Written by <see cref="AesOperation.EncryptString"/>.</summary>
    public string Key = "";
}
