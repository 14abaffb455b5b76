namespace Ostrevan.Client;

/// <summary>What several pieces of one set give together.</summary>
/// <param name="EffectElementIndex">-1 for none.</param>
public sealed record CharacterGearSetEffectDisplayData(
    string Name, string Description, string IconAddress, int EffectRarityIndex, int EffectElementIndex)
    : CharacterDisplayStatData(Name);
