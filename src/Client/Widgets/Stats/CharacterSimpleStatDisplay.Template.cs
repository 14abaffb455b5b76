using System.Numerics;

namespace Ostrevan.Client;

public partial class CharacterSimpleStatDisplay
{
    protected const float Spacing = 12;

    public static Template<CharacterSimpleStatDisplay> Header { get; } = new("CharacterStatHeader", () =>
    {
        var row = new CharacterSimpleStatDisplay { Title = Kit.Heading("", Palette.Brass) };
        Build(row, 56, row.Title.Object.Growing());
        return row;
    });

    public static Template<CharacterSimpleStatDisplay> Stat { get; } = new("CharacterStat", () =>
    {
        var row = new CharacterSimpleStatDisplay
        {
            Title = Kit.Text(""), Value = Kit.Text("", bold: true, alignment: Anchor.MiddleRight), Icon = CreateIcon(34),
        };
        Build(row, 48, row.Icon!.Image!.Object, row.Title.Object.Growing(), row.Value!);
        return row;
    });

    /// <summary>A row that explains itself when it is pressed.</summary>
    public static CharacterSimpleStatDisplay CreateExplained()
    {
        var title = Kit.Text("");
        var value = Kit.Text("", bold: true, alignment: Anchor.MiddleRight);
        var icon = CreateIcon(40);
        var tip = new SimpleTooltipButton();
        var row = new CharacterSimpleStatDisplay { Title = title, Value = value, Icon = icon, TooltipButton = tip };
        var body = Kit.Pressable("Stat", new VyrnButton { Clicked = tip.OnButtonPressed }, "row", new SceneObject("Line",
            new RectTransform().Stretch(14, 4, 18, 4))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = Spacing, ChildAlignment = Anchor.MiddleLeft }, icon.Image!.Object,
            title.Object.Growing(), value,
        });
        foreach (var part in new Component[] { row, icon, tip }) body.Add(part);
        return row;
    }

    /// <summary>A sign and a value that can be pressed to hear what they are good for.</summary>
    public static CharacterSimpleStatDisplay CreateCompact()
    {
        var value = Kit.Text("", bold: true);
        var icon = CreateIcon(44);
        var tip = new SimpleTooltipButton();
        var row = new CharacterSimpleStatDisplay { Title = Kit.Text(""), Value = value, Icon = icon, TooltipButton = tip };
        row.Title.Object.SetActive(false);
        var body = Kit.Pressable("Stat", new VyrnButton { Clicked = tip.OnButtonPressed }, "pill", icon.Image!.Object, value, row.Title);
        foreach (var part in new Component[]
        {
            row, icon, tip,
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(12, 6), Spacing = 10, ChildAlignment = Anchor.MiddleCenter },
        })
            body.Add(part);
        return row;
    }

    /// <summary>For summaries of a few lines, with a line below each.</summary>
    /// <param name="isMirrored">Value and icon change places.</param>
    internal static Template<CharacterSimpleStatDisplay> CreateSummaryTemplate(bool isMirrored) =>
        new(isMirrored ? "CharacterStatMirrored" : "CharacterStatSummary", () =>
        {
            var (near, far) = isMirrored ? (Anchor.MiddleRight, Anchor.MiddleLeft) : (Anchor.MiddleLeft, Anchor.MiddleRight);
            var line = new Image { Color = Palette.Brass.WithAlpha(0.25f), RaycastTarget = false };
            var row = new CharacterSimpleStatDisplay
            {
                Title = Kit.Text("", alignment: near), Value = Kit.Text("", bold: true, alignment: far), Icon = CreateIcon(30),
                Divider = line, MirrorChildern = isMirrored,
            };
            var below = new SceneObject("Divider",
                new RectTransform { AnchorMin = Vector2.Zero, AnchorMax = Vector2.UnitX, SizeDelta = new Vector2(0, 2) })
                {
                    line, new LayoutElement { IgnoresLayout = true },
                };
            Build(row, 42, below, row.Icon!.Image!.Object, row.Title.Object.Growing(), row.Value!);
            row.Object.Tall(42);
            return row;
        });

    protected static void Build(CharacterSimpleStatDisplay row, float height, params SceneObject[] parts)
    {
        var place = new SceneObject(row.GetType().Name, new RectTransform { SizeDelta = new Vector2(0, height) })
        {
            row, new HorizontalGroup
            {
                FillsAcross = false, Padding = new Padding(8, 4), Spacing = Spacing, ChildAlignment = Anchor.MiddleLeft,
            }, parts,
        };
        if (row.Icon != null) place.Add(row.Icon);
    }

    protected static TWImage CreateIcon(float size)
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        new SceneObject("Icon", new RectTransform()) { picture }.Sized(size, size);
        return new TWImage { Image = picture };
    }
}
