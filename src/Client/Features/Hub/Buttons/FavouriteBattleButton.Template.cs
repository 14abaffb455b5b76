namespace Ostrevan.Client;

public sealed partial class FavouriteBattleButton
{
    const int MostIcons = 4;

    /// <summary>A sheet of parchment with the hub's green button.</summary>
    public static FavouriteBattleButton Create()
    {
        FavouriteBattleButton? favourite = null;
        var button = (VyrnButton)Kit.CallToAction(" ", () => favourite!.OnButtonSelected());
        Label title = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true), extra = Words(FontSizes.Note), full = Words(FontSizes.Note);
        var (single, icon) = HubLook.Medallion(96, "ring");
        var several = Enumerable.Range(0, MostIcons).Select(_ => HubLook.Medallion(56)).ToArray();
        var count = Kit.Text("", FontSizes.Body, Palette.Ink, bold: true);
        favourite = new FavouriteBattleButton
        {
            Button = button, ButtonText = button.Object.GetComponentInChildren<Label>(includeInactive: true)!, TitleText = title,
            ExtraText = extra, FullText = full, ProgressBar = ProgressBar.Create("bar_brass", isTold: true),
            SingleIconContainer = single, SingleIcon = icon, MultipleIconContainer = Kit.Row(10, [.. several.Select(one => one.Ring)]),
            MultipleIcons = [.. several.Select(one => one.Picture)], ResourceCountContainer = Kit.Row(10, count), ResourceCountText = count,
            IconColors = Color.White,
        };
        var texts = Kit.Column(2, extra, title);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var sheet = Kit.Parchment(
            Kit.Row(20, single, texts.Growing()), full, favourite.MultipleIconContainer, favourite.ResourceCountContainer,
            favourite.ProgressBar, Kit.Spacer(), button);
        sheet.Add(favourite);
        return favourite;
    }

    static Label Words(float size) => Kit.Text("", size, Palette.QuietInk);
}
