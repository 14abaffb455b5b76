namespace Ostrevan.Client;

/// <summary>What a piece of gear may turn into: beside each attribute what takes its place, or beside its element all others.</summary>
public sealed class ReforgeOutlook : VyrnBehaviour
{
    const int MostAttributes = 4;
    const float RowHeight = 46, ElementSize = 56;

    public required AttributeIcon[] CurrentAttributesGroup { get; init; }
    public required AttributeIcon[] NewAttributesGroup { get; init; }
    public required SceneObject ElementReforgeGroup { get; init; }
    public required TWImage ElementReforgeCurrentElement { get; init; }
    public required TWImage[] ElementReforgePotentialElements { get; init; }

    public static ReforgeOutlook Create()
    {
        var current = CreateElement();
        TWImage[] others = [.. Enumerable.Range(1, (int)ElementType.Count - 1).Select(static _ => CreateElement())];
        var outlook = new ReforgeOutlook
        {
            CurrentAttributesGroup = CreateAttributes(), NewAttributesGroup = CreateAttributes(), ElementReforgeCurrentElement = current,
            ElementReforgePotentialElements = others,
            ElementReforgeGroup = Kit.Row(10, [current.Object, CreateArrow().Object, .. others.Select(static other => other.Object)]),
        };
        var rows = outlook.CurrentAttributesGroup.Zip(outlook.NewAttributesGroup, static (now, then) =>
            Kit.Row(8, now.Object.Sized(1, flexible: 1), CreateArrow().Object, then.Object.Sized(1, flexible: 1)));
        Kit.Column(4, [.. rows, outlook.ElementReforgeGroup]).Add(outlook);
        return outlook;
    }

    static AttributeIcon[] CreateAttributes() =>
        [.. Enumerable.Range(0, MostAttributes).Select(static _ => AttributeIcon.Create(Palette.Ink, RowHeight))];

    static TWImage CreateElement()
    {
        var picture = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        _ = new SceneObject("Element", new RectTransform()) { picture, picture.Image }.Sized(ElementSize, ElementSize);
        return picture;
    }

    static Label CreateArrow() => Kit.Text("→", color: Palette.QuietInk);

    /// <summary>Attributes that can only be one thing stay as they are.</summary>
    /// <param name="worn">What the item would replace, or itself.</param>
    public void ShowAttributes(ItemDataProgress item, ItemDataProgress? worn)
    {
        ElementReforgeGroup.SetActive(false);
        var tables = item.BaseItemData?.SecondaryAbilities ?? [];
        var attributes = (item.Attributes ?? []).Where(static attribute =>
            !attribute.Key.Contains("Masteries", StringComparison.Ordinal)).ToArray();
        foreach (var (at, (now, then)) in CurrentAttributesGroup.Zip(NewAttributesGroup).Index())
        {
            now.Object.Parent!.SetActive(at < attributes.Length);
            if (at >= attributes.Length) continue;
            var (name, value) = attributes[at];
            now.SetAttribute(name, value, item, worn);
            if (tables.Length > 0 && RandomItemGenerator.GetAttributeTable(tables, at).ItemAbilityTable is { Length: > 1 })
                then.SetRandom(value, item);
            else then.SetAttribute(name, value, item, worn);
        }
    }

    public void ShowElements(int element)
    {
        foreach (var now in CurrentAttributesGroup) now.Object.Parent!.SetActive(false);
        ElementReforgeGroup.SetActive(true);
        ElementReforgeCurrentElement.SetImageAddress(AssetAddressUtility.MasteryIcon(element));
        var others = Enumerable.Range(0, (int)ElementType.Count).Where(other => other != element);
        foreach (var (picture, other) in ElementReforgePotentialElements.Zip(others))
            picture.SetImageAddress(AssetAddressUtility.MasteryIcon(other));
    }
}
