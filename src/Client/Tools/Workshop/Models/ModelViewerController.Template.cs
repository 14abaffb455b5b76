using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class ModelViewerController
{
    const float BoxWidth = 180, LineHeight = 64, BoardShare = 0.84f, ListHeight = 800;

    /// <summary>There are more characters and places than a window has room for.</summary>
    static readonly Template longList = new("Options", static () => new SceneObject("Options", new RectTransform
    {
        AnchorMin = Vector2.Zero, AnchorMax = new Vector2(1, 0), Pivot = new Vector2(0.5f, 1), SizeDelta = new Vector2(20, ListHeight),
    })
    {
        Kit.Ornament("panel"), ((RectTransform)Kit.Scroll().Transform).Stretch(16, 16, 34, 16).Object,
    });

    [Template("ModelViewer")]
    static SceneObject Build()
    {
        ModelViewerController menu = null!;
        var list = Kit.Scroll();
        var cover = new CanvasGroup();
        menu = new ModelViewerController
        {
            SystemBarMode = SystemBarModeType.None, PreviewList = list, ScrollerGroup = Fade(list.Object, new CanvasGroup()),
            CharacterSelection = Kit.Dropdown([], onChange: index => menu.SetToModelIndex(index)),
            EnvironmentSelection = Kit.Dropdown(
                Enumerable.Range(0, Places.Count).Select(place => LocalizationCodesUtility.GetEnvironmentName(place).Localize()),
                onChange: index => menu.SetEnvironmentIndex(index)),
            ViewSelection = Kit.Dropdown(views, onChange: index => menu.SetViewIndex(index)),
            GroupSelection = Kit.Dropdown(ModelViewerLists.Groups, onChange: index => menu.SetButtonGroupType(index)),
            CameraRotation = Kit.Slider(0.5f, value => menu.SetCameraRotation(value)),
            CameraZoom = Kit.Slider(UsualZoom, value => menu.SetCameraZoom(value)), AutoRotate = Kit.CheckBox("Turning"),
            MirrorToggle = Kit.CheckBox("Mirrored", isMirrored => menu.ToggleMirrored(isMirrored)),
            Blocker = Fade(Kit.Stretched(new Image { Color = Palette.Night }).Object, cover), GemBoardPreview = new RectTransform(),
            Controls = new SidePanel(),
        };
        var panel = Kit.Panel(
            menu.CharacterSelection, Line(menu.EnvironmentSelection, menu.ViewSelection), menu.GroupSelection, list.Object.Growing(),
            Kit.Row(12, Kit.Note("Round"), menu.CameraRotation), Kit.Row(12, Kit.Note("Zoom"), menu.CameraZoom),
            Kit.Row(12, menu.AutoRotate.Object.Sized(width: BoxWidth), menu.MirrorToggle.Object.Sized(width: BoxWidth)));
        menu.CharacterSelection.ListTemplate = menu.EnvironmentSelection.ListTemplate = longList;
        menu.Controls.View = menu.view;
        panel.Add(menu.Controls);
        panel.AddClose(menu);
        return Kit.Menu(
            menu, new SceneObject("GemBoard", menu.GemBoardPreview) { new BoardLayout() },
            new SceneObject("Touch", new RectTransform().Stretch())
            {
                new FigureTouch(() => menu.shown.Figure?.Object.GetComponent<Animator>()), new Wheel(menu),
            }, menu.Blocker.Object, panel);
    }

    static SceneObject Line(params SceneObject[] halves) => new SceneObject("Line", new RectTransform())
    {
        new HorizontalGroup { Spacing = 12 }, halves.Select(half => half.Sized(width: 1, flexible: 1)),
    }.Tall(LineHeight);

    static CanvasGroupController Fade(SceneObject part, CanvasGroup group)
    {
        var fade = new CanvasGroupController { CanvasGroup = group };
        part.Add(group);
        part.Add(fade);
        return fade;
    }

    /// <summary>Zooms.</summary>
    sealed class Wheel(ModelViewerController menu) : Component, IScroll
    {
        const float Share = 0.08f;

        public void OnScroll(PointerData pointer) =>
            menu.SetCameraZoom(Math.Clamp(menu.CameraZoom.Value - pointer.ScrollDelta.Y * Share, 0, 1));
    }

    /// <summary>About where the gems lie in a battle.</summary>
    sealed class BoardLayout : WindowLayout
    {
        protected override void Arrange()
        {
            var screen = new Vector2(Engine.Screen.Width, Engine.Screen.Height);
            var size = BoardShare * MathF.Min(screen.X, screen.Y);
            Rectangle!.Stretch((screen.X - size) / 2, (screen.Y - size) / 2, (screen.X - size) / 2, (screen.Y - size) / 2);
        }
    }

    /// <summary>Beside the model, or below it in an upright window.</summary>
    public sealed class SidePanel : WindowLayout
    {
        const float Width = 460, Margin = 24, ShareBelow = 0.5f;

        bool isLeft;

        public VirtualCamera? View { get; set; }

        /// <summary>What it leaves of the window, 0 to 1 from the lower left.</summary>
        public Rect FreeRoom { get; private set; }

        /// <param name="isLeft">For what stands on the right.</param>
        public void SetSide(bool isLeft)
        {
            this.isLeft = isLeft;
            Arrange();
        }

        protected override void Arrange()
        {
            var screen = new Vector2(Engine.Screen.Width, Engine.Screen.Height);
            var beside = screen.X - Width - Margin;
            if (IsNarrow) Rectangle!.Stretch(Margin, Margin, Margin, screen.Y * ShareBelow);
            else if (isLeft) Rectangle!.Stretch(Margin, Margin, beside, Margin);
            else Rectangle!.Stretch(beside, Margin, Margin, Margin);
            FreeRoom = IsNarrow ? new Rect(0, ShareBelow, 1, 1 - ShareBelow) : new Rect(0, 0, beside / screen.X, 1);
            if (View?.Aim is { } aim) (aim.ScreenX, aim.ScreenY) = IsNarrow ? (0.5f, 0.27f) : (FreeRoom.Center.X, 0.52f);
        }
    }
}
