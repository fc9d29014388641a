using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys.Extensions;
using Vuro.ToolKit.Enums;

namespace Vuro.ToolKit.Services.Tests;

public class AnalyticsKeyTests
{
    [Theory]
    [InlineData("kwil_apc_homeUrl", typeof(KwilAnalyticsKey), "kwil_apc_homeUrl", "all")]
    [InlineData("app_goo_apc_homeUrl", typeof(AppAnalyticsKey), "app_apc_homeUrl", "goo")]
    [InlineData("kwil__apc__homeUrl_", typeof(KwilAnalyticsKey), "kwil_apc_homeUrl", "all")]
    [InlineData("kwil_apc_home_url", typeof(KwilAnalyticsKey), "kwil_home_url", "apc")]
    [InlineData("Kwil_apc_homeUrl", typeof(LegacyAnalyticsKey), "Kwil_apc_homeUrl", null)]
    [InlineData("other_a_b", typeof(LegacyAnalyticsKey), "other_a_b", null)]
    [InlineData("kwil_a", typeof(LegacyAnalyticsKey), "kwil_a", null)]
    [InlineData("app_a_b_c_d_", typeof(LegacyAnalyticsKey), "app_a_b_c_d_", null)]
    public void Texts_become_keys(string text, Type type, string read, string? store)
    {
        var key = text.AsAnalyticsKey();
        Assert.IsType(type, key);
        Assert.Equal((read, store), (key.ToString(), key.Parameters?[(int)KeyParameters.Store]));
    }

    [Fact]
    public void All_parts_count_but_the_text_leaves_out_the_store()
    {
        var key = new KwilAnalyticsKey("apc", "homeUrl").SetStore();
        Assert.Equal("kwil_apc_homeUrl", key.ToString());
        Assert.Equal(new KwilAnalyticsKey("apc", "homeUrl", setStore: true), key);
        Assert.Equal(new AnalyticsKey("kwil", "apc", "homeUrl", "goo"), key);
        Assert.NotEqual(new KwilAnalyticsKey("apc", "homeUrl"), key);
        Assert.NotEqual(new KwilAnalyticsKey("a", "b", ""), (AnalyticsKey)new KwilAnalyticsKey("a", "b"));
        Assert.Equal(new KwilAnalyticsKey("apc", "homeUrl").GetHashCode(), key.GetHashCode());
        Assert.Equal("test_kwil_apc_homeUrl_US", key.MarkAsTest().MarkAsTest().SetCountry("US").ToString());
        Assert.Equal("kwil_unknown_unknown", new KwilAnalyticsKey("", null).ToString());
        Assert.Equal(new LegacyAnalyticsKey("x"), new LegacyAnalyticsKey("x"));
        Assert.NotEqual(new LegacyAnalyticsKey("kwil_apc_homeUrl"), (AnalyticsKey)new KwilAnalyticsKey("apc", "homeUrl"));
        Assert.Throws<NotSupportedException>(() => new LegacyAnalyticsKey("x").SetStore());
        Assert.Equal(["ama", "all", "all"], new[] { QuentaAppStore.amazon, QuentaAppStore.huawei, QuentaAppStore.appletv }.Select(AnalyticsKey.GetStoreShortName));
    }
}
