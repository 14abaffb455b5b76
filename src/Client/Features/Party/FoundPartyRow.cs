namespace Ostrevan.Client;

/// <summary>A party that was found, or the title above those of one kind.</summary>
public sealed record FoundPartyRow(string Title, FoundParty? Party);
