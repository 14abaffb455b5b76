namespace Ostrevan.Client;

// Menus that leave from anywhere in the stack.
public partial class MenuSystem
{
    /// <param name="waitForTransition">Pops the menu when it is on top after the running change.</param>
    public TaskHandle BeginRemoveMenu(VyrnMenu menu, bool waitForTransition) =>
        Engine.Tasks.Start(RemoveMenuAsync(menu, waitForTransition), under: Object);

    /// <summary>The topmost of its kind.</summary>
    public TaskHandle BeginRemoveMenuOfType<T>() where T : VyrnMenu
    {
        if (Layer == LayerType.Primary) Debug.LogError("BeginRemoveMenuOfType was not intended for the primary menu system layer!");
        if (TryGetMenu<T>(out var menu)) Remove(menu, transition => transition.BeginTransition());
        return default;
    }

    public static TaskHandle BeginRemoveMenuOfType<T>(LayerType layer) where T : VyrnMenu =>
        Get(layer)?.BeginRemoveMenuOfType<T>() ?? default;

    IEnumerator<Wait> RemoveMenuAsync(VyrnMenu menu, bool waitForTransition)
    {
        if (waitForTransition && Transitioning)
        {
            yield return Wait.While(() => Transitioning);
            if (CurrentMenu == menu)
            {
                yield return Wait.For(BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: true));
                yield break;
            }
        }
        Remove(menu, transition => transition.InstantSkip());
    }

    void Remove(VyrnMenu menu, Action<MenuTransition> onUncovered)
    {
        var index = CurrentMenus.IndexOf(menu);
        if (index < 0) return;
        var wasInSight = IsInSight(index);
        TakeOut(menu);
        if (wasInSight && menu.MenuReplaceType == ReplaceType.Replace) ShowMenusFrom(index, onUncovered);
        Release(menu);
    }

    /// <summary>No menu above it hides what lies below.</summary>
    bool IsInSight(int index) => !CurrentMenus.Take(index).Any(above => above.MenuReplaceType == ReplaceType.Replace);
}
