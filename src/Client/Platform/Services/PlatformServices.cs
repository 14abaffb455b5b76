namespace Ostrevan.Client;

/// <summary>The services around the game. A platform that has one of its own puts it here, and nothing else changes.</summary>
public sealed record PlatformServices
{
    /// <summary>The folder beside the settings.</summary>
    const string Own = "services";

    public required IPlayerService Players { get; init; }
    public required ISavedGames SavedGames { get; init; }
    public required IAchievementService Achievements { get; init; }
    public required ICrashReportService CrashReports { get; init; }
    public required IAttributionService Attribution { get; init; }
    public required INotifications Notifications { get; init; }
    public required ActivityManager Activities { get; init; }
    public required RewardedAdsManager RewardedAds { get; init; }
    public required OnlineSessionManager OnlineSessions { get; init; }

    /// <summary>Deletes what lies on this computer, for whoever is about to leave. What a platform keeps elsewhere stays.</summary>
    public Action DeleteFiles { get; init; } = static () => { };

    /// <summary>For computers, which have none: files in a folder stand in for each of them.</summary>
    /// <param name="folder">Null keeps nothing beyond this run.</param>
    public static PlatformServices CreateLocal(string? folder, ServiceLine line)
    {
        // What a cloud keeps for the player outlasts whatever is deleted on the computer.
        var cloud = UserPreferences.Connection.LocalServer == null ? "cloud" : Own;
        return new PlatformServices
        {
            Players = new LocalPlayerService(Open("player", cloud), line),
            SavedGames = new SavedGameFiles(name => new PreferenceStore(FolderOf(name, cloud)), line),
            Achievements = new AchievementFile(Open("achievements"), line),
            CrashReports = new CrashReportFiles(FolderOf("crashes")),
            Attribution = new AttributionLog(Open("attribution")),
            Notifications = new NotificationFile(Open("notifications")),
            Activities = new ActivityCards(Open("activities")),
            RewardedAds = new SimulatedRewardedAds(),
            OnlineSessions = new PartyCard(Open("party")),
            DeleteFiles = DeleteFiles,
        };

        string? FolderOf(string name, string place = Own) => folder == null ? null : Path.Combine(folder, place, name);

        // What must not get lost is written at once, the rest when the game ends.
        PreferenceStore Open(string name, string place = Own)
        {
            var store = new PreferenceStore(FolderOf(name + ".json", place));
            Engine.Current.Application.Quitting += () => store.Flush();
            return store;
        }

        // What the game still notes until its end goes, too.
        void DeleteFiles()
        {
            if (folder == null) return;
            DeleteFolder(Path.Combine(folder, Own));
            Engine.Current.Application.Quitting += () => DeleteFolder(Path.Combine(folder, Own));
        }
    }

    static void DeleteFolder(string folder)
    {
        try
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Not all that the services keep could be deleted: {exception.Message}");
        }
    }
}
