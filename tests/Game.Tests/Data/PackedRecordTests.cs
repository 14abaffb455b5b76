namespace Ostrevan.Game.Tests.Data;

public class PackedRecordTests
{
    static T SendAndReceive<T>(T value)
    {
        var blob = Blob.Of(value!);
        blob.SetOffset(0);
        return blob.UnpackObject<T>();
    }

    [Theory]
    [InlineData(typeof(PuzzleBattleDamageData), 1530814632)]
    [InlineData(typeof(WeightedData<string>), 1089120930)]
    public void TheMembersOfAPackedRecordAreFixed(Type type, int memberHash)
    {
        var blob = Blob.Of(Activator.CreateInstance(type)!);
        blob.SetOffset(sizeof(int));
        Assert.Equal(memberHash, blob.UnpackInt());
    }

    [Fact]
    public void ABattleCharacterArrivesWhole()
    {
        var hero = new CharacterDataProgress(DataManager<CharacterData>.Get(0)!, 3, 900, true)
        {
            OwnerId = 5,
            Spells = [new SpellDataProgress(200001, 3, 0, 0, 0, 0, 0)],
            GearSetBonuses = [new GearSetBonusLuaObject("Guard", 2, 4, -1)],
        };
        hero.Items![0] = new ItemDataProgress(7, 300000, 2, "Cleave", 3, 3, 0, null);
        hero.CalculateStats(true);

        var received = SendAndReceive(hero);

        Assert.Equal((5L, 900, "Paladin", ElementType.Light),
            (received.OwnerId, received.GearScore, received.FileBase, received.ElementAffinity));
        Assert.Equal(("Guard2", 4), (received.GearSetBonuses![0].FileBase, received.GearSetBonuses[0].LuaRarityIndex));
        Assert.Equal((300000, "Cleave"), (received.GetItemId(0), received.Items![0]!.AbilityLuaAddress));
        Assert.Null(received.Items[1]);
        Assert.Equal(hero.CurrentStats!.Masteries, received.CurrentStats!.Masteries);
        Assert.Equal(hero.CurrentStats.Damage, received.CurrentStats.Damage);
        Assert.Equal(200001, received.GetSpell(0)?.SpellId);
    }
}
