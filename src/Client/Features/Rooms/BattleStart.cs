using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>Leads from any room into a battle.</summary>
public static class BattleStart
{
    /// <summary>Whoever goes back before the loading screen has come is on the way elsewhere, and does not fight.</summary>
    /// <inheritdoc cref="StartBattleAsync"/>
    public static void Begin(
        RoomController room, Func<SyncInfo> request, Action<MenuSystem> closeMenus, BattleLoadingMenu.InitData loading) =>
        LoadingScreenUtility.DoWithLoadingScreen(
            StartBattleAsync(room, () => room.NetClientRoom is { CanBeAsked: true } ? request() : null, closeMenus),
            Menu_BattleLoading, loading);

    /// <summary>For a battle that has been asked for.</summary>
    /// <inheritdoc cref="StartBattleAsync"/>
    public static void Begin(
        RoomController room, SyncInfo request, Action<MenuSystem> closeMenus, BattleLoadingMenu.InitData loading) =>
        LoadingScreenUtility.DoWithLoadingScreen(StartBattleAsync(room, () => request, closeMenus), Menu_BattleLoading, loading);

    /// <summary>To be run behind a loading screen, which outlives the room that is left.</summary>
    /// <param name="request">Asks the server for the battle, or gives none.</param>
    /// <param name="closeMenus">Closes what has led to the battle, also when the battle was refused.</param>
    static IEnumerator<Wait> StartBattleAsync(RoomController room, Func<SyncInfo?> request, Action<MenuSystem> closeMenus)
    {
        yield return Wait.NextFrame;
        if (request() is not { } sent) yield break;
        yield return Wait.For(room.OnRequestRoomChangeEventAndLoadBaseMenuAsync(sent, (int)RoomType.Instance));
        if (MenuSystem.Get(MenuSystem.LayerType.Primary) is not { } primary) yield break;
        closeMenus(primary);
        yield return Wait.While(() => primary.Exists() && primary.Transitioning);
    }
}
