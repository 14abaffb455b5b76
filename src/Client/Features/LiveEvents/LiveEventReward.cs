namespace Ostrevan.Client;

/// <summary>A step on the way through a live event.</summary>
/// <param name="Index">From 0.</param>
public sealed record LiveEventReward(int Index, int ScoreRequired, int ChestTier, bool IsCollected, int PlayerScore);
