namespace Ostrevan.Client;

/// <summary>How hard a player wants the dungeon of a chapter.</summary>
/// <param name="ChapterId">The chapter's quest.</param>
public sealed record PlayerDungeonSettings(int ChapterId, int HighestDifficultyCompleted, int DifficultyLevel);
