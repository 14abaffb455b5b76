namespace Ostrevan.Client;

/// <summary>What one tab of a menu shows. It may need a room of the server for itself.</summary>
public abstract class VyrnTabPanel : VyrnBehaviour
{
    public VyrnTabbedMenu? ParentTabbedMenu { get; set; }
    /// <summary>The room that the client has to be in; -1 for any.</summary>
    public int RoomRequest { get; set; } = -1;
    public Tutorials.Id HelpGuideTutorialId { get; set; }
    /// <summary>Who has loaded the panel.</summary>
    public VyrnMenu? Menu { get; set; }
    public bool IsLoaded { get; set; }

    /// <summary>The panel's place among the tabs.</summary>
    public virtual int TabIndex => Array.FindIndex(ParentTabbedMenu?.TabButtons ?? [], tab => tab?.ActivatedPanel == this);

    public Member? NetMember => Menu?.NetMember;
    public virtual bool InputBlocked => Menu is { InputBlocked: true };

    /// <param name="initComplete">False for a panel that goes on loading and calls <see cref="InitComplete"/> itself.</param>
    public virtual void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        Menu = parent;
        ParentTabbedMenu ??= parent as VyrnTabbedMenu;
        if (initComplete) InitComplete();
    }

    public virtual void InitComplete() => IsLoaded = true;

    /// <summary>Shows the panel when the client is where it needs to be. A room that cannot be entered leaves the player in
    /// the tab before.</summary>
    public virtual void ActivateWithRoomRequest()
    {
        var room = ParentTabbedMenu?.Owner?.GetCurrentRoomController();
        if (RoomRequest == -1 || room?.RoomType == RoomRequest) Activate();
        else if (room is { CanLeaveRoom: false })
        {
            ReturnToTabBefore();
            throw new InvalidOperationException("Cannot leave the current room");
        }
        else ParentTabbedMenu?.Owner?.BeginEnterRoom(RoomRequest, OnRoomEntered);
    }

    public virtual void Activate()
    {
        OnEnter();
        SetPanelVisibility(enable: true, instant: false);
        if (ParentTabbedMenu is not { } parent)
        {
            Debug.LogWarning($"The parent tabbed menu of {Object.Name} is not set.");
            return;
        }
        parent.OnActiveTabChanged(TabIndex);
        if (parent.SystemBarMode == SystemBarModeType.Full
            && MenuSystem.Get(MenuSystem.LayerType.Utility)?.TryGetMenu<SystemBarMenuFull>(out var bar) == true)
            bar.UpdateAdventurersGuide(parent);
    }

    public virtual void OnEnter()
    {
    }

    public virtual void Deactivate()
    {
        OnExit(willBePoppedOrReplaced: true);
        SetPanelVisibility(enable: false, instant: false);
    }

    public virtual void OnExit(bool willBePoppedOrReplaced)
    {
    }

    public virtual void ActivateTabCheats()
    {
    }

    public virtual void DeactivateTabCheats()
    {
    }

    public virtual bool OnControllerEvent(string message, object? data) => false;

    public virtual void SetPanelVisibility(bool enable, bool instant) => Object.SetActive(enable);

    /// <summary>Shows or hides the tab itself.</summary>
    public virtual void SetTabVisibility(bool enable) =>
        ParentTabbedMenu?.TabButtons.ElementAtOrDefault(TabIndex)?.Object.SetActive(enable);

    public virtual void RefreshData()
    {
    }

    /// <summary>While the page is open, also while the menu is covered.</summary>
    public virtual void OnAccountChanged()
    {
    }

    void OnRoomEntered(bool isThere)
    {
        if (!this.Exists()) return;
        if (isThere) Activate();
        else ReturnToTabBefore();
    }

    void ReturnToTabBefore()
    {
        if (ParentTabbedMenu is { } parent && parent.ActiveTabIndex != TabIndex) parent.ToggleOnTab(parent.ActiveTabIndex);
    }
}
