namespace Ostrevan.Client;

/// <summary>Leads to the running season.</summary>
public sealed partial class AnchorSeasonButton : VyrnBehaviour
{
    public required TWResourceIcon Icon { get; init; }
    public required SceneObject EventNameGroup { get; init; }
    public required Label EventNameLabel { get; init; }

    public void SetData(string iconAddress, string eventName)
    {
        Icon.SetIconAddress(iconAddress);
        EventNameGroup.SetActive(eventName != "");
        EventNameLabel.SetLocalizedText(eventName);
    }
}
