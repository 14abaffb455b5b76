namespace Ostrevan.Client;

/// <summary>A spell, and in a battle how much mana it has.</summary>
public sealed class CharacterSimpleSpellDisplay : CharacterSimpleStatDisplay
{
    public const float SpellGroupHeight = 32;

    public required ProgressBar SpellChargeBar { get; init; }
    public required Label SpellManaLabel { get; init; }
    public required Label SpellSetLabel { get; init; }

    public static Template<CharacterSimpleSpellDisplay> Template { get; } = new("CharacterSpell", () =>
    {
        var row = new CharacterSimpleSpellDisplay
        {
            Title = Kit.Text("", bold: true), Value = Kit.Note(""), Icon = CreateIcon(72), SpellChargeBar = ProgressBar.Create("bar_mana", 0, height: 12),
            SpellManaLabel = Kit.Note("", Palette.Brass), SpellSetLabel = Kit.Note("", Palette.Good),
        };
        Build(row, 140, row.Icon!.Image!.Object, Kit.Column(
            4, Kit.Row(Spacing, row.Title.Object.Growing(), row.SpellManaLabel), row.SpellChargeBar, row.Value!, row.SpellSetLabel).Growing());
        return row;
    });

    public void SetData(CharacterSpellDisplayData data)
    {
        SetData(data.Description, data.Name);
        Icon!.SetImageAddress(data.IconAddress);
        foreach (var part in new[] { SpellChargeBar.Object, SpellManaLabel.Object }) part.SetActive(data.Mana != null);
        SpellSetLabel.Object.SetActive(data.SpellSetText != "");
        SpellSetLabel.SetLocalizedText(data.SpellSetText);
        if (data.Mana is not { } mana) return;
        SpellChargeBar.Initialise(mana.Value, 1);
        SpellManaLabel.Text = $"{mana.Current.Localize()} / {mana.CurrentMax.Localize()}";
    }
}
