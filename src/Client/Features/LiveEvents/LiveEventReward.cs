namespace Ostrevan.Client;

/// <summary>A step on the way through a live event.</summary>
/// <param name="Index">From 0.</param>
/// <param name="IsWaiting">Whether the player can take it once those before it are taken.</param>
public sealed record LiveEventReward(int Index, int ScoreRequired, int ChestTier, bool IsCollected, bool IsWaiting);
