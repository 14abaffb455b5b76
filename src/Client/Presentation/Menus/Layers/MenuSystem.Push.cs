namespace Ostrevan.Client;

public partial class MenuSystem
{
    /// <param name="pushMenuDelegate">Gets the menu when it is on the stack, before it loads.</param>
    public TaskHandle BeginPushChildMenu(string menuAddress, VyrnMenu.MenuData? menuData = null,
        Action<VyrnMenu>? pushMenuDelegate = null, string roomContext = "", bool allowMultipleWhileLoading = false) =>
        Engine.Tasks.Start(
            PushChildMenuAsync(menuAddress, menuData, pushMenuDelegate, roomContext, allowMultipleWhileLoading), under: Object);

    public static TaskHandle BeginPushChildMenu(LayerType layer, string menuAddress, VyrnMenu.MenuData? menuData = null,
        Action<VyrnMenu>? pushMenuDelegate = null, string roomContext = "") =>
        Get(layer)?.BeginPushChildMenu(menuAddress, menuData, pushMenuDelegate, roomContext) ?? default;

    /// <summary>Pushes a menu that exists already.</summary>
    public TaskHandle BeginPushChildMenu(VyrnMenu menuInstance, IAssetRequestor menuRequestor, VyrnMenu.MenuData? menuData = null,
        Action<VyrnMenu>? pushMenuDelegate = null, string roomContext = "") =>
        Engine.Tasks.Start(
            PushChildMenuAsync(menuInstance, menuRequestor, menuData, pushMenuDelegate, roomContext, GetCurrentRoomController()),
            under: Object);

    IEnumerator<Wait> PushChildMenuAsync(string menuAddress, VyrnMenu.MenuData? menuData, Action<VyrnMenu>? pushMenuDelegate,
        string roomContext, bool allowMultipleWhileLoading)
    {
        if (!allowMultipleWhileLoading && LoadingMenuAddresses.Contains(menuAddress)) yield break;
        LoadingMenuAddresses.Add(menuAddress);
        var begunIn = GetCurrentRoomController();
        var instance = (SceneObject?)null;
        var hasLoaded = false;
        ClientAssetManager.Inst.BeginInstantiatePrefab(menuAddress, loaded =>
        {
            loaded?.SetActive(false);
            instance = loaded;
            hasLoaded = true;
        }, this, CachedRectTransform);
        HoldInput();
        try
        {
            yield return Wait.Until(() => hasLoaded);
            LoadingMenuAddresses.Remove(menuAddress);
            if (instance?.GetComponent<VyrnMenu>() is not { } menu)
            {
                ReplaceFirstMenu();
                throw new InvalidOperationException(
                    (instance == null ? "Could not find a menu prefab for address" : "No VyrnMenu component on menu at address")
                    + $" \"{menuAddress}\"");
            }
            yield return Wait.For(PushChildMenuAsync(menu, this, menuData, pushMenuDelegate, roomContext, begunIn));
        }
        finally
        {
            ReleaseInputOfNewMenu();
        }
    }

    IEnumerator<Wait> PushChildMenuAsync(VyrnMenu menu, IAssetRequestor menuRequestor, VyrnMenu.MenuData? menuData,
        Action<VyrnMenu>? pushMenuDelegate, string roomContext, RoomController? begunIn)
    {
        if (!menu.Exists()) throw new ArgumentException($"No menu prefab or instance was passed in! ({Object.Name})");
        menu.Object.SetActive(false);
        yield return Wait.While(() => Transitioning);
        BeginTransition();
        try
        {
            menu.SetMenuAssetRequestor(menuRequestor);
            menu.RoomContext = roomContext;
            var change = new RoomStep();
            var missing = FindMissingPrivilege(menu);
            var isLeftBehind = IsLeftBehind(menu, begunIn);
            if (missing is { } privilege) yield return Wait.For(ShowPrivilegeError(privilege));
            else if (!isLeftBehind) yield return Wait.For(EnterRoomAsync(menu.GetMenuRoomRequest(), roomContext, change));
            if (change.IsThere) yield return Wait.For(PutOnTopAsync(menu, menuData, pushMenuDelegate));
            else
            {
                var reason = missing != null ? $"the account lacks the privilege {missing}"
                    : isLeftBehind ? "the player has left the room in which it was asked for"
                    : change.IsLedElsewhere ? "the player was led elsewhere" : $"room {menu.GetMenuRoomRequest()} cannot be entered";
                Debug.Log($"{menu.Object.Name} does not open: {reason}.");
                Release(menu);
                if (!change.IsLedElsewhere) ReplaceFirstMenu();
            }
        }
        finally
        {
            EndTransition();
        }
    }

    /// <summary>What a game opens over itself goes with it, and what was to lie over a screen goes with that one's room.</summary>
    bool IsLeftBehind(VyrnMenu menu, RoomController? begunIn) => begunIn is not null && !begunIn.Exists() && Layer switch
    {
        LayerType.Primary => begunIn.RoomType is (int)RoomType.Instance or (int)RoomType.MinigameInstance,
        LayerType.Popup => IsAtHomeElsewhere(menu),
        _ => false,
    };

