namespace Ostrevan.Client;

/// <summary>One of the things in a bundle. It takes no room while there is none.</summary>
public sealed class BundleResourceIcon : VyrnBehaviour
{
    public required SimpleListItem ResourceIcon { get; init; }

    /// <param name="ink">Of the amount beside the picture; none for the picture alone.</param>
    public static BundleResourceIcon Create(float size, Color? ink = null)
    {
        var amount = Kit.Text("", FontSizes.Body, ink, bold: true);
        amount.Wraps = false;
        var item = new SimpleListItem { Icon = TWResourceIcon.Create(size), Label = ink == null ? null : amount, NumberFormat = "" };
        var icon = new BundleResourceIcon { ResourceIcon = item };
        var place = ink == null ? Kit.Row(0, item.Icon) : Kit.Row(6, item.Icon, amount);
        place.Add(item);
        place.Add(icon);
        return icon;
    }

    /// <param name="parent">Has names of its own for some currencies.</param>
    public void SetData(ResourceChange? resource, IResourceCurrencyParent? parent = null)
    {
        Object.SetActive(resource != null);
        if (resource is ChangeIntAdd add && RewardUtility.GetCurrencyFileBase(add.Hash, parent) is { } currency)
            ResourceIcon.SetData(AssetAddressUtility.ResourceIcon(currency), add.Value.Localize(), setSubLabelActive: false);
        else if (resource != null) ResourceIcon.SetData(resource);
    }

    /// <param name="textId">Stands in place of the amount.</param>
    public void SetData(int hash, string textId)
    {
        Object.SetActive(true);
        ResourceIcon.SetData(hash, textId);
    }
}
