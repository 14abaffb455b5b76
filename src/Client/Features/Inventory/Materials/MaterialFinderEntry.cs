namespace Ostrevan.Client;

/// <summary>One place where a material can be had.</summary>
public sealed class MaterialFinderEntry : VyrnBehaviour
{
    const float Height = 104;

    Dictionary<string, string?>? deepLink;
    Member? member;

    public required VyrnButton Button { get; init; }
    public required Label TitleLabel { get; init; }
    public required Label DescriptionLabel { get; init; }

    /// <param name="onLeave">The player goes to the place.</param>
    public static MaterialFinderEntry Create(Action onLeave)
    {
        MaterialFinderEntry entry = null!;
        var button = (VyrnButton)Kit.NewButton();
        entry = new MaterialFinderEntry
        {
            Button = button, TitleLabel = Kit.Text("", bold: true), DescriptionLabel = Kit.Note("", Palette.Cream),
        };
        button.Clicked = () =>
        {
            if (entry.ButtonGoToLocation()) onLeave();
        };
        var words = Kit.Column(2, entry.TitleLabel, entry.DescriptionLabel);
        words.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var content = new SceneObject("Content", new RectTransform().Stretch(24, 8, 24, 8))
        {
            new HorizontalGroup { Spacing = 16, ChildAlignment = Anchor.MiddleLeft }, words.Growing(), Kit.Icon("SA_MenuIcons[next]", 40),
        };
        Kit.Pressable("Place", button, "button", content).Sized(height: Height).Add(entry);
        return entry;
    }

    public void SetData(Member account, string title, string description, string link)
    {
        (member, deepLink) = (account, DeepLinkUtility.CreateDeepLinkQueryString(link));
        var isLocked = !DeepLinkUtility.CanAccessDeepLink(account, deepLink);
        TitleLabel.SetLocalizedText(title);
        DescriptionLabel.SetLocalizedText(isLocked ? DeepLinkUtility.ExplainLock(account, deepLink) ?? description : description);
        SetLocked(isLocked);
    }

    public void SetLocked(bool locked)
    {
        Button.Interactable = !locked;
        Button.SetCustomVisualState(locked ? VisualStateFlagType.Locked : VisualStateFlagType.None);
    }

    /// <returns>False when the player can't go there any more.</returns>
    public bool ButtonGoToLocation() => deepLink != null && DeepLinkUtility.TryNavigateToDeeplink(deepLink, member!);
}
