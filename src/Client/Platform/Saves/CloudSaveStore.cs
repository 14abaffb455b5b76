namespace Ostrevan.Client;

/// <summary>Fetches the player's settings from the platform's saved games once the player has signed in there, and puts them back when they
/// change.</summary>
public sealed class CloudSaveStore(UserManager users, ISavedGames games, CloudSaveData data)
{
    string? cloudFileName;

    /// <summary>It stays the same when somebody else signs in.</summary>
    string CloudFileName => cloudFileName ??= $"{users.GetUniqueUserID()}_CloudSave.json";

    /// <summary>The settings on this device can be used meanwhile.</summary>
    public IEnumerator<Wait> InitAsync()
    {
        data.Status = CloudDataStatus.Pending;
        data.Upload = SaveToCloud;
        data.Download = () => Engine.Current.Tasks.Start(GetCloudDataAsync());
        yield return Wait.Until(() => users.LoggedIn, mayLast: true);
        yield return Wait.For(GetCloudDataAsync());
    }

    /// <summary>A service that cannot join two versions by itself is told which one to keep.</summary>
    IEnumerator<Wait> GetCloudDataAsync()
    {
        foreach (var choose in new[] { null, (Func<SavedGame, SavedGame, SavedGame>)ResolveSaveGameConflict })
        {
            var hasAnswered = false;
            var end = Engine.Current.Clock.RealTime + PlatformManager.TimeOutTime;
            SavedGame? found = null;
            games.Open(CloudFileName, choose, opened => (found, hasAnswered) = (opened, true));
            yield return Wait.Until(() => hasAnswered || Engine.Current.Clock.RealTime > end, mayLast: true);
            if (found == null) continue;
            data.SetDownloadedCloudData(found.Data ?? "");
            yield break;
        }
        data.SetDownloadedCloudData("");
    }

    /// <summary>The later one of two versions that can be read.</summary>
    internal static SavedGame ResolveSaveGameConflict(SavedGame original, SavedGame unmerged)
    {
        if (original.Data == null) return unmerged;
        return unmerged.Data != null && unmerged.LastModified > original.LastModified ? unmerged : original;
    }

    /// <summary>Time passes for all devices, so that the last copy always counts as played the longest.</summary>
    void SaveToCloud(string json)
    {
        if (!users.LoggedIn) return;
        games.Open(CloudFileName, null, opened =>
        {
            if (opened == null || !data.MayReplace(opened.Data ?? "")) return;
            var now = Utc.Clock.GetUtcNow().UtcDateTime;
            games.Commit(opened, opened with
            {
                Data = json, PlayedTime = now - DateTime.UnixEpoch, LastModified = now, Description = $"Ostrevan Save Data: {now:u}",
            });
        });
    }
}
