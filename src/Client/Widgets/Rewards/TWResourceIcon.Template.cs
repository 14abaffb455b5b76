namespace Ostrevan.Client;

public sealed partial class TWResourceIcon
{
    /// <param name="size">0 for an icon that fills its place.</param>
    public static TWResourceIcon Create(float size = 0)
    {
        var main = Picture();
        var over = Picture();
        var mask = new SoftMask { Enabled = false, KeepsAspect = true };
        var icon = new TWResourceIcon
        {
            MainIcon = new TWImage { Image = main }, SubIcon = new TWImage { Image = over }, MainIconMask = new TWSoftMask { Mask = mask },
            AlphaGroup = new CanvasGroup(),
        };
        var place = new SceneObject("Icon", new RectTransform())
        {
            icon, icon.MainIcon, icon.SubIcon, icon.MainIconMask, icon.AlphaGroup,
            new SceneObject("Masked", new RectTransform().Stretch()) { mask, Kit.Stretched(main).Object }, Kit.Stretched(over).Object,
        };
        // Without a picture yet they would be white.
        main.Object.SetActive(false);
        over.Object.SetActive(false);
        if (size > 0) place.Sized(size, size);
        return icon;
    }

    /// <summary>An icon that can be pressed, and then explains what it shows; what the player owns, with all that is known of it.</summary>
    public static TWResourceIcon CreateExplained(float size)
    {
        var icon = Create(size);
        var button = (VyrnButton)Kit.NewButton();
        icon.ToolTipButton = new ResourceToolTipButton { Button = button, ShowDetailsPanelInsteadOfTooltip = true };
        button.Clicked = icon.ToolTipButton.ShowTooltip;
        icon.Object.Add(new SceneObject("Press",
            new RectTransform().Stretch()) { new Image { Color = Color.Clear }, button, icon.ToolTipButton }.Framed());
        return icon;
    }

    static Image Picture() => new() { KeepsAspect = true, RaycastTarget = false };
}
