using Ostrevan.Server.Samples;
using Ostrevan.Utility;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class ImprovementTests(ServerContentFixture fixture)
{
    const long FirstWorn = 88_000, Candidate = 88_100;
    const int Shield = 300055, Ring = 300062, Spell = 200000, Minion = 500000;

    readonly Member member = SampleAccounts.CreateMember(fixture.Content);

    /// <summary>A paladin who wears an uncommon thing of level 2 in each place, but for the free ones.</summary>
    [Theory]
    [InlineData("Item", Shield, 0, Shield, 2, 1, false)]
    [InlineData("Item", Shield, 0, Shield, 3, 1, true)]
    // It has the higher score, and yet blocks less.
    [InlineData("Item", Shield, 0, Shield, 4, 0, false)]
    [InlineData("Item", Shield, 1, Shield, 1, 0, true)]
    [InlineData("Spell", Spell, 0, Spell, 3, 1, true)]
    [InlineData("Spell", Spell, 0, Spell, 1, 1, false)]
    [InlineData("Spell", Spell, 0, Spell + 7, 9, 2, false)]
    [InlineData("Spell", Spell, 1, Spell + 7, 1, 0, true)]
    [InlineData("Spell", Spell, 1, Spell, 2, 1, false)]
    // Only others can cast it.
    [InlineData("Spell", Spell, 1, 200024, 9, 2, false)]
    [InlineData("Minion", Minion, 0, Minion + 3, 3, 1, true)]
    [InlineData("Minion", Minion, 0, Minion + 3, 2, 1, false)]
    [InlineData("Minion", Minion, 1, Minion + 3, 1, 0, true)]
    public void TheArrowMarksWhatTheHeroGainsBy(string kind, int worn, int free, int id, int level, int rarity, bool expected)
    {
        string[] places = kind switch
        {
            "Item" => ["EquipSlotTypeShield"],
            "Spell" => ["Spell0", "Spell1", "Spell2", "Spell3"],
            _ => ["EquippedMinion0", "EquippedMinion1"],
        };
        for (var i = 0; i < places.Length; i++)
        {
            Own(FirstWorn + i, worn + i, ownLevel: 2, ownRarity: 1);
            Wear(places[i], i < places.Length - free ? FirstWorn + i : 0);
        }
        Own(Candidate, id, level, rarity);

        Assert.Equal(expected, HasArrow(Candidate));
        // What is worn gives nothing more.
        if (free == 0) Assert.False(HasArrow(FirstWorn));

        void Own(long resourceId, int dataId, int ownLevel, int ownRarity) => Give(kind, resourceId, dataId, ownLevel, ownRarity);
    }

    /// <summary>Two places hold the same: one press puts it on, and nobody sees what makes room.</summary>
    [Theory]
    // The first has the lower score, and yet resists more.
    [InlineData("Item", Ring, 6, 3, 9, 1, 12)]
    [InlineData("Spell", Spell, 5, 0, 1, 0, 3)]
    [InlineData("Spell", Spell, 5, 0, 1, 0, 9)]
    public void WhatIsBetterMakesOnlyWhatItBeatsGoAway(
        string kind, int id, int firstLevel, int firstRarity, int secondLevel, int secondRarity, int level)
    {
        string[] places = kind == "Item" ? ["EquipSlotTypeRing1", "EquipSlotTypeRing2"] : ["Spell0", "Spell1"];
        Give(kind, FirstWorn, id, firstLevel, firstRarity);
        Give(kind, FirstWorn + 1, id, secondLevel, secondRarity);
        for (var i = 0; i < places.Length; i++) Wear(places[i], FirstWorn + i);
        Give(kind, Candidate, id, level, rarity: 0);

        Assert.True(HasArrow(Candidate));
        var slot = kind == "Item" ? (int)EquipSlotType.Ring2 : 1;
        Assert.Equal(slot, BetterGear.FindSlot(member.GetCollectable(Candidate)!, member));
    }

    void Give(string kind, long resourceId, int dataId, int level, int rarity) => Change(new ChangeObjectAdd(kind,
        [new ChangeIntSet(kind + "Id", dataId), new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", rarity)])
        { ResourceId = resourceId });

    /// <summary>For a better one it could be raised further, but the one who is played is no stronger for it.</summary>
    [Theory]
    [InlineData(11, true)]
    [InlineData(12, false)]
    public void TheSignToImproveSomethingGoesByTheHeroWhoIsPlayed(int level, bool expected)
    {
        Change(new ChangeIntSet("HighestHeroLevel", 50));
        Change(new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 12)));
        Change(new ChangeObjectAdd("Item",
            [new ChangeIntSet("ItemId", Shield), new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", 1)])
            { ResourceId = Candidate });
        var price = GameVariables.Inst.GetCollectableLevelUpCost(member.GetCollectable(Candidate)!, level + 1);
        foreach (var owned in ResourceUtility.GetResourceChangeAddForCosts(price!)!) Change(owned);

        Assert.True(member.GetCollectable(Candidate).CanUpgrade(member));
        Assert.Equal(expected, HasSign(Candidate, CollectableUtility.FlagTypes.Upgradable));
        var filter = new VaultFilter { UpgradableOnly = true };
        Assert.Equal(expected, new CollectableMatch(member, filter).Accepts(member.GetCollectable(Candidate)!.CreateLoadoutProgress(12)));
    }

    bool HasArrow(long id) => HasSign(id, CollectableUtility.FlagTypes.Improvement);

    bool HasSign(long id, int sign) => (member.GetCollectable(id)!.GetUpdatedClientFlags(member) & sign) != 0;

    void Wear(string slot, long id)
    {
        var hero = member.GetActiveHero()!;
        Change(new ChangeNavigate(hero.ResourceId, new ChangeNavigate(hero.ActiveLoadoutId, new ChangeLongSet(slot, id))));
    }

    void Change(ResourceChange change) => member.ApplyChangeSet(ChangeSet.Of(0, change));
}
