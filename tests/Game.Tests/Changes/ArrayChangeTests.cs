using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class ArrayChangeTests
{
    /// <summary>What a change does to an array (none when the record lacks it), and what its log adds.</summary>
    [Theory]
    [InlineData("IntArrayAdd", "2,5", "[1,1,1]", "[1,1,6]", "(,1)")]
    [InlineData("IntArrayAdd", "0,0", "[3]", "[3]", "(,3)")]
    [InlineData("IntArrayAdd", "0,1", "[2147483647]", "[-2147483648]", "(,2147483647)")]
    [InlineData("IntArrayRemove", "1,-5", "[1,3]", "[1,-2]", "(,3)")]
    [InlineData("IntArraySet", "1,0", "[1,3]", "[1,0]", "(,3)")]
    [InlineData("IntArrayAppend", "4", null, "[4]", "")]
    [InlineData("IntArrayAppend", "4", "[4]", "[4,4]", "")]
    [InlineData("IntArrayAppendIfUnique", "4", "[4]", "[4]", "")]
    [InlineData("IntArrayAppendIfUnique", "5", "[4]", "[4,5]", "")]
    [InlineData("IntArrayCreate", "[4,5]", null, "[4,5]", "")]
    [InlineData("IntArrayCreate", "[]", null, "[]", "")]
    [InlineData("IntArraySetLength", "4", "[1,2]", "[1,2,0,0]", "(,2)")]
    [InlineData("IntArraySetLength", "0", "[1,2,3]", "[]", "(,3)")]
    [InlineData("LongArrayAdd", "0,5", "[5000000000]", "[5000000005]", "(,5000000000)")]
    [InlineData("LongArrayRemove", "0,-5", "[5000000000]", "[4999999995]", "(,5000000000)")]
    [InlineData("LongArraySet", "1,-1", "[7,8]", "[7,-1]", "(,8)")]
    [InlineData("LongArrayCreate", "[5000000000]", null, "[5000000000]", "")]
    [InlineData("LongArraySetArray", "[1,2]", "[3]", "[1,2]", "(,[3])")]
    [InlineData("LongArraySetArray", "[1,2]", null, "[1,2]", "(,null)")]
    [InlineData("LongArraySetLength", "2", "[7]", "[7,0]", "(,1)")]
    [InlineData("StringArraySet", "0,'b'", "['a']", "['b']", "(,'a')")]
    [InlineData("StringArraySet", "0,'b'", "[null]", "['b']", "(,)")]
    [InlineData("StringArrayAppend", "'a'", null, "['a']", "")]
    [InlineData("StringArrayAppendIfUnique", "'a'", "['a']", "['a']", "")]
    [InlineData("StringArrayAppendIfUnique", "'a'", "[null,'A']", "[null,'A','a']", "")]
    [InlineData("StringArrayRemoveValue", "'a'", "['a','b','a']", "['b','a']", "(,)")]
    [InlineData("StringArrayRemoveValue", "'c'", "['a']", "['a']", "(,)")]
    [InlineData("StringArrayCreate", "['a','b, c']", null, "['a','b, c']", "")]
    [InlineData("StringArraySetLength", "3", "['a']", "['a',null,null]", "(,1)")]
    public void AnArrayChanges(string kind, string arguments, string? before, string after, string log)
    {
        var (owner, field) = NewOwner(kind, before);
        var text = $"{{Change{kind},\"{field}\",{Quoted(arguments)}}}";
        var change = Read(text);
        Assert.Equal(text, change.Text());

        Assert.True(change.ApplyTo(owner).Applied);

        Assert.Equal(Quoted(after), Content(owner));
        Assert.Equal(text[..^1] + Quoted(log) + "}", change.Text(forLogs: true));
    }

    [Theory]
    [InlineData("IntArrayAdd", "0,-1", "[1]", "trying to add a non-positive value!")]
    [InlineData("IntArrayRemove", "0,0", "[1]", "Value (0) must be less than zero")]
    [InlineData("IntArrayAdd", "0,1", null, "[MID 7] PurchaseCount Int Array does not exist!")]
    [InlineData("LongArrayAdd", "0,1", null, "[MID 7] PossibleOpponentMemberIds Long Array does not exist!")]
    [InlineData("StringArraySet", "0,'a'", null, "[MID 7] Modifiers String Array does not exist!")]
    [InlineData("StringArrayRemoveValue", "'a'", null, "[MID 7] Modifiers Array does not exist!")]
    [InlineData("StringArraySetLength", "1", null, "[MID 7] Modifiers Int Array does not exist!")]
    [InlineData("LongArrayCreate", "[1]", "[]", "[MID 7] PossibleOpponentMemberIds Long Array already exists!")]
    [InlineData(
        "IntArraySet", "2,0", "[1,2]", "[MID 7] Index 2 is out of Range for PurchaseCount Int Array. Length: 2")]
    [InlineData(
        "IntArraySet", "-1,0", "[]", "[MID 7] Index -1 is out of Range for PurchaseCount Int Array. Length: 0")]
    [InlineData(
        "StringArraySet", "0,'a'", "null", "[MID 7] Index 0 is out of Range for Modifiers String Array. Length: NULL")]
    public void AnImpossibleChangeTouchesNothing(string kind, string arguments, string? before, string message)
    {
        var (owner, field) = NewOwner(kind, before);
        var change = Read($"{{Change{kind},'{field}',{arguments}}}");

        var error = Assert.ThrowsAny<Exception>(() => change.ApplyTo(owner, new Member(false) { MemberId = 7 }));

        Assert.Equal(message, error.Message);
        Assert.Equal(before, Content(owner));
        Assert.False(change.Applied);
    }

    [Fact]
    public void ANegativeLengthIsRefused()
    {
        var (owner, field) = NewOwner("Int", "[1]");
        Assert.Throws<ArgumentOutOfRangeException>(() => new ChangeIntArraySetLength(field, -1).ApplyTo(owner));
        Assert.Throws<ArgumentOutOfRangeException>(() => new ChangeIntArraySetLength(field, 2_000_000_000).ApplyTo(owner));
        Assert.Equal("[1]", Content(owner));
    }

    [Theory]
    [InlineData("[5]", 0, -5, true)]
    [InlineData("[5]", 0, -6, false)]
    [InlineData("[5]", 1, -5, false)]
    [InlineData(null, 0, -5, false)]
    public void APriceNeedsTheAmount(string? before, int index, int price, bool holds)
    {
        var (ints, intField) = NewOwner("Int", before);
        Assert.Equal(holds, new ChangeIntArrayRemove(intField, index, price).HoldsFor(ints));
        var (longs, longField) = NewOwner("Long", before);
        Assert.Equal(holds, new ChangeLongArrayRemove(longField, index, price).HoldsFor(longs));
    }

    [Fact]
    public void AnotherFieldIsRefused() => Assert.Equal(
        "disallowed int array field PurchaseCount",
        Assert.Throws<InvalidOperationException>(
            () => new ChangeIntArrayAppend("PurchaseCount", 1).ApplyTo(Record("Root"))).Message);

    [Theory]
    [InlineData(
        "{ChangeIntArraySet,'PurchaseCount',1,0}", """{"ResourceType":"PurchaseCount","Index":1,"Value":0}""")]
    [InlineData("{ChangeIntArrayAppend,'PurchaseCount',4}", """{"ResourceType":"PurchaseCount","Value":4}""")]
    [InlineData("{ChangeIntArrayCreate,'PurchaseCount',[4,5]}", """{"ResourceType":"PurchaseCount","Value":[4,5]}""")]
    [InlineData("{ChangeIntArraySetLength,'PurchaseCount',4}", """{"ResourceType":"PurchaseCount","Length":4}""")]
    [InlineData(
        "{ChangeLongArraySetArray,'PossibleOpponentMemberIds',[1,2]}",
        """{"ResourceType":"PossibleOpponentMemberIds","Value":[1,2]}""")]
    [InlineData("{ChangeStringArraySet,'Modifiers',0,'a'}", """{"ResourceType":"Modifiers","Index":0,"Value":"a"}""")]
    [InlineData(
        "{ChangeStringArrayCreate,'Modifiers',['a','b']}", """{"ResourceType":"Modifiers","Value":["a","b"]}""")]
    [InlineData("{ChangeStringArrayRemoveValue,'Modifiers','a'}", """{"ResourceType":"Modifiers","Value":"a"}""")]
    public void JsonNamesTheFieldAndItsArguments(string text, string members)
    {
        var change = Read(text);
        change.Then = [new ChangeEmpty()];
        Assert.Equal($"{{\"ChangeType\":\"{change.ChangeType}\",{members[1..]}", change.Json());
    }

    [Fact]
    public void AnyTextReadsBack()
    {
        const string Odd = "a \"b\" \\ \n {c}";
        var create = new ChangeStringArrayCreate("Modifiers", [Odd, ""]);
        Assert.Equal([Odd, ""], ((ChangeStringArrayCreate)Read(create.Text())).Value);
        Assert.Equal([Odd, ""], JObject.Parse(create.Json())["Value"]!.Values<string>());
    }

    [Fact]
    public void ALogTellsMoreThanALongAmountMay()
    {
        const string Text = "{ChangeLongArrayAdd,\"PossibleOpponentMemberIds\",0,5(,3000000000)}";
        Assert.Equal(Text, Read(Text).Text(forLogs: true));
        Assert.Throws<OverflowException>(() => Read("{ChangeLongArrayAdd,'PossibleOpponentMemberIds',0,3000000000}"));
    }

    static (WrappedResource Owner, string Field) NewOwner(string kind, string? array)
    {
        var (owner, field) = kind[0] switch
        {
            'I' => (Record("AdventureNodeStepProgressMerchant"), "PurchaseCount"),
            'L' => (Record("TourneyProgress"), "PossibleOpponentMemberIds"),
            _ => (Record("AdventureProgress"), "Modifiers"),
        };
        if (array == null) return (owner, field);

        var hash = ResourceCache.TypeHash[field];
        if (kind[0] == 'I') owner.CreateIntArrayField(hash, JsonConvert.DeserializeObject<int[]>(array));
        else if (kind[0] == 'L') owner.CreateLongArrayField(hash, JsonConvert.DeserializeObject<long[]>(array));
        else owner.CreateStringArrayField(hash, JsonConvert.DeserializeObject<string[]>(array));
        return (owner, field);
    }

    /// <summary>The only array of the record as JSON; none when there is no such field.</summary>
    static string? Content(WrappedResource owner) =>
        owner.IntArrayFields.Select(field => (object?)field.Value)
            .Concat(owner.LongArrayFields.Select(field => field.Value))
            .Concat(owner.StringArrayFields.Select(field => field.Value))
            .Select(JsonConvert.SerializeObject)
            .SingleOrDefault();

    static string Quoted(string text) => text.Replace('\'', '"');
}
