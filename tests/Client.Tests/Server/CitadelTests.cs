using static Ostrevan.GameVariables;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What followers do for a player, and what becomes of them.</summary>
public sealed class CitadelTests(ServerContentFixture fixture) : CitadelVisit(fixture)
{
    static readonly string[] slow = ["Mage", "Locksmith", "Stablemaster", "Runesmith"];

    [Theory]
    [MemberData(nameof(Roles))]
    public void EveryFollowerGrowsAndWorks(string role)
    {
        EnterCitadel();
        var follower = Find(role);
        Assert.True(follower.IsNew());
        AssertDone(Room.Do_UpdateFollowerFlags(follower.Hash, 0));
        Assert.False(follower.IsNew());

        AssertRefused("[ERROR]", Room.Do_FollowerUpgrade(follower, 6, 0));
        AssertDone(Room.Do_FollowerUpgrade(follower, 2, 0));
        Work(follower);
        AssertDone(Room.Do_FollowerUpgrade(follower, 50, 5));
        Assert.Equal((50, 5), (follower.Level, follower.CurrentRarity));
        AssertRefused("[ERROR]", Room.Do_FollowerUpgrade(follower, 51, 5));
        Work(follower);
        AssertSameOnServer();
    }

    void Work(BuildingResource follower)
    {
        if (IsFollowerHarvester(follower)) Harvest(follower);
        else if (slow.Contains(follower.Type)) WaitFor(follower, () => Room.Do_FollowerCraft(follower.Hash));
        else if (follower.Type == "Fae") Array.ForEach(follower.GetRecipeIds()[..follower.CurrentRarity], gift =>
            WaitFor(follower, () => Room.Do_FollowerPurhcase(follower.Hash, gift)));
        else if (follower.Type == "Seneschal") Trade(follower);
        else if (IsFollowerCrafter(follower)) Craft(follower);
        else AssertRefused("[ERROR_OUT_OF_DATE]", Room.Do_FollowerCollect(follower.Hash));
    }

    /// <summary>What followers make can be collected when the player's clock says so.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(60, false)]
    public void TheServersClockMayBeAMomentBehind(int seconds, bool isDone)
    {
        EnterCitadel();
        var mage = Find("Mage");
        AssertDone(Room.Do_FollowerCraft(mage.Hash));
        var account = Connection.Server.Sessions.Single().Member!;
        account.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", (int)(account.DateOffset + mage.RemainingTime - seconds))));
        Assert.Equal(isDone, !Connection.Await(Room.Do_FollowerCollect(mage.Hash)).GetError());
    }

    void Harvest(BuildingResource follower)
    {
        var goods = follower.ResourceHashes.Single();
        var full = $"[ERROR_HARVESTING_{follower.Type.ToUpperInvariant()}_RESOURCE_CAPACITY]";
        Give(new ChangeIntSet(goods, 0));
        Wait(hours: 1);
        AssertDone(Room.Do_FollowerCollectAll([follower.Hash, follower.Hash, 5]));
        Assert.True(Member.GetNumResources(goods) > 0);
        AssertRefused("[ERROR_OUT_OF_DATE]", Room.Do_FollowerCollect(follower.Hash));
        AssertRefused("[ERROR_OUT_OF_DATE]", Room.Do_FollowerSpeedUp(follower.Hash));
        Wait(hours: 3);
        var most = Member.GetResourceCap(Enum.Parse<ResourceCapType>(ResourceCache.HashType[goods]));
        var gathered = Gathered();
        Give(new ChangeIntSet(goods, most - 1));
        AssertDone(Room.Do_FollowerCollect(follower.Hash));
        Assert.Equal(most, Member.GetNumResources(goods));
        // What found no room waits, and one more may have ripened meanwhile.
        Assert.InRange(Gathered(), gathered - 2, gathered + 1);
        AssertRefused(full, Room.Do_FollowerCollect(follower.Hash));
        Give(new ChangeIntSet(goods, 0));
        Wait(hours: 1);
        AssertDone(Room.Do_FollowerCollect(follower.Hash));
        Assert.True(Member.GetNumResources(goods) >= gathered);
        Wait(hours: 1);
        Give(new ChangeIntSet(goods, 1_000_000));
        AssertRefused(full, Room.Do_FollowerCollect(follower.Hash));

        int Gathered() => follower.CurrentResources.OfType<ChangeIntAdd>().Single().Value;
    }

