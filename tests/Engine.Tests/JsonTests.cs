namespace Vuro.Engine.Tests;

public class JsonTests
{
    [Flags] public enum Kind { None, Small = 1, Big = 2, Red = 4 }
    public struct Spot { public Vector2 At; public float Weight; }

    public sealed class Map : Dictionary<string, int>, IStorageHooks
    {
        [Stored] private string[]? keys;
        [Stored] private int[]? values;
        public void OnBeforeSerialize()
        {
            keys = [.. Keys];
            values = [.. Values];
        }

        public void OnAfterDeserialize()
        {
            if (keys == null || values == null) return;
            Clear();
            for (var i = 0; i < keys.Length; i++) this[keys[i]] = values[i];
            keys = null;
        }
    }

    public sealed class Inner { public int A = 1, B = 2; }

    public sealed class Record
    {
        public Kind Kind;
        [Stored] private string? _tag;
        public List<Spot> Spots = [new() { Weight = 9 }];
        public Inner Inner = new() { A = 5, B = 6 };
        public Map Map = new();
        public Dictionary<string, int> NotStored = [];
        public int Plain { get; set; } = 4;
        public string? Tag => _tag;
    }

    [Fact]
    public void Records_carry_their_stored_fields()
    {
        var record = new Record { Kind = Kind.Big, Map = { ["x"] = 7 } };
        var json = JsonRecords.Write(record);
        Assert.Equal("""{"Kind":2,"_tag":"","Spots":[{"At":{"X":0.0,"Y":0.0},"Weight":9.0}],"Inner":{"A":5,"B":6},"Map":{"keys":["x"],"values":[7]}}""", json);

        JsonRecords.ReadInto(record, """{"Kind":"Small, Red","_tag":"t","Spots":[{"At":{"x":1},"Weight":2}],"Inner":{"B":8},"Map":{"keys":["y"],"values":[1]},"Plain":1,"Unknown":[{}]}""");
        Assert.Equal(Kind.Small | Kind.Red, record.Kind);
        Assert.Equal("t", record.Tag);
        Assert.Equal(new Vector2(1, 0), Assert.Single(record.Spots).At);
        Assert.Equal((5, 8), (record.Inner.A, record.Inner.B));
        Assert.Equal(("y", 1), (record.Map.Single().Key, record.Map["y"]));
        Assert.Equal(4, record.Plain);

        JsonRecords.ReadInto(record, """{"Spots":null}""");
        Assert.Empty(record.Spots);
        Assert.Null(JsonRecords.Read<Record>(""));
        Assert.Null(JsonRecords.Read<Record>("null"));
    }

    public sealed class Remote
    {
        public Dictionary<Kind, List<int>> Lists { get; private set; } = new() { [Kind.Red] = [1] };
        public Kind Kind { get; private set; } = Kind.Big;
        public int? Limit;
        public string Text = "default";
    }

    [Fact]
    public void Values_take_maps_private_setters_and_names()
    {
        var remote = JsonValues.Read<Remote>("""{"lists":{"Small":[1,2],"2":[3]},"kind":"Red","Text":null}""")!;
        Assert.Equal([Kind.Small, Kind.Big], remote.Lists.Keys);
        Assert.Equal((Kind.Red, null, "default"), (remote.Kind, remote.Limit, remote.Text));
        Assert.Equal([3, 4], JsonValues.Read<int[]>("[3,4]")!);
    }

    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("{\"Kind\":")]
    [InlineData("{} {}")]
    [InlineData("{\"Spots\":3}")]
    public void Text_that_does_not_fit_throws(string json) => Assert.ThrowsAny<Exception>(() => JsonRecords.ReadInto(new Record(), json));
}
