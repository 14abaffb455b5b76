using System.Numerics;
using ControllerButton = Ostrevan.Client.ControllerIconMapper.ControllerButton;

namespace Ostrevan.Client;

/// <summary>Shows a button of the gamepad while one is in use, and else what stands in its place.</summary>
public sealed class ControllerIcon : VyrnBehaviour
{
    Vector3 calloutLabelLocalPosition;

    public ControllerButton IconType { get; set; }
    public required Image ControllerImage { get; init; }
    public SceneObject? TouchButtonBackground { get; init; }

    /// <summary>Tells what the button does.</summary>
    public Transform? CalloutLabel { get; init; }

    /// <summary>It stays as it is, whatever the player takes up.</summary>
    public bool IgnoreChanges { get; set; }

    public static ControllerIcon Create(ControllerButton button, float size = 44)
    {
        var icon = new ControllerIcon { IconType = button, ControllerImage = new Image { RaycastTarget = false } };
        new SceneObject("ControllerIcon", new RectTransform()) { icon, Kit.Stretched(icon.ControllerImage) }.Sized(size, size);
        return icon;
    }

    /// <summary>A shoulder button, on the upper corner of what it goes through.</summary>
    public static ControllerIcon OnCorner(SceneObject place, bool isLeft)
    {
        var icon = Create(isLeft ? ControllerButton.LeftBumper : ControllerButton.RightBumper);
        icon.Object.Placed(isLeft ? Vector2.UnitY : Vector2.One, new Vector2(isLeft ? -12 : 12, 20));
        icon.Object.GetComponent<LayoutElement>()!.IgnoresLayout = true;
        place.Add(icon.Object);
        return icon;
    }

    /// <summary>Tells on a control's lower right corner which button of the gamepad is for it.</summary>
    public static ControllerIcon Mark(SceneObject control, ControllerButton button)
    {
        var icon = Create(button);
        icon.Object.Placed(Vector2.UnitX, new Vector2(10, -10)).Add(new LayoutElement { IgnoresLayout = true, LayoutPriority = 2 });
        control.Add(icon.Object);
        return icon;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (CalloutLabel != null) calloutLabelLocalPosition = CalloutLabel.LocalPosition;
        SetIcon(IconType);
        if (ControllerManager.Inst is { } manager) manager.OnControlSchemeChangedEvent += OnInputMethodChange;
        OnInputMethodChange(ControllerManager.GetCurrentInputType());
    }

    protected override void OnDestroyed()
    {
        if (ControllerManager.Inst is { } manager) manager.OnControlSchemeChangedEvent -= OnInputMethodChange;
        base.OnDestroyed();
    }

    public void SetIcon(ControllerButton icon)
    {
        IconType = icon;
        ControllerIconMapper.SetControllerIcon(ControllerImage, icon);
    }

    public void OnInputMethodChange(InputType type)
    {
        if (IgnoreChanges) return;
        var isGamepad = type == InputType.Controller;
        // It may be of another maker than the last one.
        if (isGamepad) SetIcon(IconType);
        ControllerImage.Object.SetActive(isGamepad);
        TouchButtonBackground?.SetActive(!isGamepad);
        if (TouchButtonBackground != null && CalloutLabel != null)
            CalloutLabel.LocalPosition = isGamepad ? calloutLabelLocalPosition : TouchButtonBackground.Transform.LocalPosition;
    }

    /// <summary>Shows what fits now, and whether it then stays so.</summary>
    public void UpdateControllerIconDisplay(bool ignoreChanges)
    {
        IgnoreChanges = false;
        OnInputMethodChange(ControllerManager.GetCurrentInputType());
        IgnoreChanges = ignoreChanges;
    }

    /// <summary>Hides it for as long as its button does nothing.</summary>
    public void SetVisibility(bool enable)
    {
        if (enable)
        {
            UpdateControllerIconDisplay(ignoreChanges: false);
            return;
        }
        IgnoreChanges = true;
        ControllerImage.Object.SetActive(false);
        TouchButtonBackground?.SetActive(false);
    }
}
