using Vuro.ToolKit.Core.Engine.Serialization;

namespace Vuro.ToolKit.Core.Tests;

public class SerializationTests : EngineTest
{
    private sealed class Flags : SerializableDictionaryBase<string, int>;

    private sealed class Settings
    {
        public Flags Table = new() { ["default"] = 1 };
    }

    private sealed class Holder : Behaviour
    {
        public Flags Table = [];
    }

    [Theory]
    [InlineData("""{"Table":{"keys":["A","B","A"],"values":[1,2,3]}}""", "A=3 B=2")]
    [InlineData("""{"Table":{"keys":["A","B"],"values":[1]}}""", "A=1 B=0")]
    [InlineData("""{"Table":{"_values":[5],"_keys":["old"]}}""", "old=5")]
    [InlineData("""{"Table":{"keys":["A"]}}""", "default=1")]
    [InlineData("""{}""", "default=1")]
    public void A_map_is_read_from_its_arrays(string json, string pairs)
    {
        var settings = JsonRecords.Read<Settings>(json)!;
        Assert.Equal(pairs, string.Join(' ', settings.Table.Select(p => $"{p.Key}={p.Value}")));
        var again = JsonRecords.Read<Settings>(JsonRecords.Write(settings))!;
        Assert.Equal<KeyValuePair<string, int>>(settings.Table, again.Table);
    }

    [Fact]
    public void A_copied_component_has_a_map_of_its_own()
    {
        var holder = new SceneObject("holder").AddComponent<Holder>();
        holder.Table["a"] = 1;
        var copy = holder.Object.Copy().GetComponent<Holder>()!;
        holder.Table["a"] = 2;
        Assert.Equal(1, copy.Table["a"]);
    }

    [Fact]
    public void A_list_travels_as_one_member()
    {
        var list = new SerializableList<int>([1, 2, 3]);
        Assert.Equal("""{"List":[1,2,3]}""", list.ToJson());
        list.FromJson("null");
        Assert.Equal(3, list.Count);
        list.FromJson("""{"List":[4]}""");
        Assert.Equal([4], list);
        Assert.ThrowsAny<Exception>(() => list.FromJson("[what"));
    }

    [Fact]
    public void Texts_survive_the_way_through_json()
    {
        var record = new StringDictionaryData { data = { ["name"] = "Мурка \"1\"", [""] = "" } };
        var text = record.SaveToString();
        Assert.StartsWith("{\n  \"_rawKey\": [", text);
        Assert.Equal(text, record.SaveToString());
        Assert.Equal(record.data, StringDictionaryData.CreateFromString(text).data);
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData("""{"_rawKey":["a","a","b","c",null],"_rawVal":["1","2","3"]}""", 1)]
    [InlineData("""{"_rawKey":["a","b"],"_rawVal":["1","3","surplus"]}""", 0)]
    public void A_damaged_text_still_gives_its_readable_pairs(string json, int errors)
    {
        var record = new StringDictionaryData();
        Assert.True(record.LoadFromString(json));
        Assert.Equal(new() { ["a"] = "1", ["b"] = "3" }, record.data);
        Assert.Equal(errors, Logged.Count);
    }

    [Theory]
    [InlineData("no json")]
    [InlineData("")]
    [InlineData("""{"_rawKey":["a"],"_rawVal":["1"]""")]
    public void A_text_that_cannot_be_read_is_reported(string json)
    {
        var record = new StringDictionaryData { data = { ["old"] = "1" } };
        Assert.False(record.LoadFromString(json));
        Assert.Empty(record.data);
        Assert.Equal(4, Logged.Count);
    }
}
