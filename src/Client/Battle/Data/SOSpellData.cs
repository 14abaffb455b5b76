namespace Ostrevan.Client;

/// <summary>A spell that is no part of the game's data.</summary>
public sealed class SOSpellData : DataAsset
{
    public SpellData Spell { get; set; } = new();
}
