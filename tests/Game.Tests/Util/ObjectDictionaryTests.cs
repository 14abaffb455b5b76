namespace Ostrevan.Game.Tests.Util;

[Collection(GameServicesCollection.Name)]
public class ObjectDictionaryTests
{
    [Fact]
    public void ABagTakesPairsAndKeepsTheLastValueOfAKey()
    {
        var bag = new ObjectDictionary("text", 1, "text", 2);
        Assert.Equal(2, bag.GetInt("text"));
        Assert.Equal("none", bag.GetString("missing", "none"));
        Assert.Throws<InvalidCastException>(() => bag.GetString("text"));
        Assert.Throws<InvalidCastException>(() => bag.GetLong("text"));
    }

    [Theory]
    [InlineData("GenericObject: attempted ctor with odd object count for key value pair list ", "a", 1, "b")]
    [InlineData("GenericObject: attempted ctor with 2th param not a string", "a", 1, null, 2)]
    public void ABagRefusesIncompletePairs(string error, params object?[] pairs)
    {
        using var log = new RecordedLog();
        Assert.Empty(new ObjectDictionary(pairs).Fields);
        Assert.Equal([error], log.Errors);
    }

    [Fact]
    public void ABagIsWrittenAsAPlainObjectAndNeverRead()
    {
        var bag = new ObjectDictionary("text", "x", "count", 5);
        const string Json = """{"text":"x","count":5}""";
        Assert.Equal(Json, bag.Stringify());
        Assert.Equal(Json, JsonUtility.SerializeObject(bag));
        Assert.Null(JsonUtility.DeserializeObject<ObjectDictionary>(Json));
    }
}
