using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class LiveEventMenu
{
    const float ColumnWidth = 760, Gap = 24, IconSize = 64, ChestSize = 116, OfferHeight = 108, ButtonHeight = 92, BattleShare = 0.56f;

    [Template(AssetAddressConstants.Menu_LiveEvent_Siege)]
    static SceneObject BuildSiege() => Build(RoomType.EventSiege);

    [Template(AssetAddressConstants.Menu_LiveEvent_Dungeon)]
    static SceneObject BuildDungeon() => Build(RoomType.EventDungeon);

    static SceneObject Build(RoomType room)
    {
        LiveEventMenu menu = null!;
        var (fight, collect) = (TWButton.On(Kit.CallToAction("", () => menu.ButtonStartBattle())),
            (VyrnButton)Kit.Button("[COLLECT]", () => menu.ButtonCollectRewards()));
        var equipment = HeaderLoadoutItems.Create(() => menu);
        menu = new LiveEventMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)room, InitialSelection = fight.Rectangle,
            BattleDetails = MetroTileBattleDetails.Create(ColumnWidth, hasFigure: true), BattleButton = fight,
            CollectRewardsButton = collect,
            HeaderText = Kit.Text("", bold: true), TimeRemainingText = Kit.Text("", FontSizes.Note, Palette.Light, bold: true),
            EnergyTokensCountLabel = Kit.Text("", FontSizes.Heading, bold: true), EnergyTokensRegenLabel = Kit.Note(""),
            BattleMods = new StatusEffectList { ModificationParent = new RectTransform() },
            PlayerHeroNameLabel = Kit.Note("", Palette.Cream), PlayerHealthBar = ProgressBar.Create("bar_life", isTold: true),
            WinStreakLabel = Kit.Text("", FontSizes.Note, Palette.Good, bold: true), TotalScoreLabel = Kit.Note("", Palette.Cream),
            RewardProgressBar = ProgressBar.Create("bar_brass", isTold: true),
            RewardChestImage = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } },
            RewardChestLevel = Kit.Text("", bold: true), Offer = CreateOffer(), Equipment = equipment,
            LeaderboardButton = (VyrnButton)Kit.Button("[LEADERBOARDS_HEADER]", () => menu.ButtonShowLeaderboards()),
        };
        menu.LeaderboardButton.Object.SetActive(room == RoomType.EventDungeon);
        var chapters = menu.BattleDetails.ChapterSelector!;
        foreach (var step in new[] { chapters.ButtonDecrease!, chapters.ButtonIncrease! }) step.Object.SetActive(false);
        var battle = Kit.Column(12, menu.BattleDetails.Object, BuildStrain(menu), fight.Object);
        var rewards = Kit.Column(12, BuildRewards(menu), menu.Offer.Object, Kit.Row(
            12, Kit.Button("[LIVE_EVENT_ENEMIES]", menu.ButtonShowSelectTierMenu).Object.Growing(),
            Kit.Button("[LOOT_HEADER]", menu.ButtonShowEventLootMenu).Object.Growing(),
            Kit.Button("[HOW_TO_PLAY]", menu.ButtonHowToPlay).Object.Growing()).Tall(ButtonHeight));
        foreach (var column in new[] { battle, rewards }) column.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.UpperCenter;
        var root = Kit.Menu(menu, MenuBlocker.Build(), battle, rewards, equipment.Object);
        root.Add(new TableLayout(isNarrow => Arrange(battle, rewards, equipment.Object, isNarrow)));
        return root;
    }

    /// <summary>What the event does to those who fight in it, how the hero has borne it, and how often there is to fight.</summary>
    static SceneObject BuildStrain(LiveEventMenu menu)
    {
        menu.BattleModsArea = new SceneObject("Modifications", menu.BattleMods.ModificationParent!)
        {
            menu.BattleMods, new HorizontalGroup { FillsAcross = false, Spacing = 8, ChildAlignment = Anchor.MiddleLeft },
        }.Sized(2 * IconSize + 8, IconSize);
        menu.EnergyTokensArea = Kit.Row(12, Kit.Icon("SA_MenuIcons[battle]", 40), menu.EnergyTokensCountLabel, menu.EnergyTokensRegenLabel);
        return Kit.Panel(Kit.Row(
            18, menu.BattleModsArea, Kit.Button("[LIVE_EVENT_RULES]", menu.ButtonShowEventModifiersMenu).Object,
            Kit.Column(4, Kit.Row(12, menu.PlayerHeroNameLabel.Object.Growing(), menu.WinStreakLabel), menu.PlayerHealthBar).Growing())
            .Tall(IconSize), menu.EnergyTokensArea.Tall(44));
    }

    static SceneObject BuildRewards(LiveEventMenu menu)
    {
        var chest = new SceneObject("Chest", new RectTransform()) { menu.RewardChestImage, menu.RewardChestImage.Image! };
        return Kit.Panel(
            Kit.Row(12, menu.HeaderText.Object.Growing(), Kit.Hourglass(menu.TimeRemainingText)).Tall(44), Kit.Divider(),
            Kit.Row(20, chest.Sized(ChestSize, ChestSize), Kit.Column(
                8, Kit.Row(12, menu.RewardChestLevel.Object.Growing(), menu.TotalScoreLabel), menu.RewardProgressBar).Growing())
                .Tall(ChestSize),
            Kit.EvenRow(menu.CollectRewardsButton, Kit.Button("[REWARDS]", menu.ButtonShowEventRewards),
                menu.LeaderboardButton).Tall(ButtonHeight));
    }

    /// <summary>One thing at a time, with its price on the button.</summary>
    static ShopItemCellViewMetroDailyReward CreateOffer()
    {
        var (name, about, contents) = (Kit.Text("", bold: true), Kit.Note(""), ResourceList.Create(OfferHeight - 16));
        ShopItemCellViewMetroDailyReward offer = null!;
        var buy = (VyrnButton)Kit.Button("", () => offer.OnPressed());
        var layout = new ShopItemUILayout
        {
            TitleText = name, SubTitleText = about, Ground = "", Button = buy,
            PriceText = buy.Object.GetComponentInChildren<Label>(includeInactive: true),
        };
        offer = new ShopItemCellViewMetroDailyReward { Layout = layout, ResourceList = contents };
        var card = Kit.Panel(
            Kit.Row(16, Kit.Column(2, name, about).Growing(), contents.Object.Sized(96), buy.Object.Sized(170)).Tall(OfferHeight));
        card.Add(layout);
        card.Add(offer);
        return offer;
    }

    static void Arrange(SceneObject battle, SceneObject rewards, SceneObject equipment, bool isNarrow)
    {
        var (edge, top) = (TableLayout.Edge, SystemBarLook.GetBottom(isNarrow) + Gap);
        var width = isNarrow ? TableLayout.Width - 2 * edge : ColumnWidth;
        var left = isNarrow ? edge : (TableLayout.Width - 2 * width - Gap) / 2;
        var room = TableLayout.Height - top - edge - Gap;
        var height = isNarrow ? room * BattleShare : TableLayout.Height - top - HubTile.WideHeight - 2 * Gap;
        battle.At(left, top, width, height);
        rewards.At(
            isNarrow ? left : left + width + Gap, isNarrow ? top + height + Gap : top, width, isNarrow ? room - height : height);
        if (isNarrow) equipment.At(left, top + height - HubTile.WideHeight, width, HubTile.WideHeight);
        else equipment.Place(new Vector2(0.5f, 0), 0, Gap, HeaderLoadoutItems.Width, HubTile.WideHeight);
    }
}
