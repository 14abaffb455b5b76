namespace Ostrevan.Client;

public partial class VyrnMenu
{
    public virtual void OnCloseButton() => CloseMenu();

    public virtual void CloseMenu()
    {
        if (FindOwner() is not { } owner) return;
        if (owner.CurrentMenu != this || owner.Transitioning)
            // Waiting for a menu that waits to be loaded would never end.
            owner.BeginRemoveMenu(this, waitForTransition: owner.CurrentMenu == this && IsLoaded);
        else
            owner.BeginPopActiveMenu(
                returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: NextMenuChangesRoom(owner), AnchorTabType.Count);
    }

    /// <summary>Back to the next menu marked as primary, or to the last.</summary>
    public virtual void CloseToNextPrimaryMenu()
    {
        if (FindOwner() is not { CurrentMenus: { Count: > 0 } menus } owner) return;
        var target = menus.FindIndex(Math.Min(1, menus.Count - 1), menu => menu.PrimaryMenu);
        owner.BeginPopToMenu(menus[target < 0 ? ^1 : target]);
    }

    /// <summary>Back to the next menu that can bear another hero, or to the home hub.</summary>
    public virtual void CloseToNextHeroSwapSafeMenu()
    {
        if (FindOwner() is not { CurrentMenus: { Count: > 0 } menus } owner) return;
        if (menus.Skip(1).FirstOrDefault(menu => menu.IsHeroSwapSafeMenu()) is { } target) owner.BeginPopToMenu(target);
        else if (owner.Layer == MenuSystem.LayerType.Primary) StructureController.BeginReturnToAnchorMenu(AnchorTabType.Count);
        else owner.BeginPopAllMenus();
    }

    /// <summary>None for a menu that has gone: closing it again closes nothing else.</summary>
    MenuSystem? FindOwner() => this.Exists() ? Owner ??= GetOwnerMenuSystem() : null;

    bool NextMenuChangesRoom(MenuSystem owner)
    {
        if (owner.GetMenuBelow(this) is not { } next) return true;
        var room = next.GetMenuRoomRequest();
        return room != -1 && room != owner.GetCurrentRoomController()?.NetClientRoom?.RoomType;
    }
}
