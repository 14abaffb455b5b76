using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Shows what the devices say, and what the game makes of it.</summary>
sealed class DevicesPage : Component
{
    const int LineCount = 12;
    readonly Queue<string> lines = [];
    readonly Label events = Kit.Text("Move, press and turn things.", FontSizes.Note);
    readonly Label summary = Kit.Text("");
    readonly ControllerManagerDebug gamepads = new();
    RectTransform dot = null!, pad = null!;

    public static SceneObject Build()
    {
        var page = new DevicesPage { dot = new RectTransform { SizeDelta = new Vector2(44) }, pad = new RectTransform() };
        page.events.Alignment = Anchor.UpperLeft;
        var status = Kit.Note("Point a gamepad at the button.");
        var button = (VyrnButton)Kit.Button("Lantern");
        button.Clicked = () => status.Text = "It burns.";
        ButtonControllerContextInput.OnCorner(
            button, ControllerIconMapper.ControllerButton.North, () => status.Text = "Made by Greta Below, who signs everything.");
        var halves = Kit.Halves(
            Kit.Panel(Kit.Heading("Actions"), Kit.Divider(), page.events.Object.Growing()),
            Kit.Panel(
                Kit.Heading("Sticks and pointer"), Kit.Divider(), page.summary,
                new SceneObject("Pad", page.pad)
                {
                    new Image { Sprite = Kit.Sprite("SA_CommonComponents[slot]"), Mode = ImageMode.Sliced },
                    new SceneObject("Dot",
                        page.dot) { new Image { Sprite = Kit.Sprite("SA_CommonComponents[knob]"), RaycastTarget = false } },
                }.Sized(height: 320),
                Kit.Row(20, button, status), new SceneObject("Gamepads", new RectTransform()) { page.gamepads }.Growing()));
        halves.Add(page);
        return halves;
    }

    protected override void OnEnabled() => Engine.Mapping.Player1.Happened += Note;
    protected override void OnDisabled() => Engine.Mapping.Player1.Happened -= Note;

    protected override void OnUpdate()
    {
        var player = Engine.Mapping.Player1;
        var stick = new Vector2(player.GetAxis(InputAction.LeftStickX), player.GetAxis(InputAction.LeftStickY));
        var pointer = pad.ToLocal(new Vector3(Engine.Events.Mouse.Position, 0));
        var inside = pad.Rect.Contains(new Vector2(pointer.X, pointer.Y));
        dot.AnchoredPosition = stick != Vector2.Zero ? stick * pad.Size / 2.4f : inside ? new Vector2(pointer.X, pointer.Y) : Vector2.Zero;
        summary.Text = Engine.Mapping.Gamepads.Count == 0
            ? "No gamepad is connected. Mouse and keys do as well." : $"Used last: {Engine.Mapping.LastActive}";
        foreach (var gamepad in Engine.Mapping.Gamepads) gamepads.Log(gamepad);
    }

    void Note(InputActionEvent happened)
    {
        if (happened.Kind is InputEventKind.Axis or InputEventKind.ButtonHeld or InputEventKind.NegativeButtonHeld) return;
        if (happened.Action is InputAction.MouseX or InputAction.MouseY) return;
        lines.Enqueue($"{happened.Action} <color=#cbb995>{happened.Kind}</color>");
        if (lines.Count > LineCount) lines.Dequeue();
        events.Text = string.Join("\n", lines);
    }
}
