namespace Ostrevan.Client;

/// <summary>What a set gives, in the colour of its rarity or element.</summary>
public sealed class CharacterSimpleGearSetEffectDisplay : CharacterSimpleStatDisplay
{
    public static Template<CharacterSimpleGearSetEffectDisplay> Template { get; } = new("CharacterGearSetEffect", () =>
    {
        var row = new CharacterSimpleGearSetEffectDisplay { Title = Kit.Text("", bold: true), Value = Kit.Note(""), Icon = CreateIcon(64) };
        Build(row, 112, row.Icon!.Image!.Object, Kit.Column(2, row.Title, row.Value!).Growing());
        return row;
    });

    public void SetData(CharacterGearSetEffectDisplayData data)
    {
        SetData(data.Description, data.Name);
        Icon!.SetImageAddress(data.IconAddress);
        Title.Color = data.EffectElementIndex < 0
            ? ColorPaletteManager.GetColorForRarity(data.EffectRarityIndex) : ColorPaletteManager.GetColorForElement(data.EffectElementIndex);
    }
}
