namespace Ostrevan.Client;

/// <summary>Shows what happens in passing as short notices at the edge of the screen, one at a time, in the order in which they
/// were asked for.</summary>
public sealed partial class GameNotificationMenu : VyrnMenu
{
    const string BaseNotificationEntryAddress = "GameNotifications/PF_Base_Notification";

    static GameNotificationMenu? listening;

    GameNotificationEntry? entry;
    bool isEntryLoaded;

    /// <summary>The kinds of notices. All look the same so far.</summary>
    public enum NotificationType { Base, Count }

    /// <summary>Where the notices appear.</summary>
    public RectTransform OffsetTransform { get; set; } = null!;

    /// <summary>Nobody would read a notice below a loading screen.</summary>
    static bool IsCovered => MenuSystem.Get(MenuSystem.LayerType.Loading) is { CurrentMenu: not null };

    protected override void OnCreated()
    {
        base.OnCreated();
        listening = this;
        EnableNotificationContextAll();
    }

    protected override void OnStarted() => ClientAssetManager.Inst.BeginLoadPrefab(BaseNotificationEntryAddress, template =>
    {
        isEntryLoaded = true;
        entry = template?.Instantiate(OffsetTransform).GetComponent<GameNotificationEntry>();
        entry?.Object.SetActive(false);
    }, this);

    /// <summary>The buttons of the menus below go past it.</summary>
    public override bool OnControllerEvent(string message, object? data) =>
        !IsMenuButton(message) && base.OnControllerEvent(message, data);

    IEnumerator<Wait> ShowWhenFreeAsync(Notice notice)
    {
        while (!isEntryLoaded || isShowing || IsCovered || IsDisabled(notice.Context)) yield return Wait.NextFrame;
        if (entry == null)
        {
            Debug.LogWarning($"Unable to display Game Notification '{notice.Title}' '{notice.Text}'");
            yield break;
        }
        entry.Init(notice.Title, notice.Text, notice.IconAddress, notice.HeaderAddress, notice.IconText, notice.OnSelected);
        Object.SetActive(true);
        yield return Wait.For(ShowAsync(entry));
    }

    sealed record Notice(
        string Title, string Text, string IconAddress, string HeaderAddress, string IconText, GameNotificationContext Context,
        Action? OnSelected);
}
