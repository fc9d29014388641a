using Vuro.ToolKit.Core.Net.Collections;

namespace Vuro.ToolKit.Core.Tests;

public class CollectionTests
{
    [Theory]
    [InlineData(new float[] { 5, 3, 4, 1 }, false, 1, 3)]
    [InlineData(new float[] { 5, 3, 4, 1 }, true, 3, 1)]
    [InlineData(new[] { float.NaN, 3, float.NaN, 2, 2 }, false, 3, 2)]
    [InlineData(new float[0], true, -1, float.NaN)]
    public void A_minimum_is_the_first_valley_or_the_lowest(float[] metrics, bool global, int index, float value) =>
        Assert.Equal((index, value), metrics.FindMinimum(m => m, global: global));

    [Theory]
    [InlineData(new float[] { 2, 1, 3, 1, 2 }, 2, 3)]
    [InlineData(new float[] { 1, 2, 3, 3, 1 }, 1, 0)]
    [InlineData(new float[] { 3, 2, 3, 4, 1 }, 9, 4)]
    [InlineData(new float[] { 3, 2, 3, 4, 1 }, -1, 1)]
    public void The_nearer_of_two_equal_valleys_wins(float[] metrics, int start, int index) =>
        Assert.Equal(index, metrics.FindMinimum(start, m => m).Index);

    [Fact]
    public void A_key_is_found_or_told_its_place()
    {
        int[] list = [1, 3, 5, 7];
        int Search(int key) => list.InsertionSearch(key, (k, element) => k.CompareTo(element));
        Assert.Equal([0, 0, 1, 1, 2, 2, 3, 3, 4], Enumerable.Range(0, 9).Select(Search));
        Assert.Equal(0, Array.Empty<int>().InsertionSearch(1, (k, element) => k - element));
    }

    [Fact]
    public void A_missing_key_falls_back()
    {
        var map = new Dictionary<string, int> { ["en"] = 1 };
        Assert.Equal((1, 5), (map.Get("en", 3), map.Get("ru", 5)));
        Assert.Equal(1, map.GetWithDefaultKey("ru", "en"));
        Assert.Contains("doesn't contain default key: fr", Assert.Throws<NullReferenceException>(() => map.GetWithDefaultKey("ru", "fr")).Message);
    }
}
