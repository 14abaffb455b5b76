using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A row of a character's sheet: a name and what there is to say of it. A heading is a name alone.</summary>
public class CharacterSimpleStatDisplay : VyrnScrollListCellView
{
    protected const float Spacing = 12;

    public required Label Title { get; init; }
    public Label? Value { get; init; }
    public TWImage? Icon { get; init; }
    /// <summary>Tells more when the row is pressed.</summary>
    public SimpleTooltipButton? TooltipButton { get; init; }

    public static Template<CharacterSimpleStatDisplay> Header { get; } = new("CharacterStatHeader", () =>
    {
        var row = new CharacterSimpleStatDisplay { Title = Kit.Heading("", Palette.Brass) };
        Build(row, 56, row.Title.Object.Growing());
        return row;
    });

    public static Template<CharacterSimpleStatDisplay> Stat { get; } = new("CharacterStat", () =>
    {
        var row = new CharacterSimpleStatDisplay { Title = Kit.Text(""), Value = Kit.Text("", bold: true, alignment: Anchor.MiddleRight), Icon = CreateIcon(34) };
        Build(row, 48, row.Icon!.Image!.Object, row.Title.Object.Growing(), row.Value!);
        return row;
    });

    /// <summary>A row that explains itself when it is pressed.</summary>
    public static CharacterSimpleStatDisplay CreateExplained()
    {
        var (title, value, icon, tip) = (Kit.Text(""), Kit.Text("", bold: true, alignment: Anchor.MiddleRight), CreateIcon(40), new SimpleTooltipButton());
        var row = new CharacterSimpleStatDisplay { Title = title, Value = value, Icon = icon, TooltipButton = tip };
        var body = Kit.Pressable("Stat", new VyrnButton { Clicked = tip.OnButtonPressed }, "row", new SceneObject("Line", new RectTransform().Stretch(14, 4, 18, 4))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = Spacing, ChildAlignment = Anchor.MiddleLeft }, icon.Image!.Object, title.Object.Growing(), value,
        });
        foreach (var part in new Component[] { row, icon, tip }) body.Add(part);
        return row;
    }

    protected static void Build(CharacterSimpleStatDisplay row, float height, params SceneObject[] parts)
    {
        var place = new SceneObject(row.GetType().Name, new RectTransform { SizeDelta = new Vector2(0, height) })
        {
            row, new HorizontalGroup { FillsAcross = false, Padding = new Padding(8, 4), Spacing = Spacing, ChildAlignment = Anchor.MiddleLeft }, parts,
        };
        if (row.Icon != null) place.Add(row.Icon);
    }

    protected static TWImage CreateIcon(float size)
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        new SceneObject("Icon", new RectTransform()) { picture }.Sized(size, size);
        return new TWImage { Image = picture };
    }

    public void SetData(string value, string title)
    {
        Title.SetLocalizedText(title);
        Value?.SetLocalizedText(value);
        TooltipButton?.SetActive(false);
    }

    /// <param name="statBase">Names the text and the icon.</param>
    public void SetDataWithBase(string value, string statBase, int elementIndex = -1, bool smallIcon = true)
    {
        SetData(value, $"[{statBase.ToUpperInvariant()}{(elementIndex < 0 ? "" : $"_{elementIndex:00}")}_HEADER]");
        Icon?.SetImageAddress(AssetAddressUtility.CharacterStatIcon(statBase.ToLowerInvariant(), elementIndex, smallIcon));
    }

    public void SetToolTipData(string title, string description)
    {
        TooltipButton?.SetToolTipData(title, description);
        TooltipButton?.SetActive(true);
    }

    public void SetData(CharacterSimpleDisplayStatData data)
    {
        SetData(data.Value + " " + data.CompareValue, data.LabelCode);
        Icon?.SetImageAddress(data.IconAddress);
    }
}
