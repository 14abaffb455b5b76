using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class StoryMapMenu
{
    const string NodeAddress = "StoryMap/PF_QuestMapNode", StepAddress = "StoryMap/PF_QuestMapNodeStep";

    [Template(RoomController.StoryMapMenu)]
    static SceneObject Build()
    {
        StoryMapMenu menu = null!;
        var input = new InputHandlerMap();
        SceneObject nodes = Layer("Nodes"), names = Layer("Names"), panels = Layer("Panels");
        names.Add(new CanvasGroup { BlocksRaycasts = false });
        var area = new SceneObject("Map", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, input, nodes, names };
        Label chapter = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter), part = Kit.Heading(""),
            difficulty = Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.MiddleCenter),
            next = Kit.Text("", FontSizes.Body, Palette.QuietInk, alignment: Anchor.MiddleCenter);
        var go = (VyrnButton)Kit.CallToAction("[CONTINUE_STORY]", () => menu.OnButtonContinueStory());
        var equipment = HeaderLoadoutItems.Create(() => menu);
        var scores = GearScoreRow.Create();
        var progress = ProgressBar.Create("bar_brass", isTold: true);
        var practice = Elsewhere("SA_MenuIcons[battle]", "[SKIRMISHES]", "[STORY_TOO_HARD]", BattlesMenu.BattleModes.Skirmish);
        var hunts = Elsewhere("SA_MenuIcons[dice]", "[HUNT]", "[STORY_TOO_EASY]", BattlesMenu.BattleModes.Hunt);
        var end = Kit.Text("[STORY_COMPLETE_DETAILS]", FontSizes.Body, Palette.QuietInk, alignment: Anchor.MiddleCenter);
        var cover = MapCover.Build();
        menu = new StoryMapMenu
        {
            SystemBarMode = SystemBarModeType.Full, MapInputReceiver = input, LoadingFader = cover, HeaderLoadoutItems = equipment,
            HeroButton = AnchorHeroButton.Create(StoryMapLayout.HeroSize, () => menu.ButtonReturnHome()),
            InitialSelection = go.Rectangle, ChapterTitleLabel = chapter, ChapterPartLabel = part, ContinueSubTextLabel = next,
            ContinueButton = go, NodeParent = nodes.Transform, NameParent = names.Transform, PanelParent = panels.Transform,
            QuestMapNodeUIPrefabAsset = NodeAddress, QuestMapNodeStepUIPrefabAsset = StepAddress,
            Summary = new ActiveHeroCollectableMetroTileButton
            {
                ProgressBar = progress, DifficultySubtitle = difficulty, GearScores = scores, FightButton = go,
                StoryHolder = next.Object, StoryCompleteHolder = end.Object,
                SkirmishButton = practice.Object, HuntsButton = hunts.Object,
                SkirmishButtonMinDifficulty = BattleChallengeDifficulty.VeryHard,
            },
        };
        var here = Kit.NewButton();
        here.Clicked = () => menu.LookAtHero();
        var title = Kit.Pressable("Title", here, "panel", Kit.Column(8, chapter, part, progress).Within(new(0.05f, 0), new(0.95f, 1)));
        scores.Object.Add(Kit.Ornament("pill"));
        scores.Object.GetComponent<HorizontalGroup>()!.Padding = new Padding(16, 0);
        var sheet = Kit.Parchment(difficulty, next.Object.Growing(), end.Object.Growing(), scores, go);
        sheet.Add(menu.Summary);
        var hero = menu.HeroButton.Object;
        // At the map's northern edge a panel reaches up to the title.
        var root = Kit.Menu(menu, area, title, panels, hero, sheet, equipment.Object, practice, hunts, cover.Object);
        root.Add(new StoryMapLayout { Title = title, Hero = hero, Next = sheet, Equipment = equipment.Object, Others = [practice, hunts] });
        root.Add(new StoryHandler { ParentMenu = menu });
        return root;

        static SceneObject Layer(string name) => new(name, new RectTransform().Stretch());

        HubTile Elsewhere(string icon, string name, string about, BattlesMenu.BattleModes mode) =>
            HubTile.Create(icon, name, Kit.Note(about), () => menu.OpenOtherBattles(mode));
    }
}

/// <summary>The map fills the window; what is told about it stands at its edges.</summary>
sealed class StoryMapLayout : WindowLayout
{
    const float Margin = 40, NarrowMargin = 24, CardWidth = 560, CardHeight = 262, TitleWidth = 620, TitleHeight = 168,
        OtherWidth = 400, Gap = 16;

    internal const float HeroSize = 64;

    public required SceneObject Title { get; init; }
    public required SceneObject Hero { get; init; }
    public required SceneObject Next { get; init; }
    public required SceneObject Equipment { get; init; }
    /// <summary>Ways to other battles, of which there is one at most.</summary>
    public required HubTile[] Others { get; init; }

    protected override void Arrange()
    {
        var margin = IsNarrow ? NarrowMargin : Margin;
        Title.Place(new Vector2(0.5f, 1), 0, -SystemBarLook.GetBottom(IsNarrow) - (IsNarrow ? Margin : NarrowMargin / 2),
            IsNarrow ? Engine.Screen.Width - 2 * margin : TitleWidth, TitleHeight);
        Hero.At(margin, SystemBarLook.GetBottom(IsNarrow) + (IsNarrow ? Margin + TitleHeight + Gap : NarrowMargin / 2), HeroSize, HeroSize);
        Next.Place(IsNarrow ? new Vector2(0.5f, 0) : new Vector2(1, 0), IsNarrow ? 0 : -margin, margin,
            IsNarrow ? Engine.Screen.Width - 2 * margin : CardWidth, CardHeight);
        var floor = IsNarrow ? 2 * margin + CardHeight : margin;
        Equipment.Place(Vector2.Zero, margin, floor,
            IsNarrow ? Engine.Screen.Width - 2 * margin : HeaderLoadoutItems.Width, HubTile.WideHeight);
        foreach (var other in Others)
            other.Object.Place(Vector2.Zero, margin, floor + HubTile.WideHeight + Gap, OtherWidth, HubTile.WideHeight);
    }
}
