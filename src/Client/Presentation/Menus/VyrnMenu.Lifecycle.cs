namespace Ostrevan.Client;

// The hooks that the menu system calls.
public partial class VyrnMenu
{
    bool hasBlocker;

    protected override void OnCreated() => Object.SetActive(false);

    /// <summary>Loads what the menu shows, and calls <see cref="OnDataLoaded"/> when it is there. Until then the menu is not
    /// shown.</summary>
    public virtual void LoadData(MenuData? menuData) => OnDataLoaded();

    public virtual void OnDataLoaded() => SetAsLoaded();

    public void SetAsLoaded() => IsLoaded = true;

    /// <summary>None when the menu has been loaded before.</summary>
    public TaskHandle BeginLoad(MenuSystem menuSystem, MenuData? menuData)
    {
        if (IsLoaded) return default;
        RootCanvasGroup?.SetAlpha(0);
        RootCanvasGroup?.DisableRaycasts();
        LoadData(menuData);
        return Engine.Tasks.Start(ShowWhenLoadedAsync(), under: Object);
    }

    public virtual void OnPush()
    {
        if (hasBlocker || Transform.GetChildWithTag(ClientConstants.TagBlockerRenderTarget) == null) return;
        hasBlocker = true;
        RenderAfterTransparentPass.Push();
    }

    /// <summary>The task ends when nothing keeps the menu from being used.</summary>
    public TaskHandle BeginEnter()
    {
        DynamicResolution.ResetScaleLimit();
        StopHearingOfRequests();
        ClientRoom.OnSyncInfoDone += OnRequestDone;
        ClientRoom.OnRefusalRead += OnRequestRefused;
        OnEnter();
        ActivityUtility.UpdateActivity(ActivityUpdateCategories, NetMember);
        if (this is not SystemBarMenu) UpdateSystemBar(null);
        if (NetMember is { } member)
        {
            member.OnChangeSetAppliedEvent -= HearOfAccount;
            member.OnChangeSetAppliedEvent += HearOfAccount;
        }
        return Engine.Tasks.Start(EnteredAsync(), under: Object);
    }

    public virtual void OnEnter()
    {
    }

    /// <summary>Brings the place back in which the menu stands. False when it stands in none.</summary>
    internal virtual bool ShowPlace() => false;

    /// <param name="initial">False when only a job of the menu itself has ended.</param>
    public virtual void Activate(bool initial) => RootCanvasGroup?.EnableRaycasts();

    /// <param name="final">False when only a job of the menu itself has begun.</param>
    public virtual void Deactivate(bool final) => RootCanvasGroup?.DisableRaycasts();

    public virtual void OnExit(bool willBePoppedOrReplaced) => OnMenuExited?.Invoke();

    public virtual void OnPop()
    {
        DynamicResolution.ResetScaleLimit();
        StopHearingOfRequests();
    }

    public virtual void OnPopComplete() => DropBlocker();

    /// <summary>A menu that has been closed is taken apart with the next frame only.</summary>
    void HearOfAccount(ChangeSet changeSet, object? sneakyObject)
    {
        if (this.Exists()) OnChangeSetApplied(changeSet, sneakyObject);
    }

    /// <summary>Called from the first entering on, also while the menu is covered.</summary>
    public virtual void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject) => showPrices?.Invoke();

    /// <summary>The server has done what a request asks for, whoever made it. Called as long as
    /// <see cref="OnChangeSetApplied"/>.</summary>
    protected virtual void OnRequestDone(EditableSyncInfo sync)
    {
    }

    /// <summary>The server has refused a request, whoever made it, and the player has read why. What this menu shows may have changed
    /// meanwhile. Called as long as <see cref="OnChangeSetApplied"/>.</summary>
    protected virtual void OnRequestRefused(SyncInfo sync)
    {
    }

    void StopHearingOfRequests()
    {
        ClientRoom.OnSyncInfoDone -= OnRequestDone;
        ClientRoom.OnRefusalRead -= OnRequestRefused;
    }

    public virtual void BeginShow(Action<VyrnMenu>? callback) => callback?.Invoke(this);
    public virtual void BeginHide(Action<VyrnMenu>? callback) => callback?.Invoke(this);
    public void BeginShowEvent() => BeginShow(menu => menu.SendMenuControllerEvent(MenuEvent_OnPushComplete));
    public void BeginHideEvent() => BeginHide(null);
    public void BeginHideWithMessageEvent(string message) => BeginHide(menu => menu.SendMenuControllerEvent(message));

    protected override void OnDestroyed()
    {
        StopHearingOfRequests();
        if (_netMember != null) _netMember.OnChangeSetAppliedEvent -= HearOfAccount;
        OnMenuControllerRequest = null;
        OnOverwriteMenuControllerRequest = null;
        OnBroadcastMessageRequest = null;
        DropBlocker();
        base.OnDestroyed();
    }

    /// <summary>Menus that leave from under the top are never told that their pop is complete.</summary>
    void DropBlocker()
    {
        if (hasBlocker) RenderAfterTransparentPass.Pop();
        hasBlocker = false;
    }

    IEnumerator<Wait> ShowWhenLoadedAsync()
    {
        yield return Wait.Until(() => IsLoaded);
        RootCanvasGroup?.SetAlpha(1);
    }

    IEnumerator<Wait> EnteredAsync()
    {
        yield return Wait.While(() => EnterBusyRef != 0);
    }
}
