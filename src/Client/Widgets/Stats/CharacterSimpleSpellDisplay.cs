namespace Ostrevan.Client;

/// <summary>A spell, and in a battle how much mana it has.</summary>
public sealed class CharacterSimpleSpellDisplay : CharacterSimpleStatDisplay
{
    public const float SpellGroupHeight = 36;
    const float SignSize = 28;

    public required ProgressBar SpellChargeBar { get; init; }
    /// <summary>Gives the bar the colour of its mana.</summary>
    public required TWImage SpellChargeBarBackground { get; init; }
    public required TWImage SpellMasteryIcon { get; init; }
    public required Label SpellManaLabel { get; init; }
    /// <summary>For a spell that is ready.</summary>
    public required ShineEffect ManaBarFullShinyEffect { get; init; }
    public required SceneObject SpellSetGroup { get; init; }
    public required TWImage SpellSetIcon { get; init; }
    public required Label SpellSetLabel { get; init; }

    public static Template<CharacterSimpleSpellDisplay> Template { get; } = new("CharacterSpell", () =>
    {
        var bar = ProgressBar.Create("bar_mana", 0, height: 16);
        var shine = ShineEffect.Create();
        var mana = CreateIcon(SignSize);
        var set = CreateIcon(SignSize);
        var manaLabel = Kit.Note("", Palette.Brass);
        var setLabel = Kit.Note("", Palette.Good);
        var row = new CharacterSimpleSpellDisplay
        {
            Title = Kit.Text("", bold: true), Value = Kit.Note(""), Icon = CreateIcon(72), SpellChargeBar = bar,
            SpellChargeBarBackground = new TWImage { Image = bar.ImageProgress },
            SpellMasteryIcon = mana, SpellManaLabel = manaLabel, ManaBarFullShinyEffect = shine, SpellSetIcon = set,
            SpellSetLabel = setLabel, SpellSetGroup = Kit.Row(6, set.Image!, setLabel.Object.Sized(flexible: 1)),
        };
        bar.Object.Add(shine.Object);
        Build(row, 140, row.Icon!.Image!.Object, Kit.Column(
            4, Kit.Row(Spacing, row.Title.Object.Sized(flexible: 1), Kit.Row(4, mana.Image!, manaLabel)), bar, row.Value!,
            row.SpellSetGroup).Growing());
        foreach (var picture in new[] { row.SpellChargeBarBackground, mana, set }) row.Object.Add(picture);
        return row;
    });

    public void SetData(CharacterSpellDisplayData data)
    {
        SetData(data.Description, data.Name);
        SetIcon(data.IconAddress);
        SpellSetGroup.SetActive(data.SpellSetText != "");
        SpellSetIcon.SetImageAddress(data.SpellSetText == "" ? "" : AssetAddressUtility.MasteryIcon((int)data.ManaSource));
        SpellSetLabel.SetLocalizedText(data.SpellSetText);
        ShowMana(data.Mana, data.ManaSource);
    }

    void ShowMana(ProgressMaxValue? pool, ManaSourceType source)
    {
        foreach (var part in new[] { SpellChargeBar.Object, SpellManaLabel.Object }) part.SetActive(pool != null);
        // Only gems have a colour of their own.
        SpellMasteryIcon.SetImageAddress(
            pool == null || source is < 0 or >= ManaSourceType.Power ? "" : AssetAddressUtility.MasteryIcon((int)source));
        if (pool is not { } mana) return;
        SpellChargeBarBackground.SetImageAddress(AssetAddressUtility.EnemyManaBarBackground((int)source));
        SpellChargeBar.Initialise(mana.Value, 1);
        SpellManaLabel.Text = $"{mana.Current.Localize()} / {mana.CurrentMax.Localize()}";
        if (mana.Value >= 1) ManaBarFullShinyEffect.Play();
        else ManaBarFullShinyEffect.Stop();
    }
}
