namespace Ostrevan.Client;

/// <summary>Links that belong together: to web pages, or to screens of the game. One page alone is read where it stands.</summary>
public static class SettingsSupportLinkGroup
{
    const float ButtonWidth = 460, ButtonHeight = 84, PictureSize = 44, Edge = 24;

    /// <param name="groupName">A key.</param>
    public static SceneObject Create(string groupName, GameVariables.LinkButtonData[] links) =>
        links is [{ } only] && ReadingMenu.FindText(only.Link) is { } text
            ? Kit.Column(14, Kit.Heading(NameOf(only)), text)
            : Kit.Column(14, Kit.Heading(groupName), new SceneObject("Links", new RectTransform())
            {
                new GridGroup { CellSize = new(ButtonWidth, ButtonHeight), Spacing = new(16), ChildAlignment = Anchor.UpperCenter },
                links.Select(CreateButton),
            });

    static string NameOf(GameVariables.LinkButtonData link) => $"[{link.LinkBase}]".ToUpperInvariant();

    static SceneObject CreateButton(GameVariables.LinkButtonData link)
    {
        var button = Kit.Button(NameOf(link), () => OpenLink(link.Link, link.Secure));
        var icon = AssetAddressUtility.SettingsLinkIcon(link.OverrideLinkIcon == "" ? link.LinkBase : link.OverrideLinkIcon);
        if (link.OverrideLinkIcon == "Clear" || !ClientAssetManager.Inst.DoesAssetExist<Sprite>(icon)) return button;
        var picture = Kit.Icon(icon, PictureSize).Object.Placed(new(0, 0.5f), new(Edge, 0));
        picture.GetComponent<LayoutElement>()!.IgnoresLayout = true;
        button.Object.GetComponentInChildren<Label>(includeInactive: true)!.Rectangle!.Stretch(Edge + PictureSize + 6, 8, Edge, 8);
        button.Object.Add(picture);
        return button;
    }

    /// <exception cref="ArgumentException">There is nowhere to go.</exception>
    public static void OpenLink(string link, bool secure)
    {
        ArgumentException.ThrowIfNullOrEmpty(link);
        GameManager.OpenLink(link, secureURL: secure);
    }
}
