using System.ComponentModel;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Ostrevan.Game.Tests.Util;

public class JsonUtilityTests
{
    class Record
    {
        [DefaultValue(9)] public int Count = 3;
        public List<int> Numbers = [1];
        public int[] Array = [1];
        public Record? Child;
        [JsonProperty] public string Marked { get; private set; } = "";
        public RarityType Rarity { get; set; }
    }

    static Record Read(string json) => JsonUtility.DeserializeObject<Record>(json)!;

    [Fact]
    public void AbsentMembersKeepTheirInitialValue() => Assert.Equal(3, Read("{}").Count);

    [Fact]
    public void MembersMatchWithoutRegardToCaseAndUnknownOnesAreSkipped()
    {
        var record = Read("""{"count":5,"Unknown":{"a":[1]},"marked":"x","Rarity":"Epic"}""");
        Assert.Equal((5, "x", RarityType.Epic), (record.Count, record.Marked, record.Rarity));
    }

    [Fact]
    public void ListsAreFilledAndArraysReplaced()
    {
        var record = Read("""{"Numbers":[2],"Array":[2]}""");
        Assert.Equal([1, 2], record.Numbers);
        Assert.Equal([2], record.Array);
    }

    [Fact]
    public void WritingLeavesOutWhatLeadsBack()
    {
        var parent = new Record { Child = new Record() };
        parent.Child.Child = parent;
        var json = JsonUtility.SerializeObject(parent);
        Assert.DoesNotContain('\n', json);
        Assert.Null(Read(json).Child!.Child);
        Assert.Contains("\n", JsonUtility.SerializeObject(parent, pretty: true));
    }

    abstract class Shape
    {
        public string Name = "";
    }

    class Circle : Shape
    {
        public int Radius;
    }

    class Square : Shape
    {
        public int Side { get; set; }
    }

    class ShapeConverter : JsonUtility.CreationConverter<Shape>
    {
        protected override Shape Create(Type objectType, JObject jObject) =>
            FieldExists("Radius", jObject) ? new Circle() : new Square();
    }

    [Fact]
    public void TheMembersOfAnObjectChooseItsClass()
    {
        const string Json = """[{"Name":"a","Radius":2},{"radius":3,"Side":4},null]""";
        var shapes = JsonUtility.DeserializeObject<Shape?[]>(Json, new ShapeConverter())!;
        Assert.Equal(2, Assert.IsType<Circle>(shapes[0]).Radius);
        Assert.Equal("a", shapes[0]!.Name);
        Assert.Equal(4, Assert.IsType<Square>(shapes[1]).Side);
        Assert.Null(shapes[2]);
    }

    [Fact]
    public void TheChoiceOfAClassDoesNotDisturbWriting() =>
        Assert.Equal(
            """{"Radius":2,"Name":"a"}""",
            JsonConvert.SerializeObject(new Circle { Name = "a", Radius = 2 }, new ShapeConverter()));
}
