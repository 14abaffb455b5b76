namespace Ostrevan.Client;

/// <summary>Some resources side by side, or a heading.</summary>
public sealed class WalletRow : ItemRow<WalletEntryData[]>
{
    public const float Height = 72;
    const int MostEntries = 5;
    const float IconSize = 52;

    readonly Label heading = Kit.Text("", color: Palette.Brass, bold: true);
    readonly (SceneObject Place, SimpleListItem Item, Label Amount)[] resources =
        [.. Enumerable.Range(0, MostEntries).Select(_ => CreateResource())];

    public WalletRow()
    {
        _ = new SceneObject("Wallet", new RectTransform { SizeDelta = new(0, Height) })
        {
            this, new HorizontalGroup { FillsAcross = false, Padding = new Padding(14, 4), Spacing = 12,
                ChildAlignment = Anchor.MiddleLeft },
            heading.Object.Growing(), resources.Select(resource => resource.Place),
        };
    }

    protected override void Show(WalletEntryData[] item)
    {
        var isHeading = item is [{ IsTextLabel: true }];
        heading.Object.SetActive(isHeading);
        if (isHeading) heading.SetLocalizedText(item[0].Label);
        for (var i = 0; i < resources.Length; i++)
        {
            var (place, resource, amount) = resources[i];
            place.SetActive(!isHeading && i < item.Length);
            if (!place.ActiveSelf) continue;
            resource.Object.SetActive(item[i] != WalletEntryData.Gap);
            if (!resource.Object.ActiveSelf) continue;
            if (resource.Hash != item[i].ItemHash) resource.SetData(item[i].ItemHash, "");
            amount.Text = item[i].Tell();
            // A gain has the row to itself, and may be the first of its kind.
            if (item[i].OriginalAmount != null) amount.Text += "  " + NameOf(item[i]);
        }
    }

    static string NameOf(WalletEntryData entry) =>
        LocalizationCodesUtility.GetResourceName(entry.ItemHash, plural: entry.Amount != 1).Localize().AfterNumber();

    /// <summary>Pressed, it tells what it is.</summary>
    static (SceneObject, SimpleListItem, Label) CreateResource()
    {
        var amount = Kit.Text("", bold: true);
        amount.Wraps = false;
        var item = new SimpleListItem { Icon = TWResourceIcon.Create(IconSize) };
        item.Button = new VyrnButton { Clicked = item.ButtonOpenMenuOrTooltip };
        var body = Kit.Pressable("Resource", item.Button, "row", item.Icon, amount.Object.Growing());
        body.Add(new HorizontalGroup { FillsAcross = false, Padding = new Padding(10, 4), Spacing = 10,
            ChildAlignment = Anchor.MiddleLeft });
        body.Add(item);
        var place = new SceneObject("Place", new RectTransform()) { Kit.Stretched(item).Object };
        return (place.Sized(1, Height - 8).Growing(), item, amount);
    }
}
