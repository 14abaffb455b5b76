using System.Numerics;

namespace Ostrevan.Client;

public abstract partial class ChapterBattleMenu
{
    const float CardWidth = 660, CardHeight = 380, FightHeight = 84, LootHeight = 110, PlateHeight = 148, StepSize = 64, Gap = 16;

    /// <param name="start">Of the battle that is shown.</param>
    protected static SceneObject Build(ChapterBattleMenu menu, Action start, Action loot, Action showRewards)
    {
        var input = new InputHandlerMap();
        var cover = MapCover.Build();
        menu.SystemBarMode = SystemBarModeType.Full;
        menu.MenuRoomRequest = (int)RoomType.Quests;
        menu.MapInputReceiver = input;
        menu.LoadingFader = cover;
        var details = MetroTileBattleDetails.CreatePlate(HeaderLoadoutItems.LeastWidth);
        var difficulty = MetroTileDifficulty.Create();
        var tickets = MetroTile.Create(loot, 0, LootHeight);
        var go = (VyrnButton)Kit.CallToAction("[FIGHT]", start);
        tickets.SetText("[LOOT_WITHOUT_FIGHT]", "");
        tickets.ShowPhotographs();
        tickets.CostGroup!.Placed(new Vector2(1, 0.5f), new Vector2(-14, 0));
        tickets.TitleText!.Object.Parent!.Within(new(0.05f, 0.06f), new(0.74f, 0.94f));
        difficulty.DifficultyNameLabel.Color = Palette.Ink;
        menu.BattleDetailsTile = details;
        menu.DifficultyTile = difficulty;
        menu.LootButtonTile = tickets;
        menu.StartBattleButton = go;
        menu.LootableDifficultyText = tickets.SubTitleText!;
        menu.InitialSelection = go.Rectangle;
        var chapters = BuildChapters(details);
        details.ChapterSelector!.OnValueChanged += menu.OnButtonSetChapterIndex;
        difficulty.DifficultyCycle.OnValueChanged += _ => menu.OnButtonDifficultyChanged();
        menu.Equipment = HeaderLoadoutItems.Create(() => menu);
        var card = menu.card = Kit.Parchment(chapters.Growing(), difficulty.Object, go.Object.Tall(FightHeight));
        card.GetComponent<VerticalGroup>()!.Padding = new Padding(28, 22);
        var side = Kit.Column(Gap, card.Growing(), Kit.Row(12, tickets.Object.Growing(), Kit.Button("[REWARDS]", showRewards)));
        menu.UnlockedContent = new SceneObject("Battle", new RectTransform().Stretch())
        {
            details.CharacterPreview!.Object, details.Object, side, menu.Equipment.Object,
        };
        menu.LockedText = Kit.Text("", color: Palette.Ink, alignment: Anchor.MiddleCenter);
        menu.LockedContent = Kit.Parchment(Kit.Heading("[LOCKED]", Palette.Ink), menu.LockedText).Placed(new Vector2(0.5f));
        menu.LockedContent.Add(new ContentFitter { Height = FitMode.Preferred });
        ((RectTransform)menu.LockedContent.Transform).SizeDelta = new Vector2(CardWidth, 0);
        var area = new SceneObject("Map", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, input };
        var root = Kit.Menu(menu, area, menu.UnlockedContent, menu.LockedContent, cover.Object);
        root.Add(new TableLayout(isNarrow => menu.Arrange(side, isNarrow)));
        return root;
    }

    /// <summary>The name of the chapter, between the steps to its neighbours.</summary>
    static SceneObject BuildChapters(MetroTileBattleDetails details)
    {
        var steps = new CycleValueInt { CanWrapValue = false };
        var name = details.MetroTile!;
        steps.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", steps.DecrementValue, StepSize);
        steps.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", steps.IncrementValue, StepSize);
        details.ChapterSelector = steps;
        foreach (var line in new[] { name.TitleText!, name.SubTitleText! }) line.Alignment = Anchor.MiddleCenter;
        var row = Kit.Row(12, steps.ButtonDecrease, Kit.Column(2, name.SubTitleText!, name.TitleText!).Growing(), steps.ButtonIncrease);
        row.Add(steps);
        row.Add(name);
        return row;
    }

    /// <summary>Who waits there stands before the map, with a plate, and above what the hero brings along.</summary>
    void Arrange(SceneObject side, bool isNarrow)
    {
        var edge = TableLayout.Edge;
        var top = SystemBarLook.GetBottom(isNarrow) + Gap;
        var width = TableLayout.Width;
        var bottom = TableLayout.Height - edge;
        var sideHeight = CardHeight + Gap + LootHeight;
        var stage = width - 2 * edge - (isNarrow ? 0 : CardWidth + Gap);
        var plate = Math.Min(stage, HeaderLoadoutItems.Width);
        var left = edge + (stage - plate) / 2;
        var equipmentTop = bottom - HubTile.WideHeight;
        var sideTop = (isNarrow ? equipmentTop - Gap : bottom) - sideHeight;
        var plateTop = (isNarrow ? sideTop : equipmentTop) - Gap - PlateHeight;
        var figure = plateTop - top;
        BattleDetailsTile.CharacterPreview!.Object.At(edge + (stage - figure) / 2, top, figure, figure);
        BattleDetailsTile.Object.At(left, plateTop, plate, PlateHeight);
        Equipment.Object.At(left, equipmentTop, plate, HubTile.WideHeight);
        side.At(isNarrow ? edge : width - edge - CardWidth, sideTop, isNarrow ? stage : CardWidth, sideHeight);
        LookAtPlace();
    }
}
