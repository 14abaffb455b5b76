namespace Ostrevan;

/// <summary>What a game has come to with an action: equal on both sides as long as they play the same game.</summary>
/// <param name="Action">Its kind.</param>
/// <param name="Seed">Of the next draw.</param>
/// <param name="State">The hash of all else.</param>
public readonly record struct Step(int Action, uint Seed, int State);
