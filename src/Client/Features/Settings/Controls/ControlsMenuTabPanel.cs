using System.Numerics;
using static Ostrevan.Client.ControllerManager;
using ControllerButton = Ostrevan.Client.ControllerIconMapper.ControllerButton;

namespace Ostrevan.Client;

/// <summary>A list of buttons, and what each of them does.</summary>
public sealed class ControlsMenuTabPanel(ControlsMenu.TabType tab) : VyrnTabPanel
{
    const float IconSize = 64;
    static readonly Vector2 rowSize = new(760, 80);

    readonly List<(ControllerIcon Icon, ControllerButton Button)> buttons = [];

    public override int TabIndex => (int)tab;

    /// <param name="controls">Buttons in the usual scheme, with the keys of what they do.</param>
    public static VyrnTabPanel Create(ControlsMenu.TabType tab, params (ControllerButton Button, string Use)[] controls)
    {
        var panel = new ControlsMenuTabPanel(tab);
        return Kit.Page(panel, new SceneObject("Controls", new RectTransform())
        {
            new GridGroup { CellSize = rowSize, Spacing = new Vector2(16, 8), ChildAlignment = Anchor.UpperCenter },
            controls.Select(control => panel.CreateRow(control.Button, control.Use)),
        }.Growing());
    }

    public void Show(ControllerControlSchemes scheme)
    {
        foreach (var (icon, button) in buttons) icon.SetIcon(scheme == ControllerControlSchemes.SwapLStickDPad ? Swap(button) : button);
    }

    SceneObject CreateRow(ControllerButton button, string use)
    {
        // It explains a gamepad also to those who have put it down.
        var icon = ControllerIcon.Create(button, IconSize);
        icon.IgnoreChanges = true;
        buttons.Add((icon, button));
        return new SceneObject("Control", new RectTransform())
        {
            Kit.Ornament("row"),
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(20, 8), Spacing = 24, ChildAlignment = Anchor.MiddleLeft },
            icon, Kit.Text(use).Object.Growing(),
        };
    }

    static ControllerButton Swap(ControllerButton button) => button switch
    {
        ControllerButton.LeftStick => ControllerButton.DPad, ControllerButton.DPad => ControllerButton.LeftStick, _ => button,
    };
}
