namespace Ostrevan.Client;

/// <summary>Files that a platform keeps for the player's other devices. Two devices may have written one at the same time.</summary>
public interface ISavedGames
{
    /// <param name="choose">Which of two versions is kept, by default the one that was played longer.</param>
    /// <param name="onOpened">Gets an empty one for a new name, and none when the service cannot be reached.</param>
    void Open(string name, Func<SavedGame, SavedGame, SavedGame>? choose, Action<SavedGame?> onOpened);

    /// <summary>Takes the place of the version that was opened.</summary>
    void Commit(SavedGame opened, SavedGame next);
}

/// <param name="Version">Names it among others of the same name; empty for a new one.</param>
/// <param name="Data">None when it cannot be read.</param>
public sealed record SavedGame(string Name, string Version, string? Data, TimeSpan PlayedTime, DateTime LastModified, string Description);
