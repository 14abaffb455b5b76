namespace Ostrevan.Client;

/// <summary>A party that was found, or the title above those of one kind.</summary>
/// <param name="Kind">What the player has to do with it.</param>
public sealed record FoundPartyRow(string Kind, FoundParty? Party);
