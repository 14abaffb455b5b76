using System.Numerics;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class TooltipTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    static MenuSystem Popups => MenuSystem.Get(MenuSystem.LayerType.Popup)!;

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(0, 0, Anchor.LowerLeft)]
    [InlineData(5000, 5000, Anchor.UpperRight)]
    [InlineData(-5000, 10, Anchor.MiddleCenter)]
    public void ATooltipStandsAtItsPlaceAndInsideTheWindow(float x, float y, Anchor anchor)
    {
        Popups.BeginPushChildMenu(
            "PF_Menu_SimpleTooltip", new TooltipMenu.InitData(new Vector3(x, y, 0), "Title", "Text", "", "", 0, anchor));
        bench.Frames(12);
        var menu = Assert.IsType<TooltipMenu>(Popups.CurrentMenu);
        var panel = (RectTransform)menu.ToolTipPanel.Transform;
        var area = menu.ToolTipSafeArea;
        var low = Vector2.Zero + new Vector2(area.Position.X, area.Position.Y) + area.Rect.Min
            - new Vector2(panel.Position.X, panel.Position.Y);
        Assert.True(low.X <= 0.5f && low.Y <= 0.5f && -low.X + panel.Width <= area.Width + 0.5f
            && -low.Y + panel.Height <= area.Height + 0.5f);
        if (x == 0) Assert.Equal(Vector2.Zero, panel.AnchoredPosition);
        Assert.Equal(1, menu.RootCanvasGroup!.Alpha);
    }

    /// <summary>In a narrow window there is no room beside it.</summary>
    [Theory]
    [InlineData(0, 0, Anchor.MiddleRight, 0)]
    [InlineData(500, 0, Anchor.MiddleLeft, 0)]
    [InlineData(500, 900, Anchor.LowerLeft, 1)]
    [InlineData(0, 900, Anchor.LowerCenter, 1)]
    public void WhatIsExplainedIsNotUnderItsTooltip(float x, float y, Anchor anchor, float height)
    {
        bench.Engine.Screen.Resize(720, 1280);
        Popups.BeginPushChildMenu(
            AssetAddressConstants.Menu_Tooltip, new TooltipMenu.InitData(new Vector3(x, y, 0), "Title", "Text", "", "", 0, anchor));
        bench.Frames(12);
        var panel = (RectTransform)Assert.IsType<TooltipMenu>(Popups.CurrentMenu).ToolTipPanel.Transform;
        Assert.Equal(y, panel.AnchoredPosition.Y + height * panel.Height, 0.5f);
    }

    [Fact]
    public void WhatANewHeroKnowsIsExplainedBesideIt()
    {
        var spell = StartingSpell.Create();
        spell.SetGem(0);
        bench.Primary.Object.Add(spell.Object.Placed(new Vector2(0.5f)));
        spell.Rectangle!.SizeDelta = new Vector2(300, 80);
        spell.Button.OnSubmit();
        bench.Frames(12);
        var panel = (RectTransform)Assert.IsType<TooltipMenu>(Popups.CurrentMenu).ToolTipPanel.Transform;
        var side = panel.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.CenterRight);
        Assert.True(Vector2.Distance(spell.Rectangle.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.CenterLeft), side) < 1);
    }

    /// <summary>In an upright window there is no room beside anything.</summary>
    [Theory]
    [InlineData(0.3f, Anchor.MiddleRight)]
    [InlineData(0.97f, Anchor.MiddleRight)]
    [InlineData(0.3f, Anchor.MiddleCenter)]
    public void WithoutRoomBesideItAThingIsExplainedAboveOrBelow(float height, Anchor anchor)
    {
        bench.Engine.Screen.Resize(1080, 1920);
        var button = new ResourceToolTipButton { ResourceType = "Coin", TooltipAnchor = anchor };
        AssertSeenWhileExplained(new SceneObject("Button", new RectTransform()) { button }, new Vector2(0.2f, height));
    }

    [Fact]
    public void AnIconIsSeenWhileItIsExplained()
    {
        var icon = TWResourceIcon.CreateExplained(64);
        icon.SetImage(new ChangeIntAdd("Gem", 1));
        AssertSeenWhileExplained(icon.Object, new Vector2(0.5f));
    }

    [Fact]
    public void WhatCanBeChosenIsSeenWhileItIsExplained() => AssertSeenWhileExplained(
        ChooseResourceItem.Create(ResourceCache.TypeHash["Gem"], () => { }, _ => { }, _ => { }).Object, new Vector2(0.5f));

    void AssertSeenWhileExplained(SceneObject thing, Vector2 place)
    {
        bench.Primary.Object.Add(thing.Placed(place));
        ((RectTransform)thing.Transform).Pivot = new Vector2(0.5f);
        bench.Frames(2);
        var button = thing.GetComponentInChildren<ResourceToolTipButton>()!;
        button.ShowTooltip();
        bench.Frames(12);
        var panel = Assert.IsType<TooltipMenu>(Popups.CurrentMenu).ToolTipPanel.Rectangle!.GetWorldArea();
        var middle = ((RectTransform)button.Transform).GetWorldArea().Center;
        var isHidden = middle.X > panel.X + 1 && middle.X < panel.Right - 1 && middle.Y > panel.Y + 1 && middle.Y < panel.Top - 1;
        Assert.False(isHidden, $"{middle} in {panel}");
    }

    [Fact]
    public void AnEnemysGearScoreStaysInSightWhileItIsExplained()
    {
        var row = GearScoreRow.Create();
        bench.Primary.Object.Add(row.Object.Placed(new Vector2(0.5f)));
        row.EnemyGearScore.SetEnemyGearScore(enemyGearScore: 900, playerGearScore: 300);
        bench.Frames(2);
        var button = row.EnemyGearScore.VisualStyleControllerButton!;
        button.OnSubmit();
        bench.Frames(12);
        var panel = (RectTransform)Assert.IsType<TooltipMenu>(Popups.CurrentMenu).ToolTipPanel.Transform;
        Assert.Equal(button.Rectangle!.GetWorldArea().Top, panel.GetWorldArea().Y, 0.5f);
    }

    [Fact]
    public void ANumberInTheBarStaysInSightWhileItIsExplained()
    {
        var summary = HeroSummary.Create();
        bench.Primary.Object.Add(summary.Object.Placed(new Vector2(0, 1)));
        bench.Frames(2);
        var button = summary.GearScoreText.Object.GetComponentInParent<VyrnButton>()!;
        button.OnSubmit();
        bench.Frames(12);
        var panel = (RectTransform)Assert.IsType<TooltipMenu>(Popups.CurrentMenu).ToolTipPanel.Transform;
        Assert.Equal(button.Rectangle!.GetWorldArea().Y, panel.GetWorldArea().Top, 0.5f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AStatStaysInSightWhileItIsExplained(bool isCompact)
    {
        var stat = isCompact ? CharacterSimpleStatDisplay.CreateCompact() : CharacterSimpleStatDisplay.CreateExplained();
        bench.Primary.Object.Add(stat.Object.Placed(new Vector2(0.5f)));
        stat.Rectangle!.SizeDelta = new Vector2(isCompact ? 110 : 600, 62);
        stat.SetData("160", "[DAMAGE_HEADER]");
        stat.SetToolTipData("[DAMAGE_HEADER]", "[DAMAGE_TOOLTIP]");
        bench.Frames(2);
        stat.Object.GetComponent<VyrnButton>()!.OnSubmit();
        bench.Frames(12);
        var panel = (RectTransform)Assert.IsType<TooltipMenu>(Popups.CurrentMenu).ToolTipPanel.Transform;
        Assert.False(panel.GetWorldArea().Grow(-1).Overlaps(stat.Value!.Rectangle!.GetWorldArea()));
    }

    [Fact]
    public void AnAttributeThatNobodyKnowsLeavesNothingBehind()
    {
        Popups.BeginPushChildMenu(
            "PF_Menu_AttributeTooltip", new AttributeTooltipMenu.AttributeInitData("Sneezing", 1, 1, null, null, default));
        bench.Frames(12);
        Assert.Empty(Popups.CurrentMenus);
        Assert.Equal(0, Popups.InputHolds);
    }

    [Fact]
    public void WhileAnAttributeIsExplainedADeveloperCanChangeIt()
    {
        var member = bench.Room.Account;
        var item = member.Items.First(item => item.GetAttributes().Length > 0);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.IsDeveloper)));
        Popups.BeginPushChildMenu("PF_Menu_AttributeTooltip", new AttributeTooltipMenu.AttributeInitData(
            item.Attribute0, 1, 1, null, null, default, attachedItemResourceId: item.ResourceId));
        bench.Frames(12);
        var choice = Assert.IsType<CheatDataList>(Assert.Single(CheatsMenu.CheatsOf("Gear")));
        Assert.Contains(choice.Options, option => option.StartsWith(item.Attribute0 + " - ", StringComparison.Ordinal));
        Popups.CurrentMenu!.CloseMenu();
        bench.Frames(12);
        Assert.DoesNotContain("Gear", CheatsMenu.CheatGroupOrder);
    }

    [Theory]
    [InlineData("Coin", "Coin")]
    [InlineData("", "")]
    public void AButtonThatIsFilledAnewExplainsOnlyTheNewThing(string type, string expected)
    {
        var button = new ResourceToolTipButton { ResourceType = type };
        var root = new SceneObject("Button", new RectTransform()) { button }.Awaken();
        button.SetData(ResourceCache.TypeHash["Gem"], "energytoken");
        button.SetData(type == "" ? 0 : ResourceCache.TypeHash[type]);
        button.ShowTooltip();
        bench.Frames(12);
        Assert.Equal(expected,
            (Popups.CurrentMenu as TooltipMenu)?.ToolTipPanel.Title.Text.Trim('[', ']').Replace("_NAME", "").ToTitle() ?? "");
        root.Destroy();
    }

    [Fact]
    public void AnIconExplainsWhatItShowsNow()
    {
        var icon = TWResourceIcon.CreateExplained(64);
        icon.Object.Awaken();
        icon.SetImage(new ChangeIntAdd("Gem", 1));
        icon.SetImage(new ChangeIntAddEnergy("Siege", 1));
        icon.ToolTipButton!.ShowTooltip();
        bench.Frames(12);
        Assert.Contains("siege", ((TooltipMenu)Popups.CurrentMenu!).ToolTipPanel.Title.Text, StringComparison.OrdinalIgnoreCase);
        icon.Object.Destroy();
    }

    [Fact]
    public void ACellExplainsWhatItShowsNow()
    {
        const string star = "SA_MenuIcons[star]";
        var cell = SimpleListItem.Template.Instantiate();
        cell.SetData(new ChangeIntAdd("Gem", 5), overrideSpriteName: star);
        Assert.True(Press().Icon!.IsSetAddress(star));

        var item = bench.Room.Account.Items[0];
        cell.SetData(item.ResourceHash, item.ItemId, item.CurrentRarity, item.Element, "");
        var owned = Press().Title.Text;
        cell.SetData(new ChangeItemObjectAddWithChoice(1, 3, 0, false, true, [default, GearType.Count - 1], false, [], false, []));
        Assert.NotEqual(owned, Press().Title.Text);
        cell.Object.Destroy();

        HelpTooltip Press()
        {
            Popups.CurrentMenu?.CloseMenu();
            bench.Frames(12);
            cell.ShowTooltip();
            bench.Frames(12);
            return ((TooltipMenu)Popups.CurrentMenu!).ToolTipPanel;
        }
    }

    [Theory]
    [InlineData(true, true, typeof(CollectableDetailsTooltipMenu))]
    [InlineData(true, false, typeof(TooltipMenu))]
    [InlineData(false, true, typeof(TooltipMenu))]
    public void WhatThePlayerOwnsIsShownInFullWhereAButtonAsksForIt(bool isOwned, bool showsDetails, Type expected)
    {
        var item = bench.Room.Account.Items[0];
        Explain(new ResourceToolTipButton { ShowDetailsPanelInsteadOfTooltip = showsDetails }, button => button.SetData(
            item.ResourceHash, item.ItemId, item.CurrentRarity, item.Element, isOwned ? item.ResourceId : 12345));
        Assert.IsType(expected, Popups.CurrentMenu);
        if (Popups.CurrentMenu is CollectableDetailsTooltipMenu details)
            Assert.Equal((item.ResourceId, true, false), (details.ItemPanel.CollectableProgress!.ResourceId,
                details.ItemPanel.Object.ActiveSelf, details.SpellPanel.Object.ActiveSelf));
    }

    /// <summary>The two would not add up: one comes off for the other.</summary>
    [Theory]
    [InlineData(AssetAddressConstants.Menu_CollectableDetailsTooltip)]
    [InlineData("Tavern/PF_Menu_CollectableDetailsGear")]
    [InlineData(AssetAddressConstants.Menu_ItemUpgrade)]
    [InlineData(AssetAddressConstants.Menu_ReforgeComplete)]
    public void AnAttributePromisesOnlyWhatTheWornPieceDoesNotGive(string address)
    {
        var member = bench.Room.Account;
        var worn = member.GetActiveLoadoutGear(EquipSlotType.Weapon)!;
        var spare = member.Items.First(item => item != worn && item.GetBaseData<ItemData>()!.Type == GearType.Weapon);
        member.ApplyChangeSet(ChangeSet.Of(0, [new ChangeNavigate(spare.ResourceId, new ChangeIntSet("Level", 1))]));
        var gifts = worn.GetProgress(member.GetActiveHero()!.Level, disableItemAbilities: false).Attributes!;
        Popups.BeginPushChildMenu(address, address switch
        {
            AssetAddressConstants.Menu_CollectableDetailsTooltip =>
                new CollectableDetailsTooltipMenu.InitData(default, spare, Anchor.MiddleCenter),
            AssetAddressConstants.Menu_ItemUpgrade => new AnchorCollectableUpgradeMenu<ItemDataProgress>.InitData(
                new CollectableUpgradeData(spare.ResourceId, spare.Level + 1, spare.CurrentRarity, null), null, false),
            AssetAddressConstants.Menu_ReforgeComplete => new ReforgeConfirmationMenu.InitData(
                "Weaponsmith", spare.ResourceId, spare.GetReforged(spare.GetAttributes(), spare.Element), MenuMessages.ConfirmAttributes),
            _ => new CollectableDetailsMenu.InitData(spare.GetProgress(0, disableItemAbilities: false), onAction: null, default),
        });
        bench.Frames(12);
        var shared = Popups.CurrentMenu!.Object.GetComponentsInChildren<AttributeIcon>()
            .Where(icon => gifts.ContainsKey(icon.AttributeBase)).ToList();
        Assert.NotEmpty(shared);
        Assert.All(shared, icon => Assert.Equal(gifts[icon.AttributeBase], icon.CompareValue));
    }

    [Fact]
    public void ALookIsShownOnItsHero()
    {
        var hero = DataManager<CharacterData>.Get(bench.Room.Account.GetActiveHero()!.CharacterId)!;
        Explain(new ResourceToolTipButton(), button =>
            button.SetData(new ChangeBitArrayFlagAdd(ResourceCache.SkinsOwned(hero.FileBase!), 1)));
        var preview = Assert.IsType<CharacterPreviewMenu>(Popups.CurrentMenu);
        Assert.Equal((hero.Id, 1), (preview.CharacterIds[0], preview.SkinIds[0]));
    }

    /// <summary>They come for both bodies of a class.</summary>
    [Theory]
    [InlineData("Shaman_Male")]
    [InlineData("Shaman_Female")]
    [InlineData("Inquisitor_Golem")]
    public void NewClothesAreShownOnThePlayersOwnHero(string body)
    {
        var hero = CharacterDataManager.GetByFileBase(body)!;
        bench.Room.Account.GetActiveHero()!.GetIntField(ResourceCache.TypeHash["CharacterId"])!.Value = hero.Id;
        var cell = SimpleListItem.Template.Instantiate();
        cell.SetData(new ChangeSkinGroupAdd(hero.Profession, 2));
        Assert.True(bench.Engine.Assets.Exists<Sprite>(RewardUtility.GetResourceIconAddress(cell.Hash, cell.Data)));
        cell.ShowTooltip();
        bench.Frames(12);
        var preview = Assert.IsType<CharacterPreviewMenu>(Popups.CurrentMenu);
        Assert.Equal((hero.Id, 2), (preview.CharacterIds[0], preview.SkinIds[0]));
        cell.Object.Destroy();
    }

    [Theory]
    [InlineData(PassRewardDisplay.State.Ready, 1, 0)]
    [InlineData(PassRewardDisplay.State.Locked, 0, 1)]
    [InlineData(PassRewardDisplay.State.Collected, 0, 1)]
    public void ARewardOfAPassIsTakenOrExplained(PassRewardDisplay.State state, int taken, int explained)
    {
        var reward = PassRewardDisplay.Create();
        var count = 0;
        reward.Initialise((_, _) => count++);
        reward.Tile.Object.Awaken();
        reward.SetData(0, new ChangeIntAdd("Gem", 5), state, ShopColorScheme.Gold);
        reward.Tile.Button!.Click();
        bench.Frames(12);
        Assert.Equal((taken, explained), (count, Popups.CurrentMenus.Count));
        reward.Tile.Object.Destroy();
    }

    [Fact]
    public void WhatIsSaidOfARewardOfAPassEndsBeforeItsMark()
    {
        var reward = PassRewardDisplay.Create(width: 370);
        var root = new SceneObject("Root", new RectTransform()) { new Canvas(), reward.Tile.Object }.Awaken();
        reward.SetData(0, new ChangeIntAdd("Gem", 5), PassRewardDisplay.State.ReadyBonus);
        bench.Frames(2);
        var mark = (RectTransform)reward.CollectableIcon!.Transform;
        Assert.False(reward.Tile.SubTitleText!.Rectangle!.GetWorldArea().Overlaps(mark.GetWorldArea()));
        root.Destroy();
    }

    [Fact]
    public void TheNumberOfALevelOfAPassIsNoButton()
    {
        var row = PassRewardCellView.Template(tracks: 2).PrototypeComponent;
        var controls = row.Object.GetComponentsInChildren<Selectable>(includeInactive: true).Where(control => control.Enabled);
        Assert.Equal(row.Rewards.Select(reward => reward.Tile.Button), controls);
    }

    void Explain(ResourceToolTipButton button, Action<ResourceToolTipButton> fill)
    {
        var root = new SceneObject("Button", new RectTransform()) { button }.Awaken();
        fill(button);
        button.ShowTooltip();
        bench.Frames(12);
        root.Destroy();
    }

    [Fact]
    public void AnOptionClosesThePopupOnlyWhenItSaysSo()
    {
        var chosen = new List<string>();
        Popups.BeginPushChildMenu("PF_Menu_QuickOptionsPopup", new QuickOptionsPopupMenu.InitData(
            "<b>[COIN]", new("Stay", () => Choose("stay", false)), new("Go", () => Choose("go", true)), new("Never", null)));
        bench.Frames(12);
        var menu = Assert.IsType<QuickOptionsPopupMenu>(Popups.CurrentMenu);
        // Whatever somebody calls himself.
        Assert.Equal("<b>[COIN]".Length, menu.OptionsHeader.LetterCount);
        var buttons = menu.ButtonListParent.Children.Select(child => child.Object.GetComponent<Button>()!).ToArray();
        Assert.Equal([true, true, false], buttons.Select(button => button.Interactable));
        foreach (var button in buttons[..2])
        {
            button.Click();
            bench.Frames();
        }
        Assert.Equal(["stay", "go"], chosen);
        Assert.False(menu.Exists());

        bool Choose(string what, bool closes)
        {
            chosen.Add(what);
            return closes;
        }
    }
}

static class Titles
{
    public static string ToTitle(this string text) => text.Length == 0 ? "" : text[..1].ToUpperInvariant() + text[1..].ToLowerInvariant();
}
