using Ostrevan.Client.Tests.Core;
using Ostrevan.Client.Tests.Features.Events;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features;

public sealed class CitadelPageTests(ServerContentFixture fixture)
{
    /// <summary>A rare guard keeps five places. The others wait for a seat by the fire, or for a better guard.</summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 6)]
    public void PlacesForChestsTellWhatTheyWaitFor(int daysByTheFire, int open)
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeNavigate("Guard", new ChangeIntSet("CurrentRarity", (int)RarityType.Rare)),
            new ChangeIntSet("VipTotalDays", daysByTheFire)));
        var slots = ChestSlot.FindAll(member);
        Assert.Equal(member.Chests, slots.Select(slot => slot.Chest).OfType<ChestResource>());
        Assert.Equal([-1, -1, -1, -1, -1, -1, 3, 4, 5], slots.Select(slot => slot.GuardRarity));
        Assert.Equal(5, Assert.Single(slots.Index(), slot => slot.Item.IsForVip).Index);
        Assert.Equal(open, slots.Count(slot => slot.Lock == ""));
    }

    /// <summary>VIP may end while every place is taken. Else nobody could open what the minion is done with.</summary>
    /// <param name="hidden">Of one more than there are places.</param>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void OfTooManyChestsTheVaultShowsThoseThatOpenFirst(int daysByTheFire, int hidden)
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        void Change(params ResourceChange[] changes) => member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), changes));
        Change(new ChangeIntSet("VipTotalDays", daysByTheFire));
        for (var id = 900_000; member.Chests.Count <= member.MaxStoredChests; id++)
            Change(new ChangeObjectAdd("ChestRegular", []) { ResourceId = id });
        foreach (var (place, chest) in member.Chests.ToArray().Index())
        {
            if (member.TryGetChestMission(chest.ResourceId, out var known)) Change(new ChangeObjectRemove(known.ResourceId));
            Change(new ChangeObjectAdd("Mission",
            [
                new ChangeLongSet("ChestResourceId", chest.ResourceId), new ChangeLongSet("MinionResourceId", member.Minions[0].ResourceId),
                new ChangeTimerObjectAdd(1000 - place),
            ]) { ResourceId = 910_000 + place });
        }
        var slots = ChestSlot.FindAll(member).Where(slot => slot.Chest != null).ToArray();
        Assert.Equal(member.Chests.Skip(hidden), slots.Select(slot => slot.Chest));
        Assert.All(slots, slot => Assert.Equal("", slot.Lock));
    }

    /// <summary>Where an errand asks for nothing, no minion is better than another: only the stablemaster can help. Where it does, a weak
    /// crew is told what would bring more.</summary>
    [Theory]
    [InlineData(0, false, "")]
    [InlineData(0, true, "[MISSION_BONUS_MORE]")]
    [InlineData(5, false, "[MISSION_BONUS]")]
    [InlineData(7, false, "[MISSION_BONUS]")]
    public void ErrandsPromiseNoMoreThanTheyMayBring(int stablemaster, bool asksForMight, string text)
    {
        using var texts = new TextBench().Load();
        var member = SampleAccounts.CreateMember(fixture.Content);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate("Stablemaster", new ChangeIntSet("Level", stablemaster)),
            new ChangeObjectAdd("MinionMission",
            [
                new ChangeIntSet("Rarity", (int)RarityType.Uncommon), new ChangeStringSet("BonusReward", "[{ChangeIntAdd,'Ore',60}]"),
                new ChangeIntArrayCreate("RequiredStats", asksForMight ? [(int)MinionStatType.Might] : []),
            ]) { ResourceId = 1_000_000 }));
        var errand = member.MinionMissions.Single(mission => mission.ResourceId == 1_000_000);
        var parser = new RecipeParser();
        var reward = RewardUtility.GetDisplayResourceRewards(errand.GetBonusRewardChange(parser)!, iconFirst: true);
        var promise = text == "" ? "" : text.Localize(reward, stablemaster);
        Assert.Equal(promise, MissionTexts.DescribeBonus(errand, parser, errand.CalcBonusRewardChance(member)));
        Assert.Equal(
            asksForMight ? "[MISSION_BONUS_PERHAPS]".Localize(reward) : promise, MissionTexts.DescribeBonus(errand, parser, chance: null));
    }

    /// <summary>Who is at work, or has not handed over what is done, has none. Harvesters only rest.</summary>
    [Theory]
    [InlineData("Mage", false)]
    [InlineData("Stablemaster", false)]
    [InlineData("Farmer", true)]
    public void TheTownMarksWhoHasTimeToGrow(string role, bool canGrow)
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        Assert.True(member.FindFollower(role)!.CanUpgrade(member, member.GetDate()));
        Assert.Equal(canGrow, FollowerWork.Describe(member, role).CanGrow);
    }

    /// <summary>Nobody is sent to a dragon who cannot guard more.</summary>
    [Theory]
    [InlineData(RarityType.Common, true)]
    [InlineData(RarityType.Mythic, false)]
    public void AFullPurseIsToldWithWhatHelps(RarityType dragon, bool canGuardMore)
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_Building, member =>
        [
            new ChangeIntSet("Coin", 1_000_000), new ChangeNavigate("Dragon", new ChangeIntSet("CurrentRarity", (int)dragon)),
            new ChangeNavigate(
                "Merchant", new ChangeLongSet("CollectDate", member.GetDate() - 100_000), new ChangeTimerSetDuration(0)),
        ]);
        var menu = (BuildingMenu)bench.Menu;
        Assert.True(menu.TryReuse(new BuildingMenu.InitData("Merchant")));
        bench.Frames(30);
        var text = Assert.IsType<BuildingMerchant>(menu.ActivePanel).ResourceAtCapacityErrorText;
        Assert.True(text.Object.ActiveSelf);
        Assert.StartsWith("[ERROR_HARVESTING_MERCHANT_RESOURCE_CAPACITY]".Localize(), text.Text, StringComparison.Ordinal);
        Assert.Equal(canGuardMore, text.Text.Contains("[COIN_CAPACITY_INCREASE]".Localize(), StringComparison.Ordinal));
    }

    /// <summary>It would be a surprise that never comes.</summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void ASmithPromisesAnElementOnlyOnceSomethingMayHaveOne(int level, bool hasElement)
    {
        var address = AssetAddressUtility.BuildingCraftingMenu("Weaponsmith");
        using var bench = new ListBench(fixture, address, _ => [new ChangeNavigate("Weaponsmith", new ChangeIntSet("Level", level))]);
        var menu = (BuildingMenuCrafting)bench.Menu;
        Assert.Equal(hasElement, menu.ElementSelectionButton.Object.ActiveSelf);
        ScreenBench.Primary.BeginPushChildMenu(
            AssetAddressConstants.Menu_ChooseItem, new ChooseItemMenu.InitData("", "", null, menu.CraftRecipeResult));
        Assert.Equal(hasElement, bench.Await<ChooseItemMenu>().ElementChoice.ActiveSelf);
    }

    [Theory]
    [InlineData(0, 0, RarityType.Common)]
    [InlineData(1, 2, RarityType.Rare)]
    [InlineData(3, 4, RarityType.Legendary)]
    [InlineData(6, 6, RarityType.Mythic)]
    public void TheColourOfGoalsTellsHowManyAreReached(int reached, int all, RarityType rarity)
    {
        using var texts = new TextBench().Load();
        var tab = TavernGoalsToggle.Create(Member.TASK_CONTEXT_ACHIEVEMENTS, new ToggleGroup(), () => { });
        tab.SetData(reached, all, notifications: 0);
        Assert.Equal(ColorPaletteManager.GetColorForRarity((int)rarity, bright: true), tab.RankLabel.Color);
    }

    /// <summary>What counts the same goes on where it stands, and what is reached counts at once; another quest begins with nothing.
    /// </summary>
    [Theory]
    [InlineData("Goals_Progress_Chests_2", 12, "Goals_Progress_Chests_1", "Goals_Progress_Chests_5", 12, 1)]
    [InlineData("Goals_Progress_Followers_2", 3, "Goals_Progress_Followers_1", "Goals_Progress_Followers_4", 10, 5)]
    [InlineData("Goals_Progress_Story_2", 1, "Goals_Progress_Story_1", "Goals_Progress_Story_3", 0, 2)]
    public void AGoalBringsItsWholeTrack(string active, int count, string past, string coming, int comingCount, int reached)
    {
        var goal = TaskResource.CreateComingTaskResource(TaskDataManager.GetTask(active)!, "Goals_Progress", count);
        var track = TaskDataUtility.CompleteTracks([goal], "Goals_Progress", SampleAccounts.CreateMember(fixture.Content))
            .ToDictionary(task => task.TaskId);
        Assert.True(track[past].Collected);
        Assert.Equal((false, comingCount), (track[coming].Completed, track[coming].Count));
        Assert.Same(goal, track[active]);
        Assert.Equal(reached, GoalTrack.Find(track.Values).Single().Reached);
    }

    /// <summary>The ore that is missing may be for sale. What has been built is not built again unasked.</summary>
    [Fact]
    public void ShelvesStayChosenUntilTheyAreBuilt()
    {
        var address = AssetAddressUtility.BuildingCraftingMenu("Guard");
        using var bench = new ListBench(fixture, address, _ => []);
        ScreenBench.Primary.BeginPushChildMenu(address, new BuildingRecipeMenu.InitData("Guard", 0));
        var spells = bench.Await<BuildingMenuCraftingInventorySlots>().SpellCraftingSlot;
        spells.IncrementButton.Button!.Click();
        VisitShop();
        Assert.Equal(1, spells.Packs);
        bench.Member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntAdd("VaultCapacitySpell", 10), new ChangeNavigate("Guard", new ChangeIntAdd("TimesCraftedSpellSlots", 1))));
        VisitShop();
        Assert.Equal(0, spells.Packs);

        void VisitShop()
        {
            ScreenBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_ShopItemListUpsell, new IShopItemListMenu.InitData(
                ShopMajorCategory.Currency, ShopMinorCategory.Crowns, [ShopMinorCategory.Crowns]));
            bench.Await<ShopItemListUpsellMenu>().CloseMenu();
            bench.Await<BuildingMenuCraftingInventorySlots>();
        }
    }
}
