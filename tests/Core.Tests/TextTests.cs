using Vuro.ToolKit.Core.Net.Extensions;
using Vuro.ToolKit.Core.Net.Utils;

namespace Vuro.ToolKit.Core.Tests;

public class TextTests : EngineTest
{
    [Flags]
    private enum Flavour { none = 0, sweet = 1, sour = 2, acid = 2, salty = 4 }

    private sealed class FixedClock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2024, 2, 3, 14, 5, 9, 7, TimeSpan.Zero);
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(1), "test", "test");
    }

    [Fact]
    public void A_time_stamp_is_local_and_read_as_utc()
    {
        Time.Clock = new FixedClock();
        Assert.Equal("2024.02.03 15:05:09.007: x", "x".WithTime());
        Assert.Equal(new DateTimeOffset(2020, 1, 2, 3, 4, 5, 6, TimeSpan.Zero), "2020.01.02 03:04:05.006".ToUtcDateTime());
        foreach (var broken in new[] { null, "", "2020-01-02 03:04:05.006", "2020.01.02 03:04:05" })
            Assert.Equal(Time.Clock.GetUtcNow(), broken.ToUtcDateTime());
    }

    [Theory]
    [InlineData("salty", Flavour.salty, false)]
    [InlineData(" sweet, salty ", Flavour.sweet | Flavour.salty, false)]
    [InlineData("64", (Flavour)64, false)]
    [InlineData("", Flavour.acid, false)]
    [InlineData(null, Flavour.acid, false)]
    [InlineData("SALTY", Flavour.acid, true)]
    [InlineData("99999999999", Flavour.acid, true)]
    public void A_name_becomes_its_value(string? text, object value, bool isLogged)
    {
        Assert.Equal(value, text.ConvertToEnum(Flavour.acid));
        Assert.Equal(isLogged, Logged.Count == 1 && Logged[0].Text.StartsWith($"Can not convert '{text}' to "));
    }

    [Fact]
    public void Only_declared_values_have_a_name()
    {
        Assert.Equal("salty", Flavour.salty.ConvertToString());
        Assert.Null((Flavour.salty | Flavour.sweet).ConvertToString());
        Assert.Equal((5, true, false), (Enum<Flavour>.Count, Enum<Flavour>.HasValue(Flavour.acid), Enum<Flavour>.HasValue((Flavour)3)));
    }
}
