namespace Ostrevan.Client;

/// <summary>Stands between two groups of rewards, with the class of hero that the second one is for.</summary>
public sealed class ResourceListHeroClassDivider : VyrnScrollListCellView
{
    const float Width = 40, Height = 160, IconSize = 36;

    public TWImage? ClassImage { get; set; }
    public Label? ClassNameLabel { get; set; }

    public static Template<ResourceListHeroClassDivider> Template { get; } = new("ResourceListDivider", () =>
    {
        var icon = new Image { KeepsAspect = true, RaycastTarget = false };
        var divider = new ResourceListHeroClassDivider { ClassImage = new TWImage { Image = icon } };
        var line = Kit.Box("Line", 4).Placed(new(0.5f, 0.5f));
        ((RectTransform)line.Transform).SetSize(1, Height * 0.7f);
        line.Add(new Image { Color = Palette.Brass.WithAlpha(0.6f), RaycastTarget = false });
        var place = new SceneObject("Class", new RectTransform()) { divider.ClassImage, Kit.Stretched(icon) }.Placed(new(0.5f, 0.5f));
        ((RectTransform)place.Transform).SizeDelta = new(IconSize);
        icon.Object.SetActive(false);
        Kit.Box("Divider", Width, Height).Add(divider);
        divider.Object.Add([line, place]);
        return divider;
    });

    /// <summary>Lies across a column of rewards.</summary>
    public static ResourceListHeroClassDivider CreateRow()
    {
        var icon = new Image { KeepsAspect = true, RaycastTarget = false };
        var name = Kit.Text("", FontSizes.Note, Palette.Light, bold: true);
        var divider = new ResourceListHeroClassDivider { ClassImage = new TWImage { Image = icon }, ClassNameLabel = name };
        var place = new SceneObject("Class", new RectTransform()) { icon, divider.ClassImage }.Sized(IconSize, IconSize);
        Kit.Row(10, Kit.DividerLine("line_left"), place, name.Object, Kit.DividerLine("line_right")).Add(divider);
        return divider;
    }

    public void SetClassData(ProfessionType profession)
    {
        ClassImage?.SetImageAddress(AssetAddressUtility.ProfessionIcon(profession));
        ClassNameLabel?.SetLocalizedText(profession.Localize());
    }
}
