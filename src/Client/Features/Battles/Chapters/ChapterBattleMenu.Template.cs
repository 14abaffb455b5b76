using System.Numerics;

namespace Ostrevan.Client;

public abstract partial class ChapterBattleMenu
{
    const float CardHeight = 880, LootHeight = 110;

    /// <param name="locked">Why there is nothing to choose yet.</param>
    protected static SceneObject Build(ChapterBattleMenu menu, string locked, Action start, Action loot, Action showRewards)
    {
        var (input, cover) = (new InputHandlerMap(), MapCover.Build());
        (menu.SystemBarMode, menu.MenuRoomRequest, menu.MapInputReceiver, menu.LoadingFader) = (SystemBarModeType.Full,
            (int)RoomType.Quests, input, cover);
        var (details, difficulty, tickets) = (MetroTileBattleDetails.Create(MapCardLayout.Width), MetroTileDifficulty.Create(),
            MetroTile.Create(loot, 0, LootHeight));
        var go = (VyrnButton)Kit.CallToAction("[FIGHT]", start);
        tickets.SetText("[LOOT_WITHOUT_FIGHT]", "");
        tickets.ShowPhotographs();
        tickets.CostGroup!.Placed(new Vector2(1, 0.5f), new Vector2(-14, 0));
        (menu.BattleDetailsTile, menu.DifficultyTile, menu.LootButtonTile, menu.StartBattleButton,
            menu.LootableDifficultyText, menu.InitialSelection) =
            (details, difficulty, tickets, go, tickets.SubTitleText!, go.Rectangle);
        details.ChapterSelector!.OnValueChanged += menu.OnButtonSetChapterIndex;
        details.EnemyShown += menu.ShowEnemy;
        difficulty.DifficultyCycle.OnValueChanged += _ => menu.OnButtonDifficultyChanged();
        menu.Equipment = HeaderLoadoutItems.Create(() => menu);
        var card = Kit.Column(
            12, details, Kit.Panel(difficulty), Kit.Row(12, tickets.Object.Growing(), Kit.Button("[REWARDS]", showRewards)), go);
        menu.UnlockedContent = new SceneObject("Battle", new RectTransform().Stretch()) { card, menu.Equipment.Object };
        menu.LockedContent = Kit.Parchment(Kit.Heading("[LOCKED]", Palette.Ink),
            Kit.Text(locked, color: Palette.Ink, alignment: Anchor.MiddleCenter)).Placed(new Vector2(0.5f));
        menu.LockedContent.Add(new ContentFitter { Height = FitMode.Preferred });
        ((RectTransform)menu.LockedContent.Transform).SizeDelta = new Vector2(MapCardLayout.Width, 0);
        var area = new SceneObject("Map", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, input };
        var root = Kit.Menu(menu, area, menu.UnlockedContent, menu.LockedContent, cover.Object);
        root.Add(new MapCardLayout { Card = card, Hero = menu.Equipment, Height = CardHeight });
        return root;
    }
}
