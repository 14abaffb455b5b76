using System.Numerics;

namespace Ostrevan.Client;

public abstract partial class ChapterBattleMenu
{
    const float CardWidth = 620, LootHeight = 110;

    /// <param name="locked">Why there is nothing to choose yet.</param>
    protected static SceneObject Build(ChapterBattleMenu menu, string locked, Action start, Action loot, Action showRewards)
    {
        var (input, cover) = (new InputHandlerMap(), new CanvasGroup { BlocksRaycasts = false });
        var fader = new CanvasGroupController { CanvasGroup = cover };
        (menu.SystemBarMode, menu.MenuRoomRequest, menu.MapInputReceiver, menu.LoadingFader) = (SystemBarModeType.Full, (int)RoomType.Quests, input, fader);
        var (details, difficulty, tickets) = (MetroTileBattleDetails.Create(CardWidth), MetroTileDifficulty.Create(), MetroTile.Create(loot, 0, LootHeight));
        var go = (VyrnButton)Kit.CallToAction("[FIGHT]", start);
        tickets.SetText("[LOOT_HEADER]", "");
        tickets.CostGroup!.Placed(new Vector2(1, 0.5f), new Vector2(-14, 0));
        (menu.BattleDetailsTile, menu.DifficultyTile, menu.LootButtonTile, menu.StartBattleButton, menu.LootableDifficultyText, menu.InitialSelection) =
            (details, difficulty, tickets, go, tickets.SubTitleText!, go.Rectangle);
        details.ChapterSelector!.OnValueChanged += menu.OnButtonSetChapterIndex;
        details.EnemyShown += menu.ShowEnemy;
        difficulty.DifficultyCycle.OnValueChanged += _ => menu.OnButtonDifficultyChanged();
        var gear = AnchorGearButton.Create(() => menu.ButtonOpenInventoryGear());
        menu.GearButton = gear;
        var card = Kit.Column(12, details, Kit.Panel(difficulty), Kit.Row(12, tickets.Object.Growing(), Kit.Button("[REWARDS]", showRewards)), go);
        menu.UnlockedContent = new SceneObject("Battle", new RectTransform().Stretch()) { card, gear };
        menu.LockedContent = Kit.Parchment(Kit.Heading("[LOCKED]", Palette.Ink), Kit.Text(locked, color: Palette.Ink, alignment: Anchor.MiddleCenter)).Placed(new Vector2(0.5f));
        menu.LockedContent.Add(new ContentFitter { Height = FitMode.Preferred });
        ((RectTransform)menu.LockedContent.Transform).SizeDelta = new Vector2(CardWidth, 0);
        var area = new SceneObject("Map", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, input };
        var night = new SceneObject("Cover", new RectTransform().Stretch()) { cover, fader, Kit.Stretched(new Image { Color = Palette.Night, RaycastTarget = false }) };
        var root = Kit.Menu(menu, area, menu.UnlockedContent, menu.LockedContent, night);
        root.Add(new CardLayout { Card = card, Gear = gear });
        return root;
    }

    /// <summary>The card stands beside the map, or below it in an upright window.</summary>
    sealed class CardLayout : WindowLayout
    {
        const float Margin = 40, NarrowMargin = 24, Height = 880, GearWidth = 270;

        public required SceneObject Card { get; init; }
        public required SceneObject Gear { get; init; }

        protected override void Arrange()
        {
            var margin = IsNarrow ? NarrowMargin : Margin;
            Card.Place(IsNarrow ? new Vector2(0.5f, 0) : new Vector2(1, 0), IsNarrow ? 0 : -margin, margin, IsNarrow ? Engine.Screen.Width - 2 * margin : CardWidth, Height);
            Gear.GetComponent<HubTile>()!.SetNarrow(false);
            Gear.Place(Vector2.Zero, margin, IsNarrow ? 2 * margin + Height : margin, GearWidth, HubTile.WideHeight);
        }
    }
}
