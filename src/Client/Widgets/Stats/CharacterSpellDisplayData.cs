namespace Ostrevan.Client;

/// <summary>A spell, with its mana while there is a battle.</summary>
/// <param name="Mana">None where nobody collects any.</param>
public sealed record CharacterSpellDisplayData(string Name, string Description, string IconAddress, ProgressMaxValue? Mana)
    : CharacterDisplayStatData(Name)
{
    /// <summary>What fills it.</summary>
    public ManaSourceType ManaSource { get; init; } = ManaSourceType.None;
    /// <summary>What the spell gains from others of its colour; empty for nothing.</summary>
    public string SpellSetText { get; init; } = "";
}
