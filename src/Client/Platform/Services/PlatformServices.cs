namespace Ostrevan.Client;

/// <summary>The services around the game. A platform that has one of its own puts it here, and nothing else changes.</summary>
public sealed record PlatformServices
{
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
        return new PlatformServices
        {
            Players = new LocalPlayerService(Open("player"), line),
            SavedGames = new SavedGameFiles(name => new PreferenceStore(FolderOf(name)), line),
            Achievements = new AchievementFile(Open("achievements"), line),
            CrashReports = new CrashReportFiles(FolderOf("crashes")),
            Attribution = new AttributionLog(Open("attribution")),
            Notifications = new NotificationFile(Open("notifications")),
            Activities = new ActivityCards(Open("activities")),
            RewardedAds = new SimulatedRewardedAds(),
            OnlineSessions = new PartyCard(Open("party")),
            DeleteFiles = DeleteFiles,
        };

        string? FolderOf(string name) => folder == null ? null : Path.Combine(folder, "services", name);

        // What must not get lost is written at once, the rest when the game ends.
        PreferenceStore Open(string name)
        {
            var store = new PreferenceStore(FolderOf(name + ".json"));
            Engine.Current.Application.Quitting += () => store.Flush();
            return store;
        }

        // What the game still notes until its end goes, too.
        void DeleteFiles()
        {
            if (folder == null) return;
            DeleteFolder(Path.Combine(folder, "services"));
            Engine.Current.Application.Quitting += () => DeleteFolder(Path.Combine(folder, "services"));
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
