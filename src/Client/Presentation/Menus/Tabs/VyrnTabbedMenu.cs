namespace Ostrevan.Client;

/// <summary>A menu that shows one of several pages. All of them load with the menu; the one that is open gets the menu's own
/// hooks and messages.</summary>
public abstract class VyrnTabbedMenu : VyrnMenu, ITabbedMenu
{
    /// <summary>A tab's place in the list is its index. Places may be empty.</summary>
    public VyrnTabToggle?[] TabButtons { get; set; } = [];

    public virtual int ActiveTabIndex { get; set; }
    public virtual int InitialTabIndex { get; set; }
    public virtual string ActiveTabTypeName => ActivePanel?.GetType().Name ?? "";

    public VyrnTabPanel? ActivePanel => TabButtons.ElementAtOrDefault(ActiveTabIndex)?.ActivatedPanel;

    public override Tutorials.Id HelpGuideTutorialId =>
        ActivePanel is { HelpGuideTutorialId: not Tutorials.Id.Invalid } panel ? panel.HelpGuideTutorialId : HelpTutorialId;

    IEnumerable<VyrnTabPanel> Panels => TabButtons.Select(tab => tab?.ActivatedPanel).OfType<VyrnTabPanel>();

    public override void LoadData(MenuData? menuData)
    {
        foreach (var panel in Panels) panel.BeginInit(this, menuData, initComplete: true);
        MecUtility.DoActionWhenTrue(this, IsDataLoaded, OnDataLoaded);
    }

    public virtual bool IsDataLoaded() => Panels.All(panel => panel.IsLoaded);

    public override void OnPush()
    {
        base.OnPush();
        ToggleOnTab(InitialTabIndex, firstLoad: true);
        for (var i = 0; i < TabButtons.Length; i++) TabButtons[i]?.ActivatedPanel?.SetPanelVisibility(i == InitialTabIndex, instant: true);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        ActivePanel?.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        base.OnExit(willBePoppedOrReplaced);
        ActivePanel?.OnExit(willBePoppedOrReplaced);
    }

    public override void OnPopComplete()
    {
        base.OnPopComplete();
        ActivePanel?.Deactivate();
    }

    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        base.OnChangeSetApplied(changeSet, sneakyObject);
        ActivePanel?.OnAccountChanged();
    }

    public override bool OnControllerEvent(string message, object? data) =>
        ActivePanel?.OnControllerEvent(message, data) == true
        || OnMenuControllerEvent(message, data)
        || message switch
        {
            ControllerEvent_BumperRight when !IsCovered => ChangeTab(1),
            ControllerEvent_BumperLeft when !IsCovered => ChangeTab(-1),
            _ => base.OnControllerEvent(message, data),
        };

    /// <summary>The screen's own messages, before the ones that change tabs.</summary>
    protected virtual bool OnMenuControllerEvent(string message, object? data) => false;

    /// <summary>To the next tab that can be used, round the ends. False when there is no other.</summary>
    public virtual bool ChangeTab(int direction)
    {
        var count = TabButtons.Length;
        for (var steps = 1; steps < count; steps++)
        {
            var index = ((ActiveTabIndex + steps * direction) % count + count) % count;
            if (TabButtons[index] is not { Interactable: true, Object.ActiveInHierarchy: true }) continue;
            ToggleOnTab(index);
            return true;
        }
        return false;
    }

    public virtual void ToggleOnTab(int index)
    {
        if (TabButtons.ElementAtOrDefault(index) is { } tab) tab.IsOn = true;
    }

    public virtual void ToggleOnTab(int index, bool firstLoad) => ToggleOnTab(index);
    public void SetInitialTab(int index) => InitialTabIndex = index;

    public void HideActiveTabs()
    {
        if (TabButtons.ElementAtOrDefault(ActiveTabIndex) is { } tab) tab.IsOn = false;
    }

    public virtual void OnActiveTabChanged(int index)
    {
        ActivePanel?.DeactivateTabCheats();
        ActiveTabIndex = index;
        ActivePanel?.ActivateTabCheats();
    }

    public virtual void OnActiveTabChanged(int index, bool firstLoad) => OnActiveTabChanged(index);

    /// <summary>The screen's name and that of its page.</summary>
    protected static string JoinTitles(string screen, string page) =>
        $"{screen.Localize()}{"[HEADER_TITLE_DIVIDER]".Localize()}{page.ToUpperInvariant().Localize()}";

    public virtual void SetSideTabsActive(bool active)
    {
        foreach (var tab in TabButtons) tab?.Object.SetActive(active);
    }
}

/// <summary>A tabbed menu that stands in a place of the world.</summary>
public abstract class EnvironmentTabbedMenu : VyrnTabbedMenu
{
    /// <summary>Where the active hero's story goes on.</summary>
    public virtual int GetEnvironmentId() => StructureController.GetCurrentEnvironmentId();

    public override void OnEnter()
    {
        ShowPlace();
        base.OnEnter();
    }

    internal override bool ShowPlace()
    {
        MenuEnvironmentController.EnterWith(this, GetEnvironmentId());
        return true;
    }

    protected override void OnDestroyed()
    {
        MenuEnvironmentController.LeaveWith(this);
        base.OnDestroyed();
    }
}
