using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Client.Tests.Server;

public sealed class SalvageTests(ServerContentFixture fixture) : CollectableVisit(fixture)
{
    const int Ultimate = 10, FirstWeapon = 1;

    [Fact]
    public void WhatIsTakenApartLeavesEveryLoadout()
    {
        var hub = EnterRich();
        AssertDone(hub.Do_EquipMinion(FirstMinion, 0));
        AssertDone(hub.Do_SetLoadoutSlotIndex(1));
        var coins = Member.RootResource.GetInt("Coin");
        var salvaged = Connection.Await(hub.Do_SalvageMinion(FirstMinion));
        Assert.Contains(Assert.IsType<List<ResourceChange>>(salvaged.GetResult()), change =>
            change is ChangeObjectRemove { ResourceId: FirstMinion });
        Assert.True(Member.RootResource.GetInt("Coin") > coins);
        Assert.All(Hero.Loadouts, loadout => Assert.Equal(0, loadout.GetEquippedMinionResourceId(0)));
        AssertSameOnServer();
    }

    /// <summary>Nothing is taken when one piece must stay.</summary>
    [Fact]
    public void WhatIsNeededStays()
    {
        var hub = EnterRich(new ChangeNavigate(FirstMinion, new ChangeIntSet("Flags", FlagTypes.UserLocked)));
        AssertDone(hub.Do_MissionNew(FirstChest, FirstMinion + 1));
        AssertRefused(CONSUME_ERROR_USER_LOCKED, hub.Do_SalvageMinion(FirstMinion));
        AssertRefused("[CONSUME_ERROR_MINION_BUSY]", hub.Do_MassSalvageMinions([FirstMinion, FirstMinion + 1]));
        AssertRefused("[ERROR]", hub.Do_MassSalvageMinions([FirstMinion + 2, FirstMinion + 2]));
        AssertRefused("[ERROR_OUT_OF_DATE]", hub.Do_MassSalvageMinions([FirstMinion + 2, FirstItem]));
        AssertRefused("[CONSUME_ERROR_EQUIPPED]", hub.Do_MassSalvageSpells([FirstSpell, Ultimate]));
        AssertRefused("[ERROR_NO_WEAPON_EQUIPPED]", hub.Do_MassSalvageItems([.. Member.Items.Select(item => item.ResourceId)]));
        Assert.Equal((CollectableCount, FirstWeapon),
            (Member.Collectables.Count, Hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon)));
        AssertSameOnServer();
    }

    [Fact]
    public void TasksCountWhatIsTakenApartAndTheLastOneCompletesThem()
    {
        var hub = EnterRich();
        var task = Member.ActiveGoals.Values.SelectMany(tasks => tasks).Single(task => task.TaskId == SalvageTask);
        AssertDone(hub.Do_SalvageMinion(FirstMinion));
        AssertSameOnServer();
        Assert.Equal((1, false), (task.Count, task.Completed));
        AssertDone(hub.Do_MassSalvageMinions([.. Enumerable.Range(FirstMinion + 1, 10)]));
        AssertSameOnServer();
        Assert.Equal((11, true), (task.Count, task.Completed));
    }

    /// <summary>Chests hold pieces that have come far already. Of older pieces nobody knows how far they had come.</summary>
    [Theory]
    [InlineData(false, 5, 11)]
    [InlineData(true, 16, 22)]
    public void OnlyLevelsThatWerePaidComeBack(bool isFromBefore, int before, int after)
    {
        var find = new ChangeNavigate(FirstItem, new ChangeIntSet("Level", 4));
        var hub = isFromBefore ? EnterRich(find) : EnterRich();
        if (!isFromBefore) Connection.Server.ChangeOther(Member.MemberId, find);
        AssertSameOnServer();
        var item = Member.GetItem(FirstItem)!;
        var asFound = FindCoins(item);
        AssertDone(hub.Do_UpgradeItem(item, 5, 0));
        Assert.Equal((before, after), (asFound, FindCoins(item)));
        AssertSameOnServer();
    }

    /// <summary>As the screen tells them.</summary>
    static int FindCoins(ItemResource item) =>
        GameVariables.Inst.GetSalvageGuaranteedRewards(item.GetProgress(0, disableItemAbilities: false))
            .OfType<ChangeIntAdd>().Single(reward => reward.ResourceType == "Coin").Value;

    const int CollectableCount = 3 * Pieces + 3;
}
