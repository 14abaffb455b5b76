using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>Leads from any room into a battle.</summary>
public static class BattleStart
{
    /// <inheritdoc cref="StartBattleAsync"/>
    public static void Begin(
        RoomController room, Func<SyncInfo> request, Action<MenuSystem> closeMenus, BattleLoadingMenu.InitData loading) =>
        LoadingScreenUtility.DoWithLoadingScreen(StartBattleAsync(room, request, closeMenus), Menu_BattleLoading, loading);

    /// <summary>To be run behind a loading screen, which outlives the room that is left.</summary>
    /// <param name="request">Asks the server for the battle.</param>
    /// <param name="closeMenus">Closes what has led to the battle, also when the battle was refused.</param>
    public static IEnumerator<Wait> StartBattleAsync(RoomController room, Func<SyncInfo> request, Action<MenuSystem> closeMenus)
    {
        yield return Wait.NextFrame;
        yield return Wait.For(room.OnRequestRoomChangeEventAndLoadBaseMenuAsync(request(), (int)RoomType.Instance));
        if (MenuSystem.Get(MenuSystem.LayerType.Primary) is not { } primary) yield break;
        closeMenus(primary);
        yield return Wait.While(() => primary.Exists() && primary.Transitioning);
    }
}
