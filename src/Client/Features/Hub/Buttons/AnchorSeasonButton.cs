namespace Ostrevan.Client;

/// <summary>Leads to the running season.</summary>
public sealed partial class AnchorSeasonButton : VyrnBehaviour
{
    public required TWResourceIcon Icon { get; init; }
    public required SceneObject EventNameGroup { get; init; }
    public required Label EventNameLabel { get; init; }
    public required Label AboutLabel { get; init; }
    public required MenuNotificationIcon Notification { get; init; }

    /// <param name="isNew">Nothing of its story has been played.</param>
    public void SetData(string iconAddress, string eventName, string about, bool isNew)
    {
        Icon.SetIconAddress(iconAddress);
        EventNameGroup.SetActive(eventName != "");
        EventNameLabel.SetLocalizedText(eventName);
        AboutLabel.SetLocalizedText(about);
        Notification.SetData(isNew);
    }
}
