using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// The one way out of a room that a game is played in.
public sealed partial class StructureController
{
    /// <summary>Leaves a battle or a minigame behind a loading screen, and all that lies over it.</summary>
    /// <param name="picture">Of the place that is left.</param>
    /// <param name="shown">The menu that the player sees then; empty for the one that the game was opened from.</param>
    public static TaskHandle BeginLeaveGame(string picture, string shown = "")
    {
        var goal = shown == "" ? FindMenuBelowGame() : null;
        // Whoever has come back to a fight finds no table below it, at which the others wait.
        if (shown == "" && !goal.Exists() && Inst?.NetClient?.InParty == true) shown = Menu_Party;
        return LoadingScreenUtility.DoWithLoadingScreen(
            LeaveGameAsync(shown, goal), Menu_LoadingScreen, new LoadingMenu.InitData(picture));
    }

    /// <inheritdoc cref="BeginLeaveGame"/>
    internal static IEnumerator<Wait> LeaveGameAsync(string shown, VyrnMenu? goal = null)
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
            yield return Wait.For(menus.BeginPushChildMenu(shown));
        yield return Wait.While(() => menus.Transitioning || menus.CurrentMenu?.IsEnterBusy() == true);

        bool IsShown(VyrnMenu menu) => menu.Object.Source?.Name == shown;
    }

    /// <summary>Whatever room the player has been in before the rewards. None for a game that they have come back to.</summary>
    static VyrnMenu? FindMenuBelowGame() => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenus is { } menus
        ? menus.ElementAtOrDefault(menus.FindIndex(menu => menu is IGameController) + 1) : null;
}
