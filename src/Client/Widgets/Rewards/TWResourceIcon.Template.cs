namespace Ostrevan.Client;

public sealed partial class TWResourceIcon
{
    /// <param name="size">0 for an icon that fills its place.</param>
    public static TWResourceIcon Create(float size = 0)
    {
        var (main, over, mask) = (Picture(), Picture(), new SoftMask { Enabled = false });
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

    static Image Picture() => new() { KeepsAspect = true, RaycastTarget = false };
}
