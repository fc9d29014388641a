namespace Game.Tests;

/// <summary>Which object comes to which spot ahead of the animal. Spots lie 100 units around each object.</summary>
public sealed class PlacementTests : EngineTest
{
    private static readonly Vector3[] Around = [new(1, 0, 0), new(-1, 0, 0), new(0, 1, 0), new(0, -1, 0)];

    /// <param name="objects">Kind and place of each: "a 0 0, b 500 0".</param>
    /// <param name="way">Where the animal goes from the origin.</param>
    /// <param name="expected">The index of the moved object and its new place; nothing when all stay.</param>
    [Theory]
    [InlineData("a 0 0, a 900 0", "10 0", "1: 100 0")] // the far one comes ahead
    [InlineData("a 0 0, a 900 0", "-10 0", "1: -100 0")]
    [InlineData("a 10 0, a 900 0", "0 5", "1: 10 100")] // of all spots ahead the nearest
    [InlineData("a 0 0, a 100 0, a 900 0", "10 0", "2: 100 100")] // what is taken is left out; of equal ones the first
    [InlineData("a 0 0, b 60 900, b 900 0, c 0 700", "10 0", "1: 100 0")] // the kind that is farthest from there, and of that its farthest
    [InlineData("a 0 0, b 900 0, c -700 0, c 100 900", "10 0", "1: 100 0")] // of equally missed kinds the first
    [InlineData("a 400 0, a 900 0", "10 0", "")] // nothing near the animal
    [InlineData("a 140 0, a 900 0", "-10 0", "")] // nothing ahead
    [InlineData("a -100 0, a 900 0", "0 0", "1: 0 0")] // who stands still has everything ahead, also the world's middle
    public void The_missed_kind_comes_to_the_nearest_free_spot_ahead(string objects, string way, string expected)
    {
        var items = objects.Split(", ").Select(o => o.Split(' ')).Select(o =>
        {
            var item = new SceneObject(o[0]);
            item.Transform.Position = new Vector3(float.Parse(o[1]), float.Parse(o[2]), 0);
            return item;
        }).ToArray();
        var goal = way.Split(' ').Select(float.Parse).ToArray();
        var before = items.Select(i => i.Transform.Position).ToArray();

        var index = new SpawnHelperManager(items, Around, characterRadius: 150, itemRadius: 100).PlaceItems(default, new Vector3(goal[0], goal[1], 0));

        Assert.Equal(expected, index < 0 ? "" : $"{index}: {items[index].Transform.Position.X} {items[index].Transform.Position.Y}");
        for (var i = 0; i < items.Length; i++)
            if (i != index) Assert.Equal(before[i], items[i].Transform.Position);
    }
}
