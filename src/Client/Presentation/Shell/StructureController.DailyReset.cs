namespace Ostrevan.Client;

// When the game's day is over, the player begins the new one at home.
public sealed partial class StructureController
{
    internal const string AnchorMenu = AssetAddressConstants.Menu_AnchorBase;
    const string PrologueMenu = AssetAddressConstants.Menu_Prologue;

    TaskHandle dailyResetHandle;

    public static TaskHandle BeginDailyReset(bool showDialog)
    {
        if (Inst is not { } controller) return default;
        return controller.dailyResetHandle = Engine.Tasks.StartSingle(
            controller.HandleDailyResetAsync(showDialog), controller.dailyResetHandle, SingleRule.Keep, under: controller.Object);
    }

    /// <summary>For players who want to go on where the day before has ended.</summary>
    public static void LeadIntoNewDay() => LoadingScreenUtility.DoHandleWithLoadingScreen(
        BeginDailyReset(showDialog: true), AssetAddressConstants.Menu_LoadingScreen,
        new LoadingMenu.InitData(AssetAddressUtility.DungeonBackground(0)));

    protected override void OnUpdate()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is { AwaitsNewDay: true } menu) LeadIntoNewDayFrom(menu);
    }

    /// <summary>The device's clock may be ahead of the server's, so that is asked. What opens over the menu is read first.</summary>
    static void LeadIntoNewDayFrom(VyrnMenu menu)
    {
        if (!IsNewDay() || menu.InputBlocked || MenuSystem.AnyMenuSystemInputBlocked || menu.IsCovered || !menu.IsOwnersActiveMenu()
            || LoadingScreenUtility.IsAnyLoadingScreenActive || menu.NetClient!.RoomChangePossiblyPending) return;
        // Where the computer has slept, the connection is tried first.
        if (menu.NetClient!.LastServerResponseDate + ReltorClient.PING_TIME < Utc.GetDate()) return;
        menu.Ask((ClientRoom room) => room.Do_GetServerTime(), _ =>
        {
            if (IsNewDay()) LeadIntoNewDay();
        });

        static bool IsNewDay() => Inst is { dailyResetHandle.IsRunning: false, CurrentRoomController.ShouldDayReset: true };
    }

    /// <summary>Where the hub is still open, it comes back to the top.</summary>
    public static TaskHandle BeginReturnToAnchorMenu(AnchorTabType initialTab = AnchorTabType.Count) =>
        Inst is { } controller ? Engine.Tasks.Start(controller.ReturnToAnchorMenuAsync(), under: controller.Object) : default;

    public static TaskHandle BeginReturnToAnchorMenuWithLoadingScreen(
        AnchorTabType initialTab, string loadingMenuAddress, VyrnMenu.MenuData? loadingMenuData) =>
        LoadingScreenUtility.DoHandleWithLoadingScreen(BeginReturnToAnchorMenu(initialTab), loadingMenuAddress, loadingMenuData);

    IEnumerator<Wait> ReturnToAnchorMenuAsync()
    {
        yield return Wait.NextFrame;
        if (MenuSystem.Get(MenuSystem.LayerType.Primary) is not { } primary) yield break;
        yield return Wait.For(primary.BeginPopToMenuOfType<IHomeMenu>());
        // Whoever has asked before may be bringing the hub already.
        yield return Wait.While(() => primary.InputBlocked);
        if (primary.HasMenuOfType<IHomeMenu>() || NetClient?.Member is not { } member) yield break;
        yield return Wait.For(primary.BeginPushChildMenu(member.GetActiveHero() != null ? AnchorMenu : PrologueMenu));
    }

    IEnumerator<Wait> HandleDailyResetAsync(bool showDialog)
    {
        if (showDialog) yield return Wait.For(MessageDialog.ShowMessage("[DAILY_RESET_HEADER]", "[DAILY_RESET]"));
        yield return Wait.While(() => MessageDialog.ShowingDialog, mayLast: true);
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)?.BeginPopAllMenus() ?? default;
        var screens = primary.BeginPopAllMenus();
        yield return Wait.For(popups);
        yield return Wait.For(screens);
        yield return Wait.While(() => NetClient is not { RoomChangePossiblyPending: false });

        var change = primary.RequestRoomChange((int)RoomType.Anchor, _ => { }, canEnterSameRoom: true);
        if (!change.IsValid) throw new InvalidOperationException("Can't change rooms for Daily Reset!");
        yield return Wait.For(change);
        if (CurrentRoomController is not { IsHome: true })
        {
            // All menus have gone, and the hub was refused.
            RestartGame();
            yield break;
        }
        yield return Wait.For(primary.BeginPushChildMenu(AnchorMenu));
        yield return Wait.While(() => primary.CurrentMenu is { InputBlocked: true });
        yield return Wait.For(GameManager.SkipActiveBaseCameraTransition(maxWaitTimeForBlending: 1));
        TellOfNewDay(NetClient?.Member);
    }

    /// <summary>To those who come for the first time, everything is new, and beginners get no gifts yet.</summary>
    internal static void TellOfNewDay(Member? member)
    {
        if (member is { LastResetDate: > 0 } && member.HasUnlockedDailyLoginRewards())
            GameNotificationMenu.ShowGameNotification("[DAILY_RESET_NOTIFICATION_TITLE]", "[DAILY_RESET_NOTIFICATION]", iconAddress: "");
    }
}
