namespace Vuro.Engine.Tests;

public class LocalisationTests : EngineTest
{
    [Theory]
    [InlineData("de", "German", "sieben")]
    [InlineData("pt-BR", "Portuguese", "sete")]
    [InlineData("zh-CN", "ChineseSimplified", "柒")]
    [InlineData("zh", "ChineseSimplified", "柒")]
    [InlineData("ms-MY", "Malay", "tujuh")]
    public void The_nearest_language_speaks(string tag, string name, string seven)
    {
        Assert.True(Localisation.Use(tag));
        Assert.Equal((name, seven, ""), (Localisation.Language, Localisation.Translate("kwil/PARENTAL_GATE_SEVEN"), Localisation.Translate("unknown")));
        Assert.False(Localisation.Use("xx"));
        Assert.Equal((name, false), (Localisation.Language, Localisation.IsRightToLeft));
        Assert.True(Localisation.Use("ar"));
        Assert.True(Localisation.IsRightToLeft);
    }
}
