namespace Ostrevan.Client;

/// <summary>The platform's achievements and statistics, by their ids there.</summary>
public interface IAchievementService
{
    /// <summary>All that the platform knows, and which of them the player has; none when it cannot be reached.</summary>
    void LoadAchievements(Action<IReadOnlyDictionary<string, bool>?> onLoaded);

    /// <param name="percent">100 awards it.</param>
    void ReportProgress(string id, double percent, Action<bool> onDone);

    void SaveStat(string id, float value);

    /// <summary>The player begins anew.</summary>
    void Reset();

    /// <summary>Opens the platform's own list. False when there is none now.</summary>
    bool ShowAchievements();
}
