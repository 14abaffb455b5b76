using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class UpgradeMenuTests : IDisposable
{
    readonly Member member;
    readonly MenuBench bench;

    public UpgradeMenuTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
        bench.Push(new VyrnMenu());
    }

    long Minion => member.Minions[0].ResourceId;

    public void Dispose() => bench.Dispose();

    [Fact]
    public void WhatCannotGrowAnyMoreSaysSo()
    {
        Change(new ChangeNavigate(Minion, new ChangeIntSet("Level", 50), new ChangeIntSet("CurrentRarity", (int)RarityType.Mythic)),
            new ChangeIntSet("HighestHeroLevel", 50));
        var menu = Open();
        Assert.Equal((-1, 50), (menu.DetailsPanel.SelectedUpgradeDataIndex, menu.Panel.UpgradeTargetCollectableProgress!.ActualLevel));
        menu.Panel.OnActionEvent();
        bench.Frames();
        Assert.Equal("[ERROR_NO_UPGRADE_SELECTED]", Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu).Message.Text);
    }

    /// <summary>The room answers the news that the menu goes by closing it.</summary>
    [Fact]
    public void AMenuUnderAnotherOneGoesOnce()
    {
        var menu = Open();
        var news = 0;
        menu.OnOverwriteMenuControllerRequest = (sender, message, _) =>
        {
            if (message != "HideMinionUpgradeMenu") return false;
            news++;
            sender.CloseMenu();
            return true;
        };
        bench.Push(new VyrnMenu());
        menu.CloseMenu();
        bench.Frames();
        Assert.Equal((1, false), (news, menu.Exists()));
    }

    /// <summary>A step shows its own price, the panel that of the whole way.</summary>
    [Fact]
    public void TheWholeWayIsPaidAtOnce()
    {
        Change(new ChangeNavigate(Minion, new ChangeIntSet("Level", 3), new ChangeIntSet("CurrentRarity", 0)),
            new ChangeIntSet("Coin", 108), new ChangeIntSet("ShardMinion", 18));
        var menu = Open();
        menu.DetailsPanel.IncrementUpgradeOptionSelected(1);
        // One can press at once, so the price has to be there.
        bench.Engine.Frame(1 / 60f);
        Assert.Contains(menu.Panel.UpgradeCostList.Object.GetComponentsInChildren<Label>(), price => price.Text.Contains("108"));
        Assert.Equal([60, 10], Read(menu.DetailsPanel.GetDisplayedCellView(1)!.CostList));
        Assert.Equal([108, 18], Read(menu.Panel.UpgradeCostList));
        Assert.True(menu.Panel.ButtonAction.Button!.IsCallToAction());
        menu.DetailsPanel.IncrementUpgradeOptionSelected(1);
        bench.Frames();
        Assert.Equal(((int)RarityType.Uncommon, false),
            (menu.Panel.UpgradeTargetCollectableProgress!.RarityIndex, menu.Panel.ButtonAction.Button!.IsCallToAction()));

        static IEnumerable<int> Read(ResourceList list) =>
            list.MainResources!.Select(entry => entry.Change!.GetAmount(alwaysPositive: true));
    }

    /// <summary>In a shop that lies over the menu, or in one of its windows.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatHasBeenBoughtMeanwhileCounts(bool isCovered)
    {
        Change(new ChangeNavigate(Minion, new ChangeIntSet("Level", 3), new ChangeIntSet("CurrentRarity", 0)),
            new ChangeIntSet("Coin", 0), new ChangeIntSet("ShardMinion", 18));
        var menu = Open();
        Assert.False(menu.Panel.ButtonAction.Button!.IsCallToAction());
        if (isCovered) bench.Push(new VyrnMenu());
        Change(new ChangeIntSet("Coin", 1_000));
        if (isCovered) bench.Primary.CurrentMenu!.CloseMenu();
        bench.Frames(12);
        Assert.Equal((menu, true, 0),
            (bench.Primary.CurrentMenu, menu.Panel.ButtonAction.Button!.IsCallToAction(), menu.DetailsPanel.SelectedUpgradeDataIndex));
    }

    /// <summary>The price was gone when the player came back from a shop.</summary>
    [Fact]
    public void AStepThatIsPressedTwiceStaysChosen()
    {
        Change(new ChangeNavigate(Minion, new ChangeIntSet("Level", 3), new ChangeIntSet("CurrentRarity", 0)));
        var menu = Open();
        var step = menu.DetailsPanel.GetDisplayedCellView(1)!.ToggleComponent;
        step.OnSubmit();
        step.OnSubmit();
        bench.Push(new VyrnMenu());
        bench.Primary.CurrentMenu!.CloseMenu();
        bench.Frames(12);
        Assert.Equal((1, 5), (menu.DetailsPanel.SelectedUpgradeDataIndex, menu.Panel.UpgradeTargetCollectableProgress!.ActualLevel));
    }

    [Fact]
    public void ThePanelShowsAnotherStepOfTheSameMinion()
    {
        Change(new ChangeNavigate(Minion, new ChangeIntSet("Level", 3), new ChangeIntSet("CurrentRarity", 0)));
        var panel = Open().Panel;
        var told = new List<int>();
        panel.OnUpgradeLevelChanged += (target, _) => told.Add(target.ActualLevel);
        var next = new MinionDataProgress(panel.CollectableProgress!.MinionId, 5, 0, resourceId: 0, flags: 0, isResting: false);
        Assert.Equal((false, true), (panel.SetUpgradeData(null), panel.SetUpgradeData(next)));
        Assert.Equal([5], told);
        Assert.Equal("[LV_N]".Localize(5), panel.UpgradeLevelLabel.Text);
    }

    /// <summary>The hero's is rounded as a whole.</summary>
    [Fact]
    public void TheGearScoreRisesByAsMuchAsAStepPromises()
    {
        const long Artefact = 79_001;
        SceneObject.Create("Texts").AddComponent(new LocalizationManager()).Init(LocalizationCodesUtility.LanguageType.English);
        bench.Frames();
        var hero = member.GetActiveHero()!;
        var kind = DataManager<ItemData>.Inst!.AllData!.First(item => item.Type == GearType.Artefact);
        Change(new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", kind.Id), new ChangeIntSet("Level", 6),
            new ChangeIntSet("CurrentRarity", (int)RarityType.Uncommon), new ChangeIntSet("Element", -1)]) { ResourceId = Artefact });
        Change(hero.GetEquipItemToActiveLoadoutChange(Artefact, EquipSlotType.Artefact1));
        for (var level = 7; level <= 15; level++)
        {
            bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_ItemUpgrade,
                new AnchorCollectableUpgradeMenu<ItemDataProgress>.InitData(
                    new(Artefact, level, (int)RarityType.Uncommon, null), null, false));
            bench.Frames(12);
            var menu = Assert.IsType<AnchorItemUpgradeMenu>(bench.Primary.CurrentMenu);
            var before = hero.GetGearScore();
            Change(new ChangeNavigate(Artefact, new ChangeIntSet("Level", level)));
            Assert.StartsWith($"+{hero.GetGearScore() - before} ", menu.Panel.UpgradeEffectLabel.Text, StringComparison.Ordinal);
            menu.CloseMenu();
            bench.Frames();
        }
    }

    /// <summary>One that is only just coming does not rise.</summary>
    [Theory]
    [InlineData(RarityType.Common, 5, false)]
    [InlineData(RarityType.Uncommon, 15, true)]
    public void ANewRarityPromisesMoreOnlyOfAttributesThatAreThere(RarityType rarity, int level, bool isPromised)
    {
        const long Dagger = 79_002;
        var attributes = rarity == RarityType.Common ? Array.Empty<ResourceChange>() : [new ChangeStringSet("Attribute0", "Power")];
        Change(new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", 300_000), new ChangeIntSet("Level", level),
            new ChangeIntSet("CurrentRarity", (int)rarity), new ChangeIntSet("Element", -1), .. attributes]) { ResourceId = Dagger });
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_ItemUpgrade,
            new AnchorCollectableUpgradeMenu<ItemDataProgress>.InitData(new(Dagger, level, (int)rarity + 1, null), null, false));
        bench.Frames(12);
        var panel = Assert.IsType<AnchorItemUpgradeMenu>(bench.Primary.CurrentMenu).Panel;
        Assert.Equal((int)rarity + 1, panel.UpgradeTargetCollectableProgress!.RarityIndex);
        Assert.Equal(isPromised, panel.UpgradeEffectLabel.Text.Contains("[ITEM_UPGRADE_ATTRIBUTE_BONUS]"));
    }

    /// <summary>Also when the player comes back from a shop.</summary>
    [Fact]
    public void AnotherMinionBeginsWithItsOwnFirstStep()
    {
        var other = member.Minions[1].ResourceId;
        foreach (var (minion, level) in ((long, int)[])[(Minion, 3), (other, 7)])
            Change(new ChangeNavigate(minion, new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", 1)));
        var menu = Open();
        menu.DetailsPanel.IncrementUpgradeOptionSelected(1);
        bench.Frames();
        Assert.Equal((1, 5), (menu.DetailsPanel.SelectedUpgradeDataIndex, menu.Panel.UpgradeTargetCollectableProgress!.ActualLevel));
        menu.TryReuse(new AnchorCollectableUpgradeMenu<MinionDataProgress>.InitData(new(other, 8, 1, null), null, false));
        Change(new ChangeIntAdd("Coin", 1));
        bench.Frames();
        Assert.Equal((other, 0, 8), (menu.CollectableProgress!.ResourceId, menu.DetailsPanel.SelectedUpgradeDataIndex,
            menu.Panel.UpgradeTargetCollectableProgress!.ActualLevel));
    }

    [Fact]
    public void TheStepsTellWhichShoulderButtonsGoOn()
    {
        Change(new ChangeNavigate(Minion, new ChangeIntSet("Level", 3), new ChangeIntSet("CurrentRarity", 0)));
        var panel = Open().DetailsPanel;
        Assert.Equal((false, true), GetShown());
        panel.IncrementUpgradeOptionSelected(1);
        Assert.Equal((true, true), GetShown());

        (bool Left, bool Right) GetShown() => (panel.BumperControllerIconCalloutLeft!.Object.ActiveInHierarchy,
            panel.BumperControllerIconCalloutRight!.Object.ActiveInHierarchy);
    }

    /// <summary>The step takes the place of one that was only just coming into sight.</summary>
    [Fact]
    public void WhoeverHurriesBackToTheNextStepSeesItsPrice()
    {
        Change(new ChangeNavigate(Minion, new ChangeIntSet("Level", 3), new ChangeIntSet("CurrentRarity", 0)));
        var panel = Open().DetailsPanel;
        var steps = panel.UpgradeScroller!;
        foreach (var share in (float[])[1, 0.5f, 0])
        {
            steps.Position = share * steps.ScrollLength;
            bench.Engine.Frame(1 / 60f);
        }
        bench.Frames(12);
        Assert.Equal(1, panel.GetDisplayedCellView(0)!.CostList.CanvasAlpha!.Alpha);
    }

    /// <summary>It covered half of the letters.</summary>
    [Fact]
    public void TheSignOfAnElementStandsBetweenANewRarityAndItsPrice()
    {
        var step = CollectableUpgradeEntry.EvolutionTemplate.Instantiate(bench.Primary.CurrentMenu!.Transform);
        step.TitleLabel.Text = "To rare";
        bench.Frames();
        var sign = ((RectTransform)step.ElementEvolutionHelpGroup.Transform).GetWorldArea();
        var name = ((RectTransform)step.TitleLabel.Transform).GetWorldArea();
        var price = ((RectTransform)step.CostList.Transform).GetWorldArea();
        var letters = step.TitleLabel.FontSize * name.Height / step.TitleLabel.Rectangle!.Height;
        Assert.InRange(sign.Top, sign.Y, name.Center.Y - letters / 2);
        Assert.InRange(sign.Y, price.Top, sign.Top);
    }

    /// <summary>Those before it have theirs.</summary>
    [Theory]
    [InlineData(RarityType.Uncommon, 1000, 1)]
    [InlineData(RarityType.Rare, 2000, 3)]
    [InlineData(RarityType.Mythic, 5000, 15)]
    public void EachNewRarityOfAFollowerTellsItsOwnPrice(RarityType rarity, int coins, int crystals)
    {
        var step = CollectableUpgradeEntry.EvolutionTemplate.Instantiate(bench.Primary.CurrentMenu!.Transform);
        Change(new ChangeNavigate("Farmer", new ChangeIntSet("CurrentRarity", 0)));
        step.SetEvolutionData(member.FindFollower("Farmer")!, (int)rarity, showPlayerResources: false, locked: false, canUpgrade: true);
        Assert.Equal([("Coin", -coins), ("Crystal_Farmer", -crystals)],
            step.CostList.MainResources!.Select(cost => (ChangeIntRemove)cost.Change!).Select(cost => (cost.ResourceType, cost.Value)));
    }

    AnchorMinionUpgradeMenu Open()
    {
        bench.Primary.BeginPushChildMenu("Inventory/PF_Menu_MinionUpgrade",
            new AnchorCollectableUpgradeMenu<MinionDataProgress>.InitData(new(Minion, 1, 0, null), null, false));
        bench.Frames(12);
        return Assert.IsType<AnchorMinionUpgradeMenu>(bench.Primary.CurrentMenu);
    }

    void Change(params ResourceChange[] changes) => member.ApplyChangeSet(ChangeSet.Of(0, changes));
}
