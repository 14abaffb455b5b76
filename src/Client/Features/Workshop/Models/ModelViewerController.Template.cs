using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class ModelViewerController
{
    const float BoxWidth = 180;

    [Template("ModelViewer")]
    static SceneObject Build()
    {
        ModelViewerController menu = null!;
        menu = new ModelViewerController
        {
            SystemBarMode = SystemBarModeType.None, PreviewList = Kit.Scroll(),
            CharacterSelection = Kit.Dropdown([], onChange: index => menu.SetToModelIndex(index)),
            EnvironmentSelection = Kit.Dropdown(
                Enumerable.Range(0, Places.Count).Select(place => $"[SCN_ENV_{place:0000}]".Localize()),
                onChange: index => menu.SetEnvironmentIndex(index)),
            GroupSelection = Kit.Dropdown(groups, onChange: index => menu.SetButtonGroupType(index)),
            ModelRotation = Kit.Slider(0.5f, value => menu.SetModelRotation(value)),
            CameraZoom = Kit.Slider(UsualZoom, value => menu.SetCameraZoom(value)), AutoRotate = Kit.CheckBox("Turning"),
            MirrorToggle = Kit.CheckBox("Mirrored", isMirrored => menu.shown.SetMirrored(isMirrored)),
        };
        var panel = Kit.Panel(menu.CharacterSelection, menu.EnvironmentSelection, menu.GroupSelection, menu.PreviewList.Object.Growing(),
            Kit.Row(12, Kit.Note("Turn"), menu.ModelRotation), Kit.Row(12, Kit.Note("Zoom"), menu.CameraZoom),
            Kit.Row(12, menu.AutoRotate.Object.Sized(width: BoxWidth), menu.MirrorToggle.Object.Sized(width: BoxWidth)));
        panel.Add(new SidePanel { View = menu.view });
        panel.AddClose(menu);
        return Kit.Menu(menu, new SceneObject("Wheel", new RectTransform().Stretch()) { new Image { Color = Color.Clear } }, panel);
    }

    /// <summary>Beside the model, or below it in an upright window.</summary>
    sealed class SidePanel : WindowLayout
    {
        const float Width = 460, Margin = 24;

        public required VirtualCamera View { get; init; }

        protected override void Arrange()
        {
            var screen = ((RectTransform)Transform.Parent!).Size;
            if (IsNarrow) Rectangle!.Stretch(Margin, Margin, Margin, screen.Y * 0.5f);
            else Rectangle!.Stretch(screen.X - Width - Margin, Margin, Margin, Margin);
            (View.Aim!.ScreenX, View.Aim.ScreenY) = IsNarrow ? (0.5f, 0.27f) : ((screen.X - Width) / 2 / screen.X, 0.52f);
        }
    }
}
