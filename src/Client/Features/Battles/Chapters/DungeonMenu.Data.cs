namespace Ostrevan.Client;

public sealed partial class DungeonMenu
{
    /// <summary>Opens the menu at the dungeon of a chapter.</summary>
    public sealed class InitData(int chapterId) : MenuData
    {
        /// <summary>The chapter's quest.</summary>
        public int ChapterId { get; } = chapterId;
    }

    /// <summary>How hard a player wants the dungeon of a chapter.</summary>
    /// <param name="ChapterId">The chapter's quest.</param>
    public sealed record PlayerDungeonSettings(int ChapterId, int HighestDifficultyCompleted, int DifficultyLevel);
}
