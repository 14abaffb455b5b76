using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>The account: the address that opens it elsewhere, its name, its codes, its end.</summary>
public sealed class SettingsMenuTabPanelAccount() : SettingsMenuTabPanel(SettingsMenu.TabType.Account)
{
    /// <summary>Seconds for which the secret keys are held before everything on this machine is forgotten.</summary>
    const float HOLD_DELETE_PROMPT_TIME = 5;

    readonly PlatformAccountButtons platform = new();
    TWButton registerButton = null!, detailsButton = null!;
    SettingsRow? link;
    TaskHandle watching;
    float holdDeleteTimer;
    bool isRegistered;

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        var member = parent.NetMember;
        var hasHero = member?.GetActiveHero() != null;
        (registerButton, detailsButton) = (TWButton.On(Kit.Button("[UNREGISTER_HEADER]", ButtonRegisterAccount)),
            Open("[DETAILS_HEADER]", ShowAccountDetails));
        link = SettingsRow.Create("[LABEL_EMAIL]", " ", Buttons(detailsButton, registerButton));
        Rows.Content!.Object.Add([.. CreateGroups(member, hasHero)]);
        Show(new MemberRegistrationInfo());
        base.BeginInit(parent, menuData, initComplete);
    }

    IEnumerable<SceneObject> CreateGroups(Member? member, bool hasHero)
    {
        if (UserPreferences.Connection.OwnServer is { } own) yield return Group("[SETTINGS_COPY]", CreateFolderRow(own));
        var restore = Row("[RESTORE_ACCOUNT_HEADER]", "[SETTINGS_RESTORE_HELP]", "[RESTORE_HEADER]", ShowRestoreAccount);
        var other = AccountForm.About("[SETTINGS_OTHER_PLAYER]").Object;
        yield return Group(
            AccountForm.Choose("[SETTINGS_HERE]", "[SETTINGS_MACHINES]"), hasHero ? [link!, restore, other] : [restore, other]);
        yield return Group("[SETTINGS_PLAYER]", [.. CreatePlayerRows(hasHero)]);
        platform.Refresh();
        if (platform.HasAny) yield return Group(ClientConstants.GetPlatformName(), SettingsRow.Create(
            "[PLATFORM_OPTIONS]", AccountForm.Choose("[PLATFORM_OPTIONS_HERE]", "[PLATFORM_OPTIONS_HELP]"), platform));
        if (GameServices.Platform.CanBlockLootBoxes && member?.GetShowLootBoxValue >= 0)
            yield return Group("[SETTINGS_SHOP]", Switch("[SETTINGS_LOOT_BOXES]", "", member.ShowLootBoxes, ToggleLootBoxVisibility));
    }

    static SceneObject CreateFolderRow(LocalServer own)
    {
        var row = SettingsRow.Create("[ACCOUNT_FOLDER]", " ", AccountForm.FolderButton(own));
        row.Explain("[ACCOUNT_FOLDER_HELP]".Localize(own.AccountFolder));
        return row;
    }

    IEnumerable<SceneObject> CreatePlayerRows(bool canDelete)
    {
        if (!GameVariables.Inst.UgcSettings.PlatformUsesPlatformNameAsMemberName(GameManager.Platform))
            yield return Row("[CHANGE_MEMBERNAME_HEADER]", "[SETTINGS_NAME_HELP]", "[CHANGE_HEADER]", ShowChangeMemberName);
        if (GameVariables.Inst.AccountSupportURL != "")
            yield return Row("[SUPPORT_CODE_HEADER]", "[SUPPORT_CODE_HELP]", "[SHOW_HEADER]", ShowAccountSupport);
        if (canDelete) yield return Row("[DELETE_ACCOUNT]", "[SETTINGS_DELETE_HELP]", "[DELETE_HEADER]", ShowDeletedAccount);
    }

    SettingsRow Row(string name, string about, string action, MenuMessage message) =>
        SettingsRow.Create(name, about, Open(action, message).Object);

    TWButton Open(string text, MenuMessage message) => TWButton.On(Kit.Button(text, () => Menu!.Send(message)));

    static SceneObject Buttons(params TWButton[] buttons)
    {
        var row = Kit.Row(12, [.. buttons.Select(button => button.Object)]);
        ((RectTransform)row.Transform).SizeDelta = new(
            buttons.Sum(button => button.Object.GetComponent<LayoutElement>()!.PreferredWidth), 0);
        return row;
    }

    public override void Activate()
    {
        AskForRegistration();
        ParentSettingsMenu?.SetFooterButtonCallback(null);
        base.Activate();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ClientRoom.OnSyncInfoDone += OnSyncInfoDone;
        Engine.Application.FocusChanged += OnFocusChanged;
        watching = Engine.Tasks.Start(WatchKeysAsync(), under: Object);
    }

    protected override void OnDisabled()
    {
        ClientRoom.OnSyncInfoDone -= OnSyncInfoDone;
        Engine.Application.FocusChanged -= OnFocusChanged;
        watching.Kill();
        base.OnDisabled();
    }

    void AskForRegistration() => Menu!.Ask((ClientRoom room) => room.Do_MemberGetRegistrationInfo());

    /// <summary>The player may have been at the letters.</summary>
    void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus && !InputBlocked && Menu?.NetClient is { RoomChangePossiblyPending: false }) AskForRegistration();
    }

    /// <summary>The menus above change the address, too.</summary>
    void OnSyncInfoDone(EditableSyncInfo sync)
    {
        if (sync is SyncInfo<MemberRegistrationInfo?> { Result: var info }) Show(info ?? new MemberRegistrationInfo());
        else if (sync.Is(Requests.Cheat)) AskForRegistration();
    }

    void Show(MemberRegistrationInfo info)
    {
        isRegistered = platform.IsAccountRegistered = info.Registered;
        detailsButton.Object.SetActive(isRegistered);
        registerButton.SetText(isRegistered ? "[UNREGISTER_HEADER]" : "[REGISTER_HEADER]");
        var isPending = !string.IsNullOrEmpty(info.EmailCandidate);
        var help = isRegistered ? isPending ? "[PENDING_EMAIL_HELP]"
                : AccountForm.Choose("[REGISTERED_ACCOUNT_HERE]", "[REGISTERED_ACCOUNT_HELP]")
            : isPending ? "[REGISTERED_ACCOUNT_PENDING_CONFIRM_HELP]"
                : AccountForm.Choose("[REGISTER_ACCOUNT_HERE]", "[REGISTER_ACCOUNT_HELP]");
        link!.Explain(help.Localize(info.EmailCandidate));
        link.ValueLabel.Color = isPending ? Palette.Light : Palette.Quiet;
    }

    void ButtonRegisterAccount() => Menu!.Send(isRegistered ? ShowUnregisterAccount : ShowRegisterAccount);

    void ToggleLootBoxVisibility(bool visible) => Menu!.Ask((ClientRoom room) => room.Do_SetLootBoxVisibility(visible));

    // For testers: as if the game had never been played on this machine.

    IEnumerator<Wait> WatchKeysAsync()
    {
        while (true)
        {
            holdDeleteTimer = IsHeld() ? holdDeleteTimer + Engine.Clock.RealDelta : 0;
            if (holdDeleteTimer >= HOLD_DELETE_PROMPT_TIME && !InputBlocked) UserPreferences.ResetSaveData.ResetAllSaveData();
            yield return Wait.NextFrame;
        }
    }

    bool IsHeld() => Engine.Keys.IsShiftDown && (Engine.Keys.IsDown(Key.D6) || Engine.Keys.IsDown(Key.Pad6))
        || ControllerManager.GetCurrentInputType() == InputType.Controller && ControllerManager.Inst?.CurrentPlayer is { } player
            && player.GetButton(InputAction.LeftTrigger) && player.GetButton(InputAction.RightStickClick);
}