    /// <summary>Once by paying, once by waiting.</summary>
    void WaitFor(BuildingResource follower, Func<SyncInfo> begin)
    {
        foreach (var pays in new[] { true, false })
        {
            AssertDone(begin());
            AssertRefused("[FOLLOWER_BUSY_HEADER]", begin());
            AssertRefused("[ERROR_OUT_OF_DATE]", Room.Do_FollowerCollect(follower.Hash));
            var gems = Member.Gems;
            if (pays) AssertDone(Room.Do_FollowerSpeedUp(follower.Hash));
            else Wait(hours: 6);
            Assert.Equal(pays, Member.Gems < gems);
            var goods = Connection.Await(Room.Do_FollowerCollect(follower.Hash));
            Assert.False(goods.GetError(), goods.GetResult() as string);
            Assert.NotEmpty(goods.Result.GetResourceRewardChanges());
            AssertRefused("[ERROR_OUT_OF_DATE]", Room.Do_FollowerCollect(follower.Hash));
        }
    }

    void Craft(BuildingResource crafter)
    {
        var recipes = crafter.GetCraftRecipeLevelsAndNames();
        for (var i = 0; i < recipes.Length; i++)
        {
            ResourceChangeChoice choice = crafter.Type == "Hunter" ? new ChangeWithChoice.ChangeChoice(2)
                : new ChangeItemObjectAddWithChoice.ChangeChoice
                    { GearType = GetFollowerCraftingGearTypes(crafter.Hash)[0], GearSet = "Guard" };
            var isReforging = recipes[i].RecipeName.Contains("reforge") || recipes[i].RecipeName.Contains("element_select");
            var made = Connection.Await(Room.Do_FollowerCraftWithChoice(crafter.Hash, i, choice));
            Assert.Equal(crafter.Level < recipes[i].Level || isReforging, made.GetError());
            if (!made.GetError()) Assert.Single(made.Result.GetResourceRewardChanges());
        }
        AssertRefused("[ERROR]", Room.Do_FollowerCraftWithChoice(crafter.Hash, recipes.Length, null));
    }

    void Trade(BuildingResource trader)
    {
        int[] offered = [ResourceCache.GetRelicResourceHash(3, 20), ResourceCache.GetRelicResourceHash(3, 21)];
        int[] wanted = [ResourceCache.GetRelicResourceHash(3, 2)];
        var recipes = trader.GetTradeRecipeLevelsAndNames();
        for (var i = 0; i < recipes.Length; i++)
        {
            var isChosen = recipes[i].RecipeName == SeneschalRecipeNames.SPECIFIC_SUPERIOR;
            var trade = Connection.Await(Room.Do_FollowerTrade(trader.Hash, i, isChosen ? offered : null, isChosen ? wanted : null));
            Assert.Equal(trader.Level < recipes[i].Level, trade.GetError());
            if (!trade.GetError()) Assert.Contains(trade.Result, change => change is ChangeIntAdd { Value: 1 });
        }
        AssertRefused("[ERROR]", Room.Do_FollowerTrade(trader.Hash, recipes.Length - 1, offered, [offered[0]]));
        AssertRefused("[ERROR]", Room.Do_FollowerTrade(trader.Hash, recipes.Length - 1, [wanted[0]], wanted));
    }

    /// <summary>Else one more duel would count as fought, wherever those of the day are told.</summary>
    [Fact]
    public void WhoeverRaisesTheBardHasHisTokensOnThatDay()
    {
        EnterCitadel();
        const int Fought = 2;
        var before = Member.GetTourneyTokenCap();
        var joined = TourneyProgressResource.Create(7, PvPTourneyData.TourneyType.Open, 0, before - Fought, 0, Member.GetDate());
        joined.ResourceId = 90_000;
        Give(joined);
        AssertDone(Room.Do_FollowerUpgrade(Find("Bard"), 6, 1));
        var all = Member.GetTourneyTokenCap();
        Assert.Equal((before + 1, Fought), (all, all - Member.GetTourneyProgress(7)!.Energy));
        AssertSameOnServer();
    }

    [Fact]
    public void VaultsGrowWithTheHighestGuardOnly()
    {
        EnterCitadel();
        var guard = Find("Guard");
        var slots = Member.GetGearTypeSlotCap();
        AssertRefused("[ERROR]", Room.Do_FollowerCraftInventorySpace(guard.Hash, 1, 0, 0));
        Grow("Guard", 50, 5);
        Give(new ChangeIntSet("Ore", 2_000));
        slots = Member.GetGearTypeSlotCap();
        foreach (var (gear, spells) in new[] { (0, 0), (-1, 2), (int.MaxValue, 0), (90, 0) })
            AssertRefused("[ERROR]", Room.Do_FollowerCraftInventorySpace(guard.Hash, gear, spells, 0));
        // 500 and 600 for two packs of the first kind, 500 for one of the next.
        AssertDone(Room.Do_FollowerCraftInventorySpace(guard.Hash, 2, 0, 1));
        Assert.Equal((slots + 20, 400, 2), (Member.GetGearTypeSlotCap(), Member.Ore, guard.TimesCraftedGearSlots));
        // As many things as one by one.
        Connection.Step(() => Member.GetTaskByTaskId("Goals_Collection_Craft_1")!.Count == 3);
        AssertRefused("[CANNOT_AFFORD]", Room.Do_FollowerCraftInventorySpace(guard.Hash, 0, 1, 0));
        // The third pack costs more than the first.
        var first = ShownPrice.Of([new ChangeIntRemove("Ore", -500), new ChangeIntRemove("Crystal_Guard", -1)]);
        AssertRefused("[PRICE_CHANGED]", Room.Do_FollowerCraftInventorySpace(guard.Hash, 1, 0, 0, first));
        AssertSameOnServer();
    }

