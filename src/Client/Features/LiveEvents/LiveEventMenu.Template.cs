using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class LiveEventMenu
{
    const float CardWidth = 700, Gap = 16, IconSize = 64, IconGap = 8, ModifiersWidth = 160, TokenSize = 48, ChestSize = 100,
        CollectWidth = 190, OfferHeight = 96, ButtonHeight = 76, PlateHeight = 148, FightHeight = 84, LineHeight = 34, UprightCard = 804;

    /// <summary>How far the enemy stands before the edge of the table.</summary>
    const float Foot = 92;

    public static void Register(TemplateSource templates)
    {
        foreach (var type in LiveEventRules.Types.Where(type => LiveEventRules.Of[type].IsPlayed))
            templates.Register(AssetAddressConstants.LiveEventMenu(type), () => Build(LiveEventRules.Of[type]));
    }

    static SceneObject Build(LiveEventRules rules)
    {
        LiveEventMenu menu = null!;
        var fight = TWButton.On(Kit.CallToAction("", () => menu.ButtonStartBattle()));
        var collect = (VyrnButton)Kit.Button("[COLLECT]", () => menu.ButtonCollectRewards());
        var equipment = HeaderLoadoutItems.Create(() => menu);
        menu = new LiveEventMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)rules.Room,
            BattleDetails = MetroTileBattleDetails.CreatePlate(HeaderLoadoutItems.LeastWidth), BattleButton = fight,
            CollectRewardsButton = collect,
            HeaderText = Kit.Note("", Palette.QuietInk), TimeRemainingText = Kit.Text("", FontSizes.Note, Palette.QuietInk, bold: true),
            EnergyTokenIcon = TWResourceIcon.CreateExplained(TokenSize),
            EnergyTokensCountLabel = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true),
            EnergyTokensRegenLabel = Kit.Note("", Palette.QuietInk),
            BattleMods = new StatusEffectList { ModificationParent = new RectTransform() },
            PlayerHeroNameLabel = Kit.Note("", Palette.QuietInk), PlayerHealthBar = ProgressBar.Create("bar_life", isTold: true),
            WinStreakLabel = Kit.Text("", FontSizes.Note, Palette.Ink, bold: true), TotalScoreLabel = Kit.Note("", Palette.QuietInk),
            RewardProgressBar = ProgressBar.Create("bar_brass", isTold: true),
            RewardChestImage = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } },
            RewardChestLevel = Kit.Text("", color: Palette.Ink, bold: true), Offer = CreateOffer(() => menu.ButtonGoToShop()),
            Equipment = equipment,
            LeaderboardButton = (VyrnButton)Kit.Button("[LEADERBOARDS_HEADER]", () => menu.ButtonShowLeaderboards()),
        };
        menu.LeaderboardButton.Object.SetActive(rules.RankedReward != null);
        var side = Kit.Column(Gap, Kit.Spacer(), BuildCard(menu), menu.Offer.Object,
            Kit.EvenRow(Kit.Button("[LIVE_EVENT_RULES]", menu.ButtonShowEventModifiersMenu).Object,
                Kit.Button("[REWARDS]", menu.ButtonShowEventRewards).Object, menu.LeaderboardButton.Object).Tall(ButtonHeight));
        var counter = Kit.Counter();
        var root = Kit.Menu(
            menu, counter, menu.BattleDetails.CharacterPreview!.Object, menu.BattleDetails.Object, equipment.Object, side);
        root.Add(new TableLayout(isNarrow => menu.Arrange(counter, side, isNarrow)));
        return root;
    }

    /// <summary>The rule, the next reward, what is left of the hero, and how often there is to fight.</summary>
    static SceneObject BuildCard(LiveEventMenu menu)
    {
        var title = menu.BattleDetails.MetroTile!;
        var chest = new SceneObject("Chest", new RectTransform()) { menu.RewardChestImage, menu.RewardChestImage.Image! };
        menu.BattleModsArea = new SceneObject("Modifications", menu.BattleMods.ModificationParent!)
        {
            menu.BattleMods, new HorizontalGroup { FillsAcross = false, Spacing = IconGap, ChildAlignment = Anchor.MiddleLeft },
        }.Sized(IconSize, IconSize, flexible: 0);
        menu.EnergyTokensCountLabel.Wraps = false;
        menu.EnergyTokensArea = Kit.Row(12, menu.EnergyTokenIcon.Object, menu.EnergyTokensCountLabel,
            menu.EnergyTokensRegenLabel.Object.Sized(1, flexible: 1));
        LiftedPaper.PutUnder(menu.EnergyTokensArea);
        var card = Kit.Parchment(
            Kit.Column(2, Line(menu.HeaderText, Kit.Hourglass(menu.TimeRemainingText, onParchment: true)), title.TitleText!,
                title.SubTitleText!),
            Kit.Row(20, chest.Sized(ChestSize, ChestSize),
                Kit.Column(8, Line(menu.RewardChestLevel, menu.TotalScoreLabel), menu.RewardProgressBar).Growing(),
                menu.CollectRewardsButton.Object.Sized(CollectWidth, flexible: 0)).Tall(ChestSize),
            Kit.Column(4, Line(menu.PlayerHeroNameLabel, menu.WinStreakLabel), menu.PlayerHealthBar),
            Kit.Row(18, menu.BattleModsArea, menu.EnergyTokensArea.Growing()).Tall(IconSize), menu.BattleButton.Object.Tall(FightHeight));
        card.Add(title);
        card.GetComponent<VerticalGroup>()!.Padding = new Padding(32, 26);
        card.GetComponent<VerticalGroup>()!.Spacing = 18;
        card.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleCenter;
        return card;

        static SceneObject Line(Label start, SceneObject end) => Kit.Row(12, start.Object.Growing(), end).Tall(LineHeight);
    }

    /// <summary>Many have smaller icons: beside them stands how often there is to fight.</summary>
    void MakeRoomForModifiers(int count)
    {
        if (count == 0) return;
        var gaps = (count - 1) * IconGap;
        var size = Math.Min(IconSize, (ModifiersWidth - gaps) / count);
        BattleModsArea.Sized(count * size + gaps, size);
    }

    /// <summary>One thing at a time, with its price on the button. What the marks buy is next door.</summary>
    static ShopItemCellViewMetroDailyReward CreateOffer(Action goToShop)
    {
        var name = Kit.Text("", bold: true);
        var about = Kit.Note("");
        var contents = ResourceList.Create(OfferHeight - 8);
        ShopItemCellViewMetroDailyReward offer = null!;
        var buy = (VyrnButton)Kit.Button("", () => offer.OnPressed());
        var layout = new ShopItemUILayout
        {
            TitleText = name, SubTitleText = about, Ground = "", Button = buy,
            PriceText = buy.Object.GetComponentInChildren<Label>(includeInactive: true),
        };
        offer = new ShopItemCellViewMetroDailyReward { Layout = layout, ResourceList = contents };
        var card = Kit.Panel(
            Kit.Row(12, Kit.Column(2, name, about).Growing(), contents.Object.Sized(88), buy.Object.Sized(140, flexible: 0),
                Kit.IconButton("SA_MenuIcons[tag]", goToShop).Object).Tall(OfferHeight));
        card.GetComponent<VerticalGroup>()!.Padding = new Padding(28, 14);
        card.Add(layout);
        card.Add(offer);
        return offer;
    }

    /// <summary>The enemy stands on the table in its own place, before it its plate, and below what the hero brings along.</summary>
    void Arrange(SceneObject counter, SceneObject side, bool isNarrow)
    {
        var edge = TableLayout.Edge;
        var top = SystemBarLook.GetBottom(isNarrow) + Gap;
        var width = TableLayout.Width;
        var bottom = TableLayout.Height - edge;
        var stage = width - 2 * edge - (isNarrow ? 0 : CardWidth + Gap);
        var plate = Math.Min(stage, HeaderLoadoutItems.Width);
        var plateLeft = edge + (stage - plate) / 2;
        var equipmentTop = bottom - HubTile.WideHeight;
        var sideTop = isNarrow ? equipmentTop - Gap - UprightCard : top;
        var plateTop = (isNarrow ? sideTop : equipmentTop) - Gap - PlateHeight;
        var table = plateTop - TableKit.CounterHeight + 2 * Gap;
        var figure = table + Foot - top;
        counter.LayTable(table);
        BattleDetails.CharacterPreview!.Object.At(edge + (stage - figure) / 2, top, figure, figure);
        BattleDetails.Object.At(plateLeft, plateTop, plate, PlateHeight);
        Equipment.Object.At(plateLeft, equipmentTop, plate, HubTile.WideHeight);
        side.At(isNarrow ? edge : width - edge - CardWidth, sideTop, isNarrow ? stage : CardWidth,
            isNarrow ? UprightCard : bottom - sideTop);
    }
}
