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
        var area = new SceneObject("Map", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, input };
        var nodes = new SceneObject("Nodes", new RectTransform().Stretch());
        Label chapter = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter), part = Kit.Heading(""), next = Kit.Text("", FontSizes.Body, Palette.QuietInk, alignment: Anchor.MiddleCenter);
        var go = (VyrnButton)Kit.CallToAction("[CONTINUE_STORY]", () => menu.OnButtonContinueStory());
        var gear = AnchorGearButton.Create(() => menu.ButtonOpenInventoryGear());
        var cover = new CanvasGroup { BlocksRaycasts = false };
        var fader = new CanvasGroupController { CanvasGroup = cover };
        menu = new StoryMapMenu
        {
            SystemBarMode = SystemBarModeType.Full, MapInputReceiver = input, LoadingFader = fader, GearButton = gear, InitialSelection = go.Rectangle,
            ChapterTitleLabel = chapter, ChapterPartLabel = part, ContinueSubTextLabel = next, ContinueButton = go, NodeParent = nodes.Transform,
            QuestMapNodeUIPrefabAsset = NodeAddress, QuestMapNodeStepUIPrefabAsset = StepAddress,
        };
        var title = Kit.Panel(chapter, part);
        var sheet = Kit.Parchment(next, go);
        var night = new SceneObject("Cover", new RectTransform().Stretch()) { cover, fader, Kit.Stretched(new Image { Color = Palette.Night, RaycastTarget = false }) };
        var root = Kit.Menu(menu, area, nodes, title, sheet, gear, night);
        root.Add(new StoryMapLayout { Title = title, Next = sheet, Gear = gear });
        root.Add(new StoryHandler { ParentMenu = menu });
        return root;
    }
}

/// <summary>The map fills the window; what is told about it stands at its edges.</summary>
sealed class StoryMapLayout : WindowLayout
{
    const float Margin = 40, NarrowMargin = 24, CardWidth = 480, CardHeight = 196, TitleWidth = 620, TitleHeight = 130, GearWidth = 270;

    public required SceneObject Title { get; init; }
    public required SceneObject Next { get; init; }
    public required SceneObject Gear { get; init; }

    protected override void Arrange()
    {
        var margin = IsNarrow ? NarrowMargin : Margin;
        Title.Place(new Vector2(0.5f, 1), 0, -SystemBarLook.GetBottom(IsNarrow) - (IsNarrow ? Margin : NarrowMargin / 2), IsNarrow ? Engine.Screen.Width - 2 * margin : TitleWidth, TitleHeight);
        Next.Place(IsNarrow ? new Vector2(0.5f, 0) : new Vector2(1, 0), IsNarrow ? 0 : -margin, margin, IsNarrow ? Engine.Screen.Width - 2 * margin : CardWidth, CardHeight);
        Gear.GetComponent<HubTile>()!.SetNarrow(false);
        Gear.Place(Vector2.Zero, margin, IsNarrow ? 2 * margin + CardHeight : margin, GearWidth, HubTile.WideHeight);
    }
}
