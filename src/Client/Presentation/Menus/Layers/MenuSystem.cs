using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The menus of one layer, as a stack whose top the player uses. One push, pop or removal runs at a time; the
/// others wait for it.</summary>
public partial class MenuSystem : VyrnBehaviour
{
    public enum LayerType
    {
        /// <summary>The room's screens.</summary>
        Primary,
        /// <summary>The hub's own menus.</summary>
        Anchor,
        /// <summary>The system bar.</summary>
        Utility,
        Notification,
        Loading,
        /// <summary>Message dialogs.</summary>
        Overlay,
        Popup,
        Count,
    }

    const double SecondsToNotice = 1;

    static readonly MenuSystem?[] registered = new MenuSystem?[(int)LayerType.Count];
    bool transitionHoldsInput;

    /// <summary>How often in a row the only screen has failed to open.</summary>
    int firstMenuFailures;

    /// <summary>Where the menu below loads; pushing it again meanwhile does nothing.</summary>
    public List<string> LoadingMenuAddresses { get; } = [];

    /// <summary>The top comes first.</summary>
    public List<VyrnMenu> CurrentMenus { get; } = [];

    public LayerType Layer { get; set; }
    /// <summary>When the last menu of this layer has gone, the primary layer's menu chooses the system bar anew.</summary>
    public bool RefreshSystemBarWhenEmpty { get; set; }
    public bool Transitioning { get; private set; }
    /// <summary>How often <see cref="OnInactiveMenu"/> has been raised without its counterpart.</summary>
    public int InputHolds { get; private set; }

    /// <summary>Raised once for each <see cref="OnInactiveMenu"/>, however a change of the stack ends.</summary>
    public event Action? OnActiveMenu;
    public event Action? OnInactiveMenu;

    public Func<SyncInfo?, int, Action<RoomController?>, TaskHandle>? OnRequestRoomChange { get; set; }
    public Func<RoomController?>? OnRequestCurrentRoom { get; set; }
    public Func<int, RoomController?>? OnRequestSecondaryRoom { get; set; }
    public Action<VyrnMenu?, string, object?>? RequestSendControllerEventToSecondaryRoomControllers { get; set; }

    public static IEnumerable<MenuSystem> All => registered.OfType<MenuSystem>();
    public static bool AnyMenuSystemInputBlocked => All.Any(system => system.InputBlocked);

    public bool InputBlocked => Transitioning || LoadingNewMenu;
    public bool LoadingNewMenu => LoadingMenuAddresses.Count > 0;
    public VyrnMenu? CurrentMenu => CurrentMenus.Count > 0 ? CurrentMenus[0] : null;
    public IEnumerable<VyrnMenu> MenusInSight => CurrentMenus.TakeWhile((_, index) => IsInSight(index));

    public static MenuSystem? Get(LayerType layer) => registered[(int)layer];

    public bool HasMenu(VyrnMenu menu) => CurrentMenus.Contains(menu);
    public bool HasMenuOfType<T>() where T : class => TryGetMenu<T>(out _);

    /// <summary>The topmost of its kind.</summary>
    public bool TryGetMenu<T>([NotNullWhen(true)] out T? menu) where T : class =>
        (menu = CurrentMenus.OfType<T>().FirstOrDefault()) != null;

    public T GetMenu<T>() where T : VyrnMenu =>
        TryGetMenu<T>(out var menu) ? menu : throw new KeyNotFoundException($"Failed to find menu {typeof(T).Name}.");

    public VyrnMenu? GetMenuBelow(VyrnMenu menu)
    {
        var index = CurrentMenus.IndexOf(menu);
        return index >= 0 && index + 1 < CurrentMenus.Count ? CurrentMenus[index + 1] : null;
    }

    public TaskHandle BeginWaitWhileCurrentMenuIsType(Type type) => Engine.Tasks.Start(WaitWhileCurrentMenuIsType(type), under: Object);

    public RoomController? GetCurrentRoomController() => OnRequestCurrentRoom?.Invoke();
    public T? GetCurrentRoomController<T>() where T : RoomController => GetCurrentRoomController() as T;

    protected override void OnCreated()
    {
        if (Get(Layer).Exists()) Object.Destroy();
        else registered[(int)Layer] = this;
    }

    protected override void OnDestroyed()
    {
        if (Get(Layer) == this) registered[(int)Layer] = null;
        base.OnDestroyed();
    }

    IEnumerator<Wait> WaitWhileCurrentMenuIsType(Type type)
    {
        yield return Wait.While(() => CurrentMenu?.GetType() == type, mayLast: true);
    }

    void BeginTransition(bool holdsInput = true)
    {
        Transitioning = true;
        transitionHoldsInput = holdsInput;
        if (holdsInput) HoldInput();
    }

    /// <summary>The player may go on before the change is over.</summary>
    void ReleaseInputOfTransition()
    {
        if (!transitionHoldsInput) return;
        transitionHoldsInput = false;
        ReleaseInput();
    }

    void EndTransition()
    {
        ReleaseInputOfTransition();
        Transitioning = false;
    }

    void HoldInput()
    {
        InputHolds++;
        OnInactiveMenu?.Invoke();
    }

    void ReleaseInput()
    {
        InputHolds--;
        OnActiveMenu?.Invoke();
    }

    /// <summary>What follows a press so closely was meant for the menu before, and so is what meets one that comes by itself. Whoever has
    /// moved on means the new one.</summary>
    void ReleaseInputOfNewMenu()
    {
        var meantFrom = Engine.Events.PressedAt + EventSystem.SecondsOfDoubleClick;
        var noticedAt = Engine.Clock.RealTime + SecondsToNotice;
        // They can only move on while the menu hears them.
        Engine.Navigator.IgnorePresses(on: CurrentMenu.IfExists()?.Object, until: meantFrom);
        if (IsTooEarly() && this.Exists()) MecUtility.DoActionWhenFalse(this, IsTooEarly, ReleaseInput);
        else ReleaseInput();

        bool IsTooEarly() => Engine.Clock.RealTime < noticedAt && CurrentMenu is { ComesByItself: true }
            || Engine.Clock.RealTime < meantFrom && !Engine.Navigator.IsInUse && !Engine.VirtualMouse.IsEnabled
                && Vector2.Distance(Engine.Events.Mouse.Position, Engine.Events.Mouse.PressPosition) < EventSystem.SlipOfDoubleClick;
    }

    /// <summary>What one menu does wrong must not keep the player from the others.</summary>
    static void Tell(VyrnMenu menu, Action<VyrnMenu> news)
    {
        try
        {
            news(menu);
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
        }
    }

    static void Release(VyrnMenu menu)
    {
        if (menu.Exists()) ClientAssetManager.ReleaseInstance(menu.Object, menu.MenuRequestor ?? menu);
    }
}
