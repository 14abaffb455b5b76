namespace Ostrevan.Client;

/// <summary>Stands in for a platform's achievements: keeps them in a file, and lists them in a message.</summary>
public sealed class AchievementFile(PreferenceStore store, ServiceLine line) : IAchievementService
{
    const string Progress = "Progress ", Stat = "Stat ";

    static IEnumerable<string> Ids => Enum.GetValues<AchievementID>().Where(id => id is > AchievementID.None and < AchievementID.Count).Select(id => $"{id}");

    public void LoadAchievements(Action<IReadOnlyDictionary<string, bool>?> onLoaded) =>
        line.Call(isReached => onLoaded(isReached ? Ids.ToDictionary(id => id, id => ProgressOf(id) >= 100) : null));

    public void ReportProgress(string id, double percent, Action<bool> onDone) => line.Call(isReached =>
    {
        if (isReached && percent > ProgressOf(id)) Keep(Progress + id, (float)percent);
        onDone(isReached);
    });

    public void SaveStat(string id, float value) => Keep(Stat + id, value);

    public bool ShowAchievements()
    {
        if (line.IsDown) return false;
        var earned = Ids.Index().Where(id => ProgressOf(id.Item) >= 100).Select(id => $"[ACHIEVEMENT_{id.Index:00}_NAME]".Localize()).ToList();
        MessageDialog.ShowMessage("[ACHIEVEMENTS]", earned.Count > 0 ? string.Join('\n', earned) : "[ACHIEVEMENTS_NONE]");
        return true;
    }

    float ProgressOf(string id) => store.GetFloat(Progress + id);

    void Keep(string key, float value)
    {
        store.Set(key, value);
        store.Flush();
    }
}
