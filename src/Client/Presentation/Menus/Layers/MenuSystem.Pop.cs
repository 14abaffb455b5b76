namespace Ostrevan.Client;

public partial class MenuSystem
{
    /// <param name="returnToAnchorMenuIfNeeded">On the primary layer the last menu is not popped: the home hub opens.</param>
    /// <param name="canShowLoadingScreen">Whether a change of whole screens may take so long that it is covered.</param>
    public TaskHandle BeginPopActiveMenu(bool returnToAnchorMenuIfNeeded, bool canShowLoadingScreen,
        AnchorTabType initialAnchorTab = AnchorTabType.Count)
    {
        var pop = PopAsync(CurrentMenu, returnToAnchorMenuIfNeeded, initialAnchorTab);
        return canShowLoadingScreen && Layer == LayerType.Primary && CurrentMenu is { MenuReplaceType: ReplaceType.Replace }
            ? LoadingScreenUtility.DoWithLoadingScreen(pop)
            : Engine.Tasks.Start(pop, under: Object);
    }

    public static TaskHandle BeginPopActiveMenu(LayerType layer, bool returnToAnchorMenuIfNeeded, bool showLoadingScreen) =>
        Get(layer)?.BeginPopActiveMenu(returnToAnchorMenuIfNeeded, showLoadingScreen) ?? default;

    /// <summary>A menu that is not on the stack empties it.</summary>
    public TaskHandle BeginPopToMenu(VyrnMenu? menu) => Engine.Tasks.Start(PopToMenuAsync(menu), under: Object);

    /// <summary>For a button that leads back to an open menu: what lies over that may have something to ask or to save first, and the
    /// player may have been led elsewhere by then.</summary>
    public void BringForward(VyrnMenu menu) => SystemUtility.LeaveMenus(CurrentMenus.TakeWhile(other => other != menu), () =>
    {
        if (HasMenu(menu)) BeginPopToMenu(menu);
    });

    public TaskHandle BeginPopToMenuOfType<T>() where T : class
    {
        TryGetMenu<T>(out var menu);
        return BeginPopToMenu(menu as VyrnMenu);
    }

    public TaskHandle BeginPopAllMenus() => Engine.Tasks.Start(PopAllMenusAsync(), under: Object);

    /// <param name="popped">On top when somebody asked for it. It may have gone since, or lie below another one.</param>
    IEnumerator<Wait> PopAsync(VyrnMenu? popped, bool returnToAnchorMenuIfNeeded, AnchorTabType initialAnchorTab)
    {
        yield return Wait.While(() => Transitioning);
        if (popped == null || !HasMenu(popped)) yield break;
        if (popped != CurrentMenu)
        {
            Remove(popped, transition => transition.InstantSkip());
            yield break;
        }
        if (returnToAnchorMenuIfNeeded && Layer == LayerType.Primary && CurrentMenus.Count == 1)
        {
            yield return Wait.For(StructureController.BeginReturnToAnchorMenu(initialAnchorTab));
            yield break;
        }

        // Notices go by themselves, and must not take with them what the player presses just then.
        BeginTransition(holdsInput: Layer != LayerType.Notification);
        try
        {
            var room = new RoomStep { IsThere = true };
            LeaveBehindBelow(popped);
            if (CurrentMenus.Count == 1 && Layer == LayerType.Popup) SendControllerEvent(MenuMessages.RefreshStoreLogo.Name, null, true);
            else if (FindRoomBelow(popped) is { } wanted)
                yield return Wait.For(EnterRoomAsync(wanted.GetMenuRoomRequest(), wanted.RoomContext, room));
            if (room.IsThere) yield return Wait.For(TakeOffTopAsync(popped));
        }
        finally
        {
            EndTransition();
        }
    }

