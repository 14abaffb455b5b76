using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class RewardWidgetTests : IDisposable
{
    readonly AssetBench bench = new();

    public RewardWidgetTests() => Screens.Register(bench.Engine);

    public void Dispose() => bench.Dispose();

    [Fact]
    public void EverythingThatCanBeOwnedHasAPicture()
    {
        var missing = new List<string>();
        foreach (var (hash, name) in ResourceCache.HashType.Where(type => LocalizedTypes.Contains(type.Value.ToUpperInvariant())))
            foreach (var large in new[] { false, true })
                Check(name, RewardUtility.GetResourceIconAddress(hash, useLargeIcon: large, allowHugeIcon: large));
        for (var rarity = 0; rarity < (int)RarityType.Count; rarity++)
        {
            foreach (var item in DataManager<ItemData>.Inst!.AllData!)
                Check(item.FileBase!, AssetAddressUtility.ItemIcon(item.FileBase, item.Type, (RarityType)rarity, out _));
            Check($"rarity {rarity}", AssetAddressUtility.ResourceBackground(rarity, small: true));
            Check($"rarity {rarity}", AssetAddressUtility.ResourceRarityFrame(rarity));
        }
        foreach (var chest in new[] { "ChestRegular", "ChestStory" })
            for (var tier = 0; tier < 5; tier++)
            {
                Check($"{chest} {tier}", RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[chest], tier, useLargeIcon: true));
                Check($"{chest} {tier}, open", RewardUtility.GetOpenChestIconAddress(ResourceCache.TypeHash[chest], tier));
            }
        foreach (var season in DataManager<SeasonData>.Inst!.AllData!)
            foreach (var chapter in season.ChapterQuestUnlockDates!)
                if (DataManager<BattleData>.Get(DataManager<ChapterQuestData>.Get(chapter.Data)!.GetDungeonId() ?? 0) is { } dungeon)
                    Check($"chest of season {season.Id}", AssetAddressUtility.GetChestTypeIcon(ChestType.Dungeon, dungeon.ChestRecipe!));
        foreach (var spell in DataManager<SpellData>.Inst!.AllData!) Check($"spell {spell.Id}", spell.IconAddress());
        foreach (var minion in DataManager<MinionData>.Inst!.AllData!) Check(minion.FileBase!, minion.IconAddress());
        Assert.True(missing.Count == 0, string.Join("\n", missing));

        void Check(string name, string address)
        {
            if (!bench.Engine.Assets.Exists<Sprite>(address)) missing.Add($"{name}: {address}");
        }
    }

    /// <summary>What has a name for players.</summary>
    HashSet<string> LocalizedTypes => [.. bench.Engine.Content.ReadText("Localization/Tarnwyrd_Core_enUS.json")!
        .Split('\n').Select(line => line.Split('"').ElementAtOrDefault(1) ?? "")
        .Where(key => key.EndsWith("_NAME]", StringComparison.Ordinal)).Select(key => key[1..^6])];

    [Fact]
    public void ACellSaysWhatAChangeGives()
    {
        var cell = SimpleListItem.Template.Instantiate();
        cell.SetData(new ChangeIntAddEnergy("Energy", 3));
        Assert.NotEqual("", cell.TooltipHelpFileBase);
        cell.SetData(new ChangeIntAdd("Coin", 1));
        Assert.Equal(("", "", ResourceCache.TypeHash["Coin"]), (cell.Label!.Text, cell.TooltipHelpFileBase, cell.Hash));
        Assert.Equal("1,200", cell.GetNumberString(1200).Replace("[X_N]", "1,200"));

        cell.SetData(12345, "nothing");
        Assert.Equal(0, cell.Alpha);
        cell.SetData(new ChangeModifierAdd(new BattleData.BattleMod { StatusEffectBaseId = "strong" }));
        Assert.Equal(1, cell.Alpha);
        cell.SetData(new ChangeIntAdd("Gem", 5), 100);
        Assert.False(cell.SubLabelGroup!.ActiveSelf);
        cell.SetData(new ChangeIntAdd("Gem", 5), 37.5f);
        Assert.True(cell.SubLabelGroup.ActiveSelf);
        Assert.Throws<ArgumentException>(() => cell.SetData(new ChangeNavigate("%ActiveHero%", [])));
    }

    [Fact]
    public void ACellThatIsUsedAgainAsksForNoChoice()
    {
        var cell = SimpleListItem.Template.Instantiate();
        cell.SetData(new ChangeIntAddWithChoice { Value = 1 });
        Assert.True(cell.Notification!.Object.ActiveSelf);
        cell.SetData(new ChangeIntAdd("Coin", 5));
        Assert.False(cell.Notification.Object.ActiveSelf);
    }

    [Fact]
    public void ALookThatIsPromisedIsShownAsTheOneThatIsWon()
    {
        var cell = SimpleListItem.Template.Instantiate();
        cell.SetData(new ChangeBitArrayFlagAdd("SkinsOwned_Assassin_Male", 1));
        var won = (cell.Hash, cell.Data, cell.Label!.Text);
        cell.SetData(new ChangeIntAdd("Coin", 5));
        cell.SetData(new ChangeSkinGroupAdd(ProfessionType.Assassin, 1));
        Assert.Equal(won, (cell.Hash, cell.Data, cell.Label.Text));
    }

    [Fact]
    public void AFrameThatComesTooLateStaysAway()
    {
        var icon = TWResourceIcon.Create(100);
        new SceneObject("Screen", new RectTransform()) { icon.Object }.Awaken();
        icon.SetCollectableIcon(DataManager<SpellData>.Inst!.AllData![0].Id, rarityIndex: 2, elementIndex: 0);
        icon.SetBaseResourceIcon(ResourceCache.TypeHash["Coin"]);
        bench.Frames(4);
        Assert.Equal((true, false), (icon.IsMainImageOverriden(), icon.SubIcon!.Image!.Object.ActiveSelf));
    }

    [Fact]
    public void RewardsOfTheSamePictureTakeTurns()
    {
        var cell = SimpleListItem.Template.Instantiate();
        ResourceChange[] changes = [new ChangeIntAdd("Gem", 5), new ChangeIntAdd("Gem", 6), new ChangeIntAdd("Coin", 7)];
        var shown = new HashSet<int>();
        cell.CycleRewards(changes, 0.3f, 0.1f);
        for (var i = 0; i < 40; i++)
        {
            bench.Frames();
            shown.Add(cell.Hash);
        }
        Assert.Equal(2, shown.Count);
        cell.StopCyclingRewards();
        Assert.Equal(1, cell.Alpha);
    }

    [Fact]
    public void AListTellsWhatIsCertainAndWhatIsPossible()
    {
        var list = ResourceList.Create();
        list.SetResources([new ChangeIntAdd("Coin", 1), new ChangeIntAdd("Gem", 2), new ChangeIntAdd("Ore", 3)],
            [new ResourceList.SubEntry(new ChangeIntAdd("Food", 4), 25)]);
        Assert.Equal(5, list.GetNumberOfCells(list.Scroller!));
        Assert.Null(list.GetResourceAtIndex(3));
        Assert.Equal(4, ((ChangeIntAdd)list.GetResourceAtIndex(4, out _, out _, out var chance)!).Value);
        Assert.Equal(25, chance);
    }

    [Fact]
    public void ARowOfRewardsShowsItself()
    {
        var list = ResourceList.Of(new ChangeIntAdd("Coin", 5), new ChangeIntAdd("Gem", 2));
        new SceneObject("Screen", new RectTransform()) { new Canvas(), list.Object }.Awaken();
        list.Rectangle!.SetSize(new(800, 172));
        bench.Frames(8);
        Assert.Equal(ResourceCache.TypeHash["Gem"], list.GetCellViewAtDataIndex(1)!.Hash);
        Assert.True(list.GetCellViewAtDataIndex(1)!.Icon.IsMainImageOverriden());
    }

    /// <summary>Most chests come from nowhere in particular, and other rewards from no chest.</summary>
    [Fact]
    public void WhatStandsBesideNoOriginOfAChestIsInTheMiddle()
    {
        var level = Kit.Text("Level 1");
        var origin = ChestTypeIcon.Create(40);
        var row = Kit.Row(18, level, origin);
        new SceneObject("Screen", new RectTransform()) { new Canvas(), row }.Awaken();
        ((RectTransform)row.Transform).SetSize(new(800, 60));
        bench.Frames(4);
        Assert.Equal(row.Transform.Position.X, MiddleOf(level), 1);
        origin.SetIcon((int)ChestType.Dungeon, 700003, "");
        bench.Frames(4);
        Assert.True(origin.Icon.Image!.Object.ActiveInHierarchy);
        Assert.True(MiddleOf(level) < row.Transform.Position.X - 20);

        static float MiddleOf(Label label) =>
            label.Rectangle!.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.CenterMiddle).X;
    }

    /// <summary>A hidden list has no cells to fill, and must not stay empty.</summary>
    [Fact]
    public void RewardsThatComeWhileNobodyLooksAreThereAfterwards()
    {
        var list = ResourceList.Of(new ChangeIntAdd("Gem", 2));
        var screen = new SceneObject("Screen", new RectTransform()) { new Canvas(), list.Object }.Awaken();
        bench.Frames(8);
        screen.SetActive(false);
        list.Rectangle!.SetSize(new(800, 172));
        screen.SetActive(true);
        bench.Frames(8);
        Assert.Equal(ResourceCache.TypeHash["Gem"], list.GetCellViewAtDataIndex(0)!.Hash);
    }

    [Fact]
    public void ARandomRewardTellsWhatItMayTurnOutToBe()
    {
        var chances = CreateChances();
        ChangeWeightedRandom relics = new("Relic0", 1, [new(new ChangeIntAdd("Relic1", 1), 1), new(new ChangeIntAdd("Relic2", 1), 1)]);
        chances.SetData([new ChangeWeightedRandom("ChestRegular", 1, [new(relics, 3), new(new ChangeIntAdd("Coin", 5), 1)]),
            new ChangeIntAdd("Gem", 5)]);
        Press();
        Assert.Equal([75, 25], chances.ResourcesList.SubResources.Select(entry => entry.Chance));
        Assert.True(chances.ParentGroup.ActiveSelf && chances.BackButton.ActiveSelf);
        Press();
        Assert.Equal([37.5f, 37.5f], chances.ResourcesList.SubResources.Select(entry => entry.Chance));
        chances.ButtonBack();
        chances.ButtonBack();
        bench.Frames(40);
        Assert.Equal((2, false), (chances.ResourcesList.MainResources!.Count, chances.ParentGroup.ActiveSelf));


        void Press()
        {
            bench.Frames(40);
            chances.ResourcesList.GetCellViewAtDataIndex(0)!.Button!.Click();
            bench.Frames(40);
        }
    }

    [Fact]
    public void TheWayBackFromARandomRewardLeadsToWhereItStands()
    {
        var chances = CreateChances();
        chances.SetData([.. Enumerable.Repeat(new ChangeWeightedRandom("Relic0", 1, [new(new ChangeIntAdd("Relic1", 1), 1)]), 30)]);
        bench.Frames(40);
        var list = chances.ResourcesList.Scroller!;
        var end = list.Position = list.ScrollLength;
        chances.ButtonOnEntrySelected(29);
        bench.Frames(40);
        Assert.Equal(0, list.Position);
        chances.ButtonBack();
        bench.Frames(40);
        Assert.Equal(end, list.Position, 1f);
    }

    [Fact]
    public void ADoubleClickOpensOnlyOneRandomReward()
    {
        var chances = CreateChances();
        var splinter = new ChangeWeightedRandom("Relic1", 1, [new(new ChangeIntAdd("Relic1", 1), 1)]);
        var shard = new ChangeWeightedRandom("Relic0", 1, [new(splinter, 1)]);
        chances.SetData([new ChangeWeightedRandom("ChestRegular", 1, [new(shard, 1), new(shard, 1), new(shard, 1)])]);
        Assert.Equal(0, chances.RewardsGroupCanvasController.Alpha);
        bench.Frames(40);
        Assert.Equal((3, 1), (chances.ResourcesList.SubResources.Count, chances.RewardsGroupCanvasController.Alpha));
        chances.ButtonOnEntrySelected(2);
        chances.ButtonOnEntrySelected(2);
        bench.Frames(3);
        Assert.Single(chances.ResourcesList.SubResources);
        chances.ButtonOnEntrySelected(0);
        bench.Frames(40);
        chances.ButtonBack();
        Assert.False(chances.CanGoBack);
    }

    [Fact]
    public void TiersStayWhereTheyStandWhenOneIsPaid()
    {
        var tiers = CollectableRewardsList.Create();
        new SceneObject("Screen", new RectTransform()) { new Canvas(), tiers.Object }.Awaken();
        tiers.Rectangle!.SetSize(new(800, 400));
        var list = tiers.Scroller;
        Tell(CollectStatusType.Collectable);
        list.Position = list.ScrollLength;
        Tell(CollectStatusType.Collected);
        Assert.Equal((list.ScrollLength, true), (list.Position, list.Position > 0));

        void Tell(CollectStatusType status)
        {
            tiers.SetData([.. Enumerable.Repeat(new CollectableRewardsList.Data("I", "5", status, []), 10)]);
            bench.Frames(3);
        }
    }

    [Fact]
    public void WhatAnEventGivesHasAStarForEachStepOfItsRarity()
    {
        var entry = HolidayEventRewardEntry.Template.Instantiate();
        var chest = new ChangeObjectAdd("ChestRegular", [new ChangeIntSet("Tier", 2)]);
        Assert.Equal((4, 0, 0), (Count(chest, new ChangeIntAdd("Coin", 5)), Count(chest, chest), Count(new ChangeIntAdd("Gem", 5))));

        int Count(params ResourceChange[] rewards)
        {
            entry.SetData(rewards, 0);
            return entry.CollectableRarityStars.Count(star => star.Object.ActiveSelf);
        }
    }

    [Fact]
    public void StarsGoWithThePictureThatTheyAreFor()
    {
        var entry = HolidayEventRewardEntry.Template.Instantiate();
        new SceneObject("Screen", new RectTransform()) { new Canvas(), entry.Object }.Awaken();
        entry.SetData([new ChangeObjectAdd("ChestRegular", [new ChangeIntSet("Tier", 2)]), new ChangeIntAdd("ChestKey3", 1)], 0);
        List<int> seen = [];
        foreach (var frames in (int[])[20, 55, 55])
        {
            bench.Frames(frames);
            seen.Add(entry.CollectableRarityStars.Count(star => star.Object.ActiveSelf));
        }
        Assert.Equal([4, 0, 4], seen);
    }

    /// <summary>Also where several rewards take turns.</summary>
    [Fact]
    public void WhatAnEventHasGivenStaysDim()
    {
        var entry = HolidayEventRewardEntry.Template.Instantiate();
        new SceneObject("Screen", new RectTransform()) { new Canvas(), entry.Object }.Awaken();
        entry.GetState = _ => (HolidayEventRewardEntry.CollectStateType.Collected, false, false);
        entry.SetData([new ChangeIntAdd("Coin", 5), new ChangeIntAdd("Gem", 5)], 0);
        bench.Frames(60);
        Assert.Equal(0.5f, AlphaOf(entry.Icon.MainIcon!.Image!), 0.01f);

        static float AlphaOf(Component? part)
        {
            var alpha = 1f;
            for (var place = part?.Object; place != null; place = place.Parent) alpha *= place.GetComponent<CanvasGroup>()?.Alpha ?? 1;
            return alpha;
        }
    }

    ResourceChanceList CreateChances()
    {
        var screen = ((Template)bench.Engine.Templates.Create("Shop/PF_Menu_PurchaseConfirmation_BundleChest")).Build();
        var chances = screen.GetComponent<PurchaseConfirmationBundleChestMenu>()!.ContentsList;
        new SceneObject("Screen", new RectTransform()) { new Canvas(), chances.Object }.Awaken();
        chances.Rectangle!.SetSize(new(800, 400));
        chances.Initialise(null, ShopColorScheme.None);
        return chances;
    }

    [Fact]
    public void ABarStandsBeforeTheNextStepOfItsQuest()
    {
        var quest = DataManager<ChapterQuestData>.Inst!.AllData!.First(quest => quest.GetPart(0)?.Steps?.Length > 2);
        var bar = QuestProgressBar.Create(600);
        bar.Object.Awaken();
        var spacing = 1f / (quest.GetPart(0)!.Steps!.Length - 1);
        foreach (var (step, expected) in new[] { (0, 0), (2, 1.5f * spacing), (1, 0.5f * spacing) })
        {
            bar.SetData(quest.Id, QuestData.GetProgressFlags(0, step));
            Assert.Equal(expected, bar.ProgressBarDisplay.DisplayValue, 0.001f);
            Assert.Equal(step, bar.ProgressParent.Children.Count(node => node.Object.ActiveSelf
                && node.Object.GetComponent<QuestProgress>() is { Icon.Image.Tint: var tint } && tint == Color.White));
        }
    }

    /// <summary>Also in a bar that gets its room after its value.</summary>
    [Theory]
    [InlineData(5, 0.5f, 4000, 3)]
    [InlineData(5, 0.5f, 36, 3)]
    [InlineData(1, 0.5f, 4000, 0)]
    [InlineData(1, 1, 4000, 1)]
    public void MarksLightUpAsTheBarReachesThem(int count, float value, float firstWidth, int expected)
    {
        var bar = PippedProgressBar.Create("bar_brass", count, firstWidth);
        bar.Object.Awaken();
        bar.Initialise(value, 1);
        bar.Rectangle!.SizeDelta = bar.Rectangle.SizeDelta with { X = 4000 };
        var lit = bar.PipParentTransform!.Children.Count(mark => mark.Object.ActiveSelf) - count;
        Assert.Equal(expected, lit);
    }
}
