using System.Numerics;

namespace Tabletop;

/// <summary>Shows the state of a control without colour alone: hovered it lightens and gets a rim, pressed it sinks in,
/// selected by keys or gamepad it wears a frame with corners, switched off it is grey and pale.</summary>
public sealed class ControlLook : Component
{
    const float Sink = 4;
    Selectable? control;
    GroupEffect? effect;
    Vector2 contentPlace;
    bool looksOff;

    public required Image Body { get; init; }
    public Sprite? Normal { get; set; }
    public Sprite? Pressed { get; set; }
    public Graphic? Hover { get; init; }
    public Graphic? Focus { get; init; }
    /// <summary>Whether it stays as it is when it can't be pressed: what the player has already isn't closed.</summary>
    public bool KeepsColors { get; set; }
    /// <summary>Moves down with the press.</summary>
    public RectTransform? Content { get; init; }

    /// <summary>As if switched off, and yet it can be pressed: whoever does may want to hear why.</summary>
    public bool LooksOff
    {
        get => looksOff;
        set
        {
            looksOff = value;
            if (control != null) ShowDisabled();
        }
    }

    /// <summary>Who points with a mouse sees things without a frame, except where they write. A gamepad's pointer jumps, and has to be
    /// found.</summary>
    bool HasFocus(SelectionState state) => state != SelectionState.Disabled
        && (control!.IsSelected && (Engine.Navigator.IsInUse || control is InputField)
            || control.IsHovered && Engine.VirtualMouse.IsEnabled);

    protected internal override void OnCreated()
    {
        if (control != null) return;
        control = GetComponent<Selectable>();
        if (Content != null) contentPlace = Content.AnchoredPosition;
        if (control != null) control.StateChanged += Show;
    }

    void Show(SelectionState state, bool instantly)
    {
        var isPressed = state == SelectionState.Pressed;
        Body.Sprite = isPressed ? Pressed ?? Normal : Normal;
        if (Hover != null) Hover.Enabled = control!.IsHovered && state is not (SelectionState.Disabled or SelectionState.Pressed);
        if (Focus != null) Focus.Enabled = HasFocus(state);
        if (Content != null) Content.AnchoredPosition = contentPlace - new Vector2(0, isPressed ? Sink : 0);
        // A whole group is switched off while it fades or waits: it need not turn grey for that.
        ShowDisabled();
    }

    void ShowDisabled()
    {
        var isOff = looksOff || !control!.Interactable && !KeepsColors;
        if (!isOff && effect == null) return;
        effect ??= Object.GetOrAddComponent<GroupEffect>();
        effect.Grey = isOff ? 0.9f : 0;
        // Grey on grey, nobody would find it.
        if (Focus != null) Focus.Object.GetOrAddComponent<GroupEffect>().KeepsColors = true;
        // What stands behind the control must not shine through its words, and on a picture they have to be read.
        (Content?.Object ?? Object).GetOrAddComponent<GroupEffect>().Fade = !isOff ? 1 : Content != null ? 0.55f : 0.8f;
    }
}
