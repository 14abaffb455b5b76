namespace Ostrevan.Client;

/// <summary>One of the numbers that everybody asks for: a big value below its sign, with its name.</summary>
public sealed class CharacterBonusStatDisplay : CharacterSimpleStatDisplay
{
    const float TitleHeight = 32;

    public required Label BonusLabel { get; init; }
    /// <summary>An empty bonus leaves no gap.</summary>
    public bool DisableBonusLabelIfEmpty { get; init; } = true;

    public static CharacterBonusStatDisplay Create(string stat)
    {
        var display = new CharacterBonusStatDisplay
        {
            Title = Centered(FontSizes.Note, Palette.Quiet), Value = Centered(FontSizes.Heading, Palette.Cream),
            BonusLabel = Centered(FontSizes.Note, Palette.Cream),
        };
        var tile = Kit.Column(2, Kit.Icon(AssetAddressUtility.CharacterStatIcon(stat), 48), display.Value!,
            display.Title.Object.Sized(height: TitleHeight), display.BonusLabel);
        tile.Add(display);
        tile.Growing();
        return display;
    }

    public void SetData(string value, string title, string bonus)
    {
        SetData(value, title);
        BonusLabel.SetLocalizedText(bonus);
        BonusLabel.Object.SetActive(!DisableBonusLabelIfEmpty || bonus != "");
    }

    static Label Centered(float size, Color color)
    {
        var label = Kit.Text("", size, color, bold: size > FontSizes.Note, Anchor.MiddleCenter);
        label.Wraps = false;
        return label;
    }
}
