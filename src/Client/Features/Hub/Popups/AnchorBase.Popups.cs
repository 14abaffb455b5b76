namespace Ostrevan.Client;

// What comes up by itself when the player comes home, also from the surprise before: one daily surprise, offer or piece of news at a time.
public sealed partial class AnchorBase
{
    /// <summary>Whoever is about to press something would press a surprise that comes up just then.</summary>
    const double RestSeconds = 1;

    TaskHandle openMenuPopupsHandle;

    public TaskHandle OpenMenuPopups() => openMenuPopupsHandle = Engine.Tasks.StartSingle(
        MecUtility.CancelIfNull(OpenMenuPopupsAsync(), this), openMenuPopupsHandle, SingleRule.Keep, TaskPhase.Late);

    IEnumerator<Wait> OpenMenuPopupsAsync()
    {
        yield return Wait.While(() => IsPlayerBusy || IsOnTheWay, mayLast: true);
        if (StructureController.IsPlatformWaiting || IsLearning || NetMember is not { } member || !IsOwnersActiveMenu()) yield break;
        if (StructureController.Inst?.Notifications.ShowMissedPartyInvite(this) == true) yield break;
        if (RateUsManager.Inst?.ShowPendingRateUsPrompt() == true) yield break;
        var date = member.GetDate();
        var hasShown = ShowDailyPopup(member, date);
        if (date < NextPopupVisibleTime || !member.IsAccountFlagSet(AccountFlag.AllowNewsAndMailNotifications)) yield break;
        if (hasShown
            || CheckStoreIsAccessible(isForMoney: false) && (CheckPopupShopOffer(member, date) || CheckPopupFlashOffer(date))
            || CheckPopupInterstitialMenu())
            NextPopupVisibleTime = date + GameVariables.Inst.Features.PopupDisplayIntervalTime;
        GameManager.LuaManager?.DestroyAllVMs();
    }

    bool IsOnTheWay => !StructureController.IsPlatformWaiting && (
        InputBlocked || LoadingScreenUtility.IsAnyLoadingScreenActive || MenuSystem.AnyMenuSystemInputBlocked
        || NetClient?.RoomChangePossiblyPending == true);

    /// <summary>What came up under an open menu would count as seen.</summary>
    bool IsPlayerBusy => IsOwnersActiveMenu() && (Engine.Clock.RealTime - Engine.Events.LastUsed < RestSeconds
        || !IsLearning && MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu != null);

    static bool IsLearning =>
        TutorialMenu.TutorialActive || MenuSystem.Get(MenuSystem.LayerType.Popup)?.HasMenuOfType<HowToPagedMenu>() == true;

    bool ShowDailyPopup(Member member, long date) =>
        CheckDailyHolidayEventRewardsPopup(member, date) || CheckDailyLoginRewardsPopup(member)
        || CheckFreebieInterstitialDisplay(member, date) || CheckChestOverflowPopup(member);

    /// <returns>Always true: the next surprise waits.</returns>
    static bool Show(string address, MenuData? data = null, MenuSystem.LayerType layer = MenuSystem.LayerType.Primary)
    {
        MenuSystem.BeginPushChildMenu(layer, address, data);
        return true;
    }
}