    /// <summary>Nobody is left before an empty table because the only screen has not come.</summary>
    void ReplaceFirstMenu()
    {
        if (Layer == LayerType.Primary && CurrentMenu == null && !LoadingNewMenu)
            StructureController.ReplaceFirstMenu(isAgain: firstMenuFailures++ > 0);
    }

    IEnumerator<Wait> PutOnTopAsync(VyrnMenu menu, VyrnMenu.MenuData? menuData, Action<VyrnMenu>? pushMenuDelegate)
    {
        Bind(menu);
        CoverCurrentMenu(menu);
        CurrentMenus.Insert(0, menu);
        menu.SetMenuOwner(this);
        var isShown = false;
        yield return Wait.For(Engine.Tasks.Start(ShowAsync(), under: menu.Object));
        var isBroken = !isShown && CurrentMenus.Remove(menu);
        if (isBroken) Release(menu);
        firstMenuFailures = isBroken ? firstMenuFailures : 0;

        if (!HasMenu(menu))
        {
            yield return Wait.For(ReturnToCurrentMenuAsync(isBroken));
            OnRequestControllerEvent(null, VyrnMenu.MenuEvent_OnPushComplete, null);
        }
        else if (menu.MenuReplaceType == ReplaceType.Replace) HideMenusBelow();

        IEnumerator<Wait> ShowAsync()
        {
            pushMenuDelegate?.Invoke(menu);
            yield return Wait.For(ShowMenuAfterLoadAsync(menu, menuData));
            isShown = true;
        }
    }

    /// <summary>For a menu that has closed itself while it was loading, or has failed. What lay under it may have been left hidden for its
    /// sake.</summary>
    IEnumerator<Wait> ReturnToCurrentMenuAsync(bool hasFailed)
    {
        if (CurrentMenu is { } menu)
        {
            ShowMenusFrom(0, transition => transition.InstantSkip());
            // The other one may have led into a room of its own.
            if (FindRoomOf(CurrentMenus) is { } home)
                yield return Wait.For(EnterRoomAsync(home.GetMenuRoomRequest(), home.RoomContext, new RoomStep()));
            yield return Wait.For(Enter(menu));
            menu.Activate(initial: true);
        }
        else if (hasFailed) ReplaceFirstMenu();
        else if (Layer == LayerType.Primary) StructureController.BeginReturnToAnchorMenu(AnchorTabType.Count);
    }

    /// <summary>Only a menu that is still on the stack reports that its push is complete: it may close itself at any step.
    /// </summary>
    protected virtual IEnumerator<Wait> ShowMenuAfterLoadAsync(VyrnMenu menu, VyrnMenu.MenuData? menuData)
    {
        if (!HasMenu(menu)) yield break;
        yield return Wait.For(menu.BeginLoad(this, menuData));
        if (!HasMenu(menu)) yield break;
        menu.PushTransition?.InstantReset();
        menu.OnPush();
        menu.PushTransition?.InstantReset();
        menu.Object.SetActive(true);
        var entering = menu.BeginEnter();
        // Until its place has come, one would see two screens at once.
        if (menu is { MenuReplaceType: ReplaceType.Replace, PushTransition: null } && CurrentMenu == menu)
            Tell(menu, _ => HideMenusBelow());
        yield return Wait.For(entering);
        if (menu.PushTransition is { } transition) yield return Wait.For(transition.BeginTransition());
        if (HasMenu(menu)) OnRequestControllerEvent(menu, VyrnMenu.MenuEvent_OnPushComplete, null);
    }

    void Bind(VyrnMenu menu)
    {
        menu.OnMenuControllerRequest -= OnRequestControllerEvent;
        menu.OnMenuControllerRequest += OnRequestControllerEvent;
        menu.OnBroadcastMessageRequest -= OnBroadcastControllerEvent;
        menu.OnBroadcastMessageRequest += OnBroadcastControllerEvent;
    }

    void CoverCurrentMenu(VyrnMenu next)
    {
        if (CurrentMenu is not { } covered) return;
        var isReplaced = next.MenuReplaceType == ReplaceType.Replace;
        Tell(covered, menu => menu.OnExit(isReplaced));
        if (isReplaced) covered.ReplacedExitTransition?.BeginTransition();
    }

    /// <summary>Down to the next menu that hides others itself. The one right below may hide itself with its transition.
    /// </summary>
    void HideMenusBelow()
    {
        for (var i = 1; i < CurrentMenus.Count; i++)
        {
            var menu = CurrentMenus[i];
            if (!menu.Exists())
                throw new InvalidOperationException($"Null menu in the MenuController's menu stack at index {i}?? ({Object.Name})");
            if (i > 1 || menu.ReplacedExitTransition == null) menu.Object.SetActive(false);
            if (menu.MenuReplaceType == ReplaceType.Replace) return;
        }
    }
}