    [Fact]
    public void TheCitadelGrowsByExperienceAndItsSkillsCanBeChosenAnew()
    {
        EnterCitadel();
        var citadel = Find("Citadel");
        Assert.Equal(0, citadel.Level);
        AssertRefused("[ERROR]", Room.Do_CitadelLevelUp(0, 0));
        AssertRefused("[ERROR]", Room.Do_CitadelResetLevel());
        Give(new ChangeNavigate("Citadel", new ChangeLongSet("Experience", ProgressionUtility.Citadel.GetTotalXpForLevel(2))));
        AssertRefused("[ERROR]", Room.Do_CitadelLevelUp(1, 0));
        AssertDone(Room.Do_CitadelLevelUp(0, 2));
        AssertRefused("[ERROR]", Room.Do_CitadelResetLevel());
        AssertDone(Room.Do_CitadelLevelUp(1, 1));
        AssertRefused("[ERROR]", Room.Do_CitadelLevelUp(2, 0));

        var gems = Member.Gems;
        foreach (var price in new[] { 0, 300 })
        {
            AssertDone(Room.Do_CitadelResetLevel());
            var points = citadel.GetSpentSkillPoints(CitadelSkillGroup.OffenseSkill, 2);
            Assert.Equal((0, 0, gems - price), (citadel.Level, points, Member.Gems));
            AssertDone(Room.Do_CitadelLevelUp(0, 0));
            AssertDone(Room.Do_CitadelLevelUp(1, 0));
        }
        AssertSameOnServer();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhatIsMadeIsMadeOnceAlthoughTheAnswerIsLost(bool hasServerDied)
    {
        EnterCitadel();
        var crafter = Find("Armorer");
        var items = Member.Items.Count;
        var account = Remember();
        var ore = Member.Ore;
        var request = Room.Do_FollowerCraftWithChoice(crafter.Hash, 0, null);
        if (hasServerDied)
        {
            Connection.Client.Update();
            for (var patience = new Patience(); Connection.Server.Accounts.Load(account.Id).Items.Count == items && !patience.IsOver();)
                Connection.Server.Update();
            await Connection.RestartServerAsync();
            ReturnTo(account);
        }
        else
        {
            Connection.Client.HaxKillSocket();
            AssertDone(request);
        }
        Assert.Equal((items + 1, ore - 75), (Member.Items.Count, Member.Ore));
        AssertSameOnServer();
    }

    /// <summary>The other one has seen the same harvest, and comes too late.</summary>
    [Fact]
    public void TwoWindowsShareOneHarvest()
    {
        EnterCitadel();
        Give(new ChangeIntSet("Food", 0));
        Wait(hours: 1);
        var account = Remember();
        var farmer = Find("Farmer").Hash;
        using var first = Connection.Leave();
        ReturnTo(account);
        GoToCitadel();
        // In that hour a new day may have begun, which brings food, too.
        var before = Member.Food;
        var late = ((ClientRoom_Tavern)first.PrimaryRoom!).Do_FollowerCollect(farmer);
        var food = Connection.Await(Room.Do_FollowerCollect(farmer)).Result.OfType<ChangeIntAdd>().Single().Value;
        Connection.Step(() =>
        {
            first.Update();
            return late.GetComplete() || first.GetState() != ReltorClient.State.CONNECTED;
        });
        Assert.Equal(before + food, Member.Food);
        AssertSameOnServer();
    }

    /// <summary>It comes with what the room has on offer, after the answer's own changes.</summary>
    [Fact]
    public void WhatIsPendingJoinsTheAnswerOnce()
    {
        EnterCitadel();
        var coins = Member.Coin;
        var gems = Member.Gems;
        var answer = ChangeSet.Of(0, new ChangeIntRemove("Coin", -5));
        var room = new TavernRoomInfo { PendingChanges = ChangeSet.Of(0, new ChangeIntAdd("Gem", 2)) };
        Member.ApplyChangeSet(answer);
        for (var i = 0; i < 2; i++) room.ApplyPendingChanges(answer, Member);
        Assert.Equal((coins - 5, gems + 2, 2), (Member.Coin, Member.Gems, answer.Changes.Count));
    }
}
