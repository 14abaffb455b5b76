namespace Ostrevan.Client;

/// <summary>Something that a follower can do for the player.</summary>
/// <param name="Recipe">Names its picture and its texts.</param>
/// <param name="Index">Among all that the follower will know one day.</param>
/// <param name="Lock">Says what it waits for; empty when it is open.</param>
public sealed record BuildingEntry(string Role, string Recipe, int Index, int Rarity, string Lock)
{
    /// <summary>Shows the way up from the rarity below.</summary>
    public bool IsStep { get; init; }
}
