namespace Ostrevan.Client;

/// <summary>Has the account deleted, after a time in which players can change their minds.</summary>
public sealed class SettingsDeleteAccountQueueMenu : VyrnMenu
{
    TaskHandle deleting;

    public required Label DeleteAccountMessage { get; init; }

    bool IsInParty => NetClient is { InParty: true };
    bool IsInPartyRoom => Owner?.GetCurrentRoomController()?.RoomType == (int)RoomType.Party;

    static bool IsSettled =>
        !LoadingScreenUtility.IsAnyLoadingScreenActive && !MenuSystem.AnyMenuSystemInputBlocked
        && StructureController.Inst is not { NetClient.RoomChangePossiblyPending: true };

    [Template(AssetAddressConstants.Menu_DeleteAccountQueue)]
    static SceneObject Build()
    {
        var menu = new SettingsDeleteAccountQueueMenu { DeleteAccountMessage = AccountForm.About("") };
        var keep = Kit.CallToAction("[ACCOUNT_DELETION_RESTORE]", menu.CloseMenu);
        menu.InitialSelection = keep.Rectangle;
        return Kit.Popup(AccountForm.Title("[DELETE_ACCOUNT]"), menu, menu.DeleteAccountMessage,
            Kit.Row(keep, Kit.Button("[DELETE_ACCOUNT]", menu.OnDeleteButtonPressed)));
    }

    public override void LoadData(MenuData? menuData)
    {
        DeleteAccountMessage.Text = "[DELETE_ACCOUNT_MENU_MESSAGE]".Localize(
            LocalizationUtility.GetTimeSpan(GameVariables.Inst.AccountDeletionLeewaySeconds, daysRequiredForDayDisplay: 2));
        base.LoadData(menuData);
    }

    public void OnDeleteButtonPressed() => deleting = Engine.Tasks.StartSingle(DeleteAsync(), deleting, SingleRule.Keep, under: Object);

    /// <summary>Whoever is in a party leaves it first. Each step is tried once: a party that cannot be left is the player's to
    /// leave.</summary>
    IEnumerator<Wait> DeleteAsync()
    {
        if (IsInParty && !IsInPartyRoom && GameVariables.Inst.AccountDeletionPartyLeaveAutoMethod && GoToParty())
            yield return Wait.Until(() => IsSettled);
        if (IsInParty && IsInPartyRoom)
        {
            Send(MenuMessages.LeaveParty);
            yield return Wait.Until(() => IsSettled);
        }
        if (IsInParty)
            MessageDialog.ShowError(
                "[MUST_LEAVE_PARTY]", button0Text: "[TAKE_ME_THERE_HEADER]", button1Text: "[OKAY]", resultsDelegate: answer =>
                {
                    if (answer == MessageDialog.Result.Cancel && GoToParty()) CloseMenu();
                });
        else Ask((ClientRoom room) => room.Do_MemberRequestAccountDeletion(), _ => CloseMenu());
    }

    bool GoToParty() =>
        DeepLinkUtility.TryNavigateToDeeplink(DeepLinkUtility.CreateDeepLinkQueryString(DeepLinkConstants.Party), NetMember!);
}
