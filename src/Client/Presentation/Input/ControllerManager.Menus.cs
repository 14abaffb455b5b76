using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

// Presses, offered to the menus from the topmost layer down until one takes them.
public sealed partial class ControllerManager
{
    static readonly List<RaycastHit> hits = [];

    public static readonly LayerType[] MenuLayerOrder =
        [LayerType.Overlay, LayerType.Loading, LayerType.Notification, LayerType.Popup, LayerType.Utility,
            LayerType.Anchor, LayerType.Primary];

    /// <summary>Whose menus hear what a button is for, not only that one was pressed.</summary>
    static readonly LayerType[] useOverrideMessage = [LayerType.Overlay, LayerType.Popup, LayerType.Primary, LayerType.Anchor];

    double backMeantFrom;

    /// <summary>Something is about to go by itself. Whoever closes it a moment too late does not mean what lies below.</summary>
    public void IgnoreBack(double seconds) => backMeantFrom = Engine.Clock.RealTime + seconds;

    public void OnMenuControllerInput(InputActionEvent happened)
    {
        if (!Engine.Events.AcceptsMouse || GetMessageFromInputEvent(happened, out var overrideMessage) is not { } message) return;
        if (happened.Action is InputAction.MouseX or InputAction.MouseY or InputAction.LeftStickX or InputAction.LeftStickY) return;
        if (overrideMessage == VyrnMenu.ControllerEvent_Back && IsBackForOthers(happened.Source)) return;
        foreach (var (menu, layer) in GetListeners(ContainsMenuWithBlocker()))
            if (menu.SendMenuControllerEvent(useOverrideMessage.Contains(layer) ? overrideMessage : message, happened))
            {
                if (overrideMessage is VyrnMenu.ControllerEvent_BumperLeft or VyrnMenu.ControllerEvent_BumperRight) FollowPage();
                return;
            }
        OnCustomCurrentSelectableButtonEvent(happened, LastSelectedSelectable);
    }

    bool IsBackForOthers(InputSource source) =>
        Engine.Navigator.WasBackUsed || Engine.Clock.RealTime < backMeantFrom || IsForText(source);

    /// <summary>A right click into what is being written looks for a way to paste, not for the way back.</summary>
    static bool IsForText(InputSource source) => source.Kind == InputSourceKind.MouseButton
        && Engine.Events.Selected?.GetComponent<InputField>() is { IsEditing: true, IsHovered: true };

    /// <returns>The plain message; null for an event that is none.</returns>
    public static string? GetMessageFromInputEvent(InputActionEvent happened, out string overrideMessage)
    {
        var message = happened.Kind switch
        {
            InputEventKind.ButtonDown => VyrnMenu.ControllerEvent_ButtonDown,
            InputEventKind.ButtonUp => VyrnMenu.ControllerEvent_ButtonUp,
            _ => null,
        };
        overrideMessage = happened.Action switch
        {
            _ when happened.Kind != InputEventKind.ButtonDown => message ?? "",
            InputAction.MouseRightButton => VyrnMenu.ControllerEvent_Back,
            InputAction.LeftBumper => VyrnMenu.ControllerEvent_BumperLeft,
            InputAction.RightBumper => VyrnMenu.ControllerEvent_BumperRight,
            InputAction.StartButton => VyrnMenu.ControllerEvent_Start,
            InputAction.SelectButton => VyrnMenu.ControllerEvent_Select,
            _ => VyrnMenu.ControllerEvent_ButtonDown,
        };
        return message;
    }

    /// <summary>The menu whose blocker lies under a gamepad's pointer.</summary>
    public VyrnMenu? ContainsMenuWithBlocker()
    {
        if (CurrentInputType != InputType.Controller) return null;
        Engine.Events.Raycaster.Raycast(PlayerMouse.ScreenPosition, hits);
        var blocker = hits.Where(hit => hit.IsValid && hit.Object!.Name.Contains("Blocker", StringComparison.OrdinalIgnoreCase))
            .Select(hit => hit.Object!.GetComponentInParent<VyrnMenu>()).FirstOrDefault(menu => menu != null);
        hits.Clear();
        return blocker;
    }

    /// <summary>A control under the pointer may have a button of its own.</summary>
    public static bool OnCustomCurrentSelectableButtonEvent(InputActionEvent happened, Selectable? selectable)
    {
        if (happened.Kind != InputEventKind.ButtonDown || !selectable.Exists()) return false;
        if (selectable is not ISelectableInterfaces { Cursor: var cursor }) return false;
        if (cursor.ContextInputs.Find(input =>
            ControllerIconMapper.ConvertToInputAction(input.ControllerButton) == (int)happened.Action) is { } input)
        {
            input.ContextualAction();
            return true;
        }
        if ((int)happened.Action != cursor.ContextualActionId) return false;
        cursor.OnControllerContextualButtonPressed?.Invoke();
        return true;
    }

    /// <summary>From the topmost on. Behind a blocker only the bars and notices hear anything.</summary>
    static IEnumerable<(VyrnMenu Menu, LayerType Layer)> GetListeners(VyrnMenu? blocker)
    {
        var isBlocked = false;
        foreach (var layer in MenuLayerOrder)
        {
            if (IsCovered(layer) || Get(layer) is not { Object.ActiveInHierarchy: true } system) continue;
            foreach (var menu in system.CurrentMenus.ToArray())
            {
                if (isBlocked && useOverrideMessage.Contains(layer)) break;
                if (menu.Exists() && menu.Object.ActiveInHierarchy) yield return (menu, layer);
                isBlocked |= menu == blocker;
            }
        }
    }

    /// <summary>The hub's own menus lie below whatever covers the hub.</summary>
    static bool IsCovered(LayerType layer) => layer == LayerType.Anchor && Get(LayerType.Primary) is { CurrentMenus.Count: > 1 };
}
