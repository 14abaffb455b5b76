using System.Numerics;
using static Ostrevan.Client.TransformExtensions;

namespace Ostrevan.Client;

// The pointer of those who play with a gamepad.
public sealed partial class ControllerManager
{
    const float SecondsToTurnPage = 0.2f;

    /// <summary>Or a finger, since the gamepad was taken up last.</summary>
    bool wasMouseUsed;

    public VirtualMousePointer? CurrentMousePointer { get; private set; }

    /// <summary>The gamepad has come into use, and its pointer is about to find a place by itself.</summary>
    internal bool IsPointerLost { get; private set; }

    /// <summary>Some would rather steer it alone, also in a new menu.</summary>
    static bool LeadsPointer => UserPreferences.Settings.ControllerOverrideCursorPositionsEnabled;

    /// <param name="checkSelectableHighlight">What lies there now may still move.</param>
    /// <param name="instantaneous">Without a glide.</param>
    public void SetVirtualMousePointerToPosition(Vector2 position, bool checkSelectableHighlight = false, bool instantaneous = false)
    {
        if (!instantaneous) CurrentMousePointer.IfExists()?.SlowDownLerpSpeed();
        PlayerMouse.ScreenPosition = position;
        if (checkSelectableHighlight) MecUtility.DoActionAfterDelay(this, 0, () => RequestCheckIfAnyObjectsAreHighlighted());
    }

    public void SetVirtualMousePointerToRectTransform(
        RectTransform? rectangle, RectEdge edge = RectEdge.CenterMiddle, bool checkSelectableHighlight = false, bool instantaneous = false)
    {
        if (rectangle.Exists())
            SetVirtualMousePointerToPosition(rectangle.GetWorldPositionFromRectTransform(edge), checkSelectableHighlight, instantaneous);
    }

    /// <summary>To where a menu thinks that the player goes on.</summary>
    public void LeadPointerTo(RectTransform? rectangle, bool checkSelectableHighlight = false)
    {
        if (LeadsPointer) SetVirtualMousePointerToRectTransform(rectangle, RectEdge.CenterMiddle, checkSelectableHighlight);
    }

    /// <summary>To where the control wants it.</summary>
    internal void SetVirtualMousePointerToSelectable(Selectable control) => SetVirtualMousePointerToRectTransform(
        (control as ISelectableInterfaces)?.Cursor.OverrideDPadSnapRectTransform.IfExists() ?? control.Rectangle);

    /// <summary>Whether anything can be pressed now.</summary>
    public void EnableVirtualPointerVisibility(bool enabled) =>
        CurrentMousePointer.IfExists()?.Image.OnVirtualPointerVisibilityEnabled(enabled);

    void InitVirtualPointer()
    {
        var pointer = VirtualMousePointer.Build(this).Awaken();
        pointer.Transform.SetParent(Transform);
        CurrentMousePointer = pointer.GetComponentInChildren<VirtualMousePointer>();
    }

    /// <summary>Gamepad and keys go on where the other has left.</summary>
    void TakeOver(InputType type)
    {
        PlayerMouse.IsEnabled = type == InputType.Controller;
        if (!PlayerMouse.IsEnabled)
        {
            LastSelectedSelectable.IfExists()?.Select();
            return;
        }
        // The press that brings the pointer back only shows it. At the title there is nothing to lose.
        if (wasMouseUsed && focus.TopMenu is not EngagementMenu) PlayerMouse.IgnorePress();
        wasMouseUsed = false;
        if (Engine.Navigator is { IsInUse: true, Current: { } selected }) SetVirtualMousePointerToSelectable(selected);
        else if (FindHighlighted() == null)
        {
            IsPointerLost = true;
            if (Engine.Events.AcceptsMouse) PointAtStart();
        }
    }

    void NoteMouse(DeviceEvent deviceEvent) => wasMouseUsed |= deviceEvent.Kind <= DeviceEventKind.Scroll;

    /// <summary>What the pointer lay on may have gone, or be the tab of a page that the shoulder buttons have left.</summary>
    void FollowPage() => MecUtility.DoActionAfterDelay(this, SecondsToTurnPage, () =>
    {
        if (!LeadsPointer || !PlayerMouse.IsEnabled) return;
        if (!Engine.Events.AcceptsMouse)
        {
            // The page is still on its way.
            IsPointerLost = true;
            return;
        }
        var next = FindHighlighted() ?? focus.FindStart();
        // Some screens let nothing be pressed while they change.
        if ((next as Toggle)?.Group?.Current is { } open && open != next && focus.TopMenu is { } menu) LeadTo(menu, () => open);
        else if (next != null && next != FindHighlighted()) SetVirtualMousePointerToSelectable(next);
    });

    void FindLostPointer()
    {
        if (!IsPointerLost || !Engine.Events.AcceptsMouse) return;
        IsPointerLost = false;
        if (FindHighlighted() == null) PointAtStart();
    }

    void PointAtStart()
    {
        if (focus.FindStart() is not { } start)
        {
            if (focus.TopMenu is { } menu && menu.InitialSelection.IfExists()?.Object.GetComponentInChildren<Selectable>() is { } next)
                LeadTo(menu, () => next);
            return;
        }
        focus.NotePlace(start);
        Navigator.BringIntoView(start);
        SetVirtualMousePointerToSelectable(start);
    }
}
