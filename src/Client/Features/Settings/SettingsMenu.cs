namespace Ostrevan.Client;

/// <summary>What the player can set, in pages. It closes only when no page has changes that wait to be saved.</summary>
public sealed partial class SettingsMenu : VyrnTabbedMenu, IReusableMenu, IUnsavedMenu
{
    /// <summary>The player has a new name.</summary>
    public const string MESSAGE_REFRESH_NAME_LABEL = "RefreshNameLabel";

    readonly TWImage place = new(), hero = new();
    SettingsDataUtility.SetingsAnalyticsData? initialSettings;
    Action? onFooterButton;

    /// <summary>In the order of the tabs.</summary>
    public enum TabType { General, Display, Controller, Account, Notification, Count }

    public required Label HeaderLabel { get; init; }
    public required PlayerLabels PlayerLabels { get; init; }
    public required TWButton FooterButton { get; init; }

    IEnumerable<SettingsMenuTabPanel> Pages => TabButtons.Select(tab => tab?.ActivatedPanel).OfType<SettingsMenuTabPanel>();

    public override string ActiveTabTypeName => $"{(TabType)ActiveTabIndex}";

    public override void LoadData(MenuData? menuData)
    {
        ShowTab(TabType.Notification, GameVariables.Inst.Settings.AnyNotificationsEnabled(GameManager.Platform));
        ShowTab(TabType.Controller, ControllerManager.GetCurrentInputType() == InputType.Controller);
        if (menuData is SettingsMenuData data)
        {
            SetInitialTab((int)data.InitialTab);
            // The way to the gamepad's page can be taken with the mouse.
            ShowTab(data.InitialTab, shows: true);
        }
        base.LoadData(menuData);
    }

    /// <inheritdoc/>
    public bool TryReuse(MenuData data)
    {
        if (data is not SettingsMenuData wanted) return false;
        ShowTab(wanted.InitialTab, shows: true);
        ToggleOnTab((int)wanted.InitialTab);
        return true;
    }

    public override void OnPush()
    {
        base.OnPush();
        if (ControllerManager.Inst is { } input) input.OnControlSchemeChangedEvent += OnInputMethodChange;
        PlayerLabels.Show(NetMember);
        initialSettings = new SettingsDataUtility.SetingsAnalyticsData();
        foreach (var page in Pages.Where(page => !page.HasContent())) page.SetTabVisibility(false);
    }

    /// <summary>The player may come back with another hero.</summary>
    public override void OnEnter()
    {
        SpeakerPanel.ShowHero(hero, NetMember);
        base.OnEnter();
    }

    /// <summary>The server learns how people like to play.</summary>
    public override void OnPop()
    {
        base.OnPop();
        StopListening();
        var settings = new SettingsDataUtility.SetingsAnalyticsData();
        if (settings.ObjectMatches(initialSettings)) return;
        Owner?.GetCurrentRoomController()?.OnControllerEvent(this, MenuMessages.TellSettings.Name, settings);
        SettingsManager.NotifySettingsChanged(expensiveChanges: false);
    }

    /// <summary>The way back from the question leads out, too.</summary>
    public override void CloseMenu() => AskToSave(base.CloseMenu, goBack: base.CloseMenu);

    public void Leave(Action leave) => AskToSave(leave, goBack: null);

    /// <summary>Asks once for all pages.</summary>
    void AskToSave(Action leave, Action? goBack)
    {
        var changed = new Queue<SettingsMenuTabPanel>(Pages.Where(page => page.HasChanges()));
        if (changed.Count == 0) leave();
        else
            MessageDialog.ShowUnsavedChanges(answer =>
            {
                if (!this.Exists()) return;
                if (answer == MessageDialog.Result.Accept) SaveAndLeave(changed, leave);
                else if (answer == MessageDialog.Result.Cancel) leave();
                else goBack?.Invoke();
            });
    }

    /// <summary>What the server has not heard yet would be lost with the connection.</summary>
    static void SaveAndLeave(Queue<SettingsMenuTabPanel> changed, Action leave)
    {
        if (changed.TryDequeue(out var page)) page.Save(() => SaveAndLeave(changed, leave));
        else leave();
    }

    public override void OnActiveTabChanged(int index)
    {
        HeaderLabel.Text = JoinTitles("[SETTINGS_HEADER]", $"[SETTINGS_{(TabType)index}_HEADER]");
        base.OnActiveTabChanged(index);
        LeadTabsIntoPage();
    }

    /// <summary>What can be set stands on the right, so that the way down from the first tabs would lead past all of it.</summary>
    void LeadTabsIntoPage()
    {
        var first = ActivePanel?.Object.GetComponentsInChildren<Selectable>(includeInactive: true)
            .FirstOrDefault(static control => control.Interactable && control.Object.ActiveSelf);
        foreach (var tab in TabButtons) tab?.SetNeighbour(MoveDirection.Down, first);
    }

    /// <summary>For the page that shows.</summary>
    /// <param name="callback">None hides the button.</param>
    public void SetFooterButtonCallback(Action? callback, string buttonText = "", bool initialInteractableState = true)
    {
        onFooterButton = callback;
        FooterButton.Object.SetActive(callback != null);
        if (callback == null) return;
        FooterButton.SetText(buttonText);
        SetFooterButtonInteractable(initialInteractableState);
    }

    public void SetFooterButtonInteractable(bool interactable) => FooterButton.SetInteratable(interactable);

    protected override bool OnMenuControllerEvent(string message, object? data)
    {
        switch (message)
        {
            // Also by the system bar's way back: a page may have something to ask.
            case ControllerEvent_Start or ControllerEvent_Back when !InputBlocked:
                CloseMenu();
                return true;
            case MESSAGE_REFRESH_NAME_LABEL:
                PlayerLabels.Show(NetMember);
                break;
        }
        return base.OnMenuControllerEvent(message, data);
    }

    protected override void OnDestroyed()
    {
        StopListening();
        base.OnDestroyed();
    }

    /// <summary>The page for gamepads is there for those who hold one.</summary>
    void OnInputMethodChange(InputType input)
    {
        var hasGamepad = input == InputType.Controller;
        if (!hasGamepad && ActiveTabIndex == (int)TabType.Controller) ToggleOnTab((int)TabType.General);
        ShowTab(TabType.Controller, hasGamepad);
    }

    void StopListening()
    {
        if (ControllerManager.Inst is { } input) input.OnControlSchemeChangedEvent -= OnInputMethodChange;
    }

    void ShowTab(TabType tab, bool shows) => TabButtons[(int)tab]?.Object.SetActive(shows);

    /// <param name="initialTab">The page that it opens with.</param>
    public sealed class SettingsMenuData(TabType initialTab) : MenuData
    {
        public TabType InitialTab { get; } = initialTab;
    }
}