    IEnumerator<Wait> TakeOffTopAsync(VyrnMenu popped)
    {
        // Somebody may have removed it while its room was on the way.
        if (HasMenu(popped)) TakeOut(popped);
        if (CurrentMenu is { } next)
        {
            // A screen that does not fade out would be seen through the next one while that enters.
            if (popped is { MenuReplaceType: ReplaceType.Replace, PopTransition: null }) popped.Object.SetActive(false);
            next.Object.SetActive(true);
            if (popped.MenuReplaceType == ReplaceType.Replace) next.ReplacedEnterTransition?.BeginTransition();
            yield return Wait.For(Enter(next));
            if (next.MenuReplaceType == ReplaceType.PopOver)
            {
                ShowMenusFrom(1, _ => { });
                if (popped.MenuReplaceType == ReplaceType.Replace) ShowPlace();
            }
        }
        if (popped.PopTransition is { } transition) yield return Wait.For(transition.BeginTransition());
        Tell(popped, menu => menu.OnPopComplete());
        Release(popped);

        if (CurrentMenu is { } top) OnRequestControllerEvent(top, VyrnMenu.MenuEvent_OnPopComplete, null);
        else if (Layer != LayerType.Primary && RefreshSystemBarWhenEmpty) Get(LayerType.Primary)?.CurrentMenu?.UpdateSystemBar(null);
    }

    static TaskHandle Enter(VyrnMenu menu)
    {
        var entering = default(TaskHandle);
        Tell(menu, next => entering = next.BeginEnter());
        return entering;
    }

    /// <summary>The first menu below that asks for another room than the popped one.</summary>
    VyrnMenu? FindRoomBelow(VyrnMenu popped) =>
        FindRoomOf(CurrentMenus.Skip(1)) is { } menu && menu.GetMenuRoomRequest() != popped.GetMenuRoomRequest() ? menu : null;

    /// <summary>The first that asks for a room.</summary>
    static VyrnMenu? FindRoomOf(IEnumerable<VyrnMenu> menus) =>
        menus.FirstOrDefault(menu => menu.Exists() && menu.GetMenuRoomRequest() != -1);

    /// <summary>Down to the next menu that hides what lies below.</summary>
    void ShowMenusFrom(int index, Action<MenuTransition> onShown)
    {
        for (; index < CurrentMenus.Count; index++)
        {
            var menu = CurrentMenus[index];
            menu.Object.SetActive(true);
            if (menu.ReplacedEnterTransition is { } transition) onShown(transition);
            if (menu.MenuReplaceType == ReplaceType.Replace) return;
        }
    }

    IEnumerator<Wait> PopToMenuAsync(VyrnMenu? menu)
    {
        var kept = CurrentMenus.SkipWhile(other => other != menu).ToList();
        if (kept.Count == CurrentMenus.Count) yield break;
        yield return Wait.While(() => Transitioning);
        // Also what was on its way when the player chose to go back.
        var left = CurrentMenus.TakeWhile(other => !kept.Contains(other)).ToList();
        if (left.Count == 0) yield break;

        // So that the menu that comes back plays its entrance.
        if (left.Exists(other => other.MenuReplaceType == ReplaceType.Replace)) left[0].MenuReplaceType = ReplaceType.Replace;
        Skip(left[1..]);
        // One of them may have closed the top one, which it had opened.
        yield return Wait.While(() => Transitioning);
        if (CurrentMenu == left[0])
            yield return Wait.For(BeginPopActiveMenu(returnToAnchorMenuIfNeeded: false, canShowLoadingScreen: false));
    }

    IEnumerator<Wait> PopAllMenusAsync()
    {
        yield return Wait.While(() => Transitioning);
        if (CurrentMenus.Count > 1) Skip(CurrentMenus.GetRange(1, CurrentMenus.Count - 1));
        yield return Wait.For(BeginPopActiveMenu(returnToAnchorMenuIfNeeded: false, canShowLoadingScreen: true));
    }

    /// <summary>Menus that leave from under the top, the lowest first. Their hooks may close others of them.</summary>
    void Skip(List<VyrnMenu> menus)
    {
        for (var i = menus.Count - 1; i >= 0; i--)
        {
            if (!CurrentMenus.Remove(menus[i])) continue;
            Tell(menus[i], menu => menu.OnPop());
            Release(menus[i]);
        }
    }

    /// <summary>That of the first menu in sight which stands in one: below the top none enters.</summary>
    void ShowPlace()
    {
        foreach (var menu in CurrentMenus)
            if (menu.ShowPlace() || menu.MenuReplaceType == ReplaceType.Replace) return;
    }

    void TakeOut(VyrnMenu menu)
    {
        Tell(menu, left => left.Deactivate(final: true));
        Tell(menu, left => left.OnExit(willBePoppedOrReplaced: true));
        CurrentMenus.Remove(menu);
        Tell(menu, left => left.OnPop());
    }
}
