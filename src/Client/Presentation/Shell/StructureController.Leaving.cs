using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// The one way out of a room that a game is played in.
public sealed partial class StructureController
{
    /// <summary>Leaves a battle or a minigame behind a loading screen, and all that lies over it.</summary>
    /// <param name="picture">Of the place that is left.</param>
    /// <param name="shown">The menu that the player sees then; empty for the one that the game was opened from.</param>
    /// <param name="map">The map or the menu that the game belongs to, and its room, if any.</param>
    public static TaskHandle BeginLeaveGame(string picture, string shown = "", (string Menu, string Room)? map = null)
    {
        var goal = shown == "" ? FindMenuBelowGame() : null;
        var context = "";
        // Whoever has come back to a fight finds below it no table, at which the others wait, and no map.
        if (shown == "" && !goal.Exists())
        {
            if (Inst?.NetClient?.InParty == true) shown = Menu_Party;
            else if (map != null) (shown, context) = map.Value;
        }
        return LoadingScreenUtility.DoWithLoadingScreen(
            LeaveGameAsync(shown, goal, context), Menu_LoadingScreen, new LoadingMenu.InitData(picture));
    }

    /// <inheritdoc cref="BeginLeaveGame"/>
    internal static IEnumerator<Wait> LeaveGameAsync(string shown, VyrnMenu? goal = null, string context = "")
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Primary) is not { } menus) yield break;
        if (Inst == null)
        {
            // The game was opened alone, and nothing lies around it.
            Engine.Current.Host.Quit();
            yield break;
        }
        goal ??= menus.CurrentMenus.Find(IsShown);
        yield return Wait.For(goal.Exists() ? menus.BeginPopToMenu(goal) : BeginReturnToAnchorMenu());
        // The server may have kept the player in the room.
        if (shown is not ("" or AnchorMenu) && Inst?.CurrentRoomController is { IsHome: true } && !menus.CurrentMenus.Exists(IsShown))
            yield return Wait.For(menus.BeginPushChildMenu(shown, roomContext: context));
        yield return Wait.While(() => menus.Transitioning || menus.CurrentMenu?.IsEnterBusy() == true);

        bool IsShown(VyrnMenu menu) => menu.Object.Source?.Name == shown;
    }

    /// <summary>Whatever room the player has been in before the rewards. None for a game that they have come back to.</summary>
    static VyrnMenu? FindMenuBelowGame() => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenus is { } menus
        ? menus.ElementAtOrDefault(menus.FindIndex(menu => menu is IGameController) + 1) : null;
}
