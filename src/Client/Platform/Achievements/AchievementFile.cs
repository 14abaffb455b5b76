namespace Ostrevan.Client;

/// <summary>Stands in for a platform's achievements: keeps them in a file, and lists them in a message.</summary>
public sealed class AchievementFile(PreferenceStore store, ServiceLine line) : IAchievementService
{
    const string Progress = "Progress ", Stat = "Stat ";

    static IEnumerable<string> Ids => Enumerable.Range(0, (int)AchievementID.Count).Select(id => $"{(AchievementID)id}");

    public void LoadAchievements(Action<IReadOnlyDictionary<string, bool>?> onLoaded) =>
        line.Call(isReached => onLoaded(isReached ? Ids.ToDictionary(id => id, id => ProgressOf(id) >= 100) : null));

    public void ReportProgress(string id, double percent, Action<bool> onDone) => line.Call(isReached =>
    {
        if (isReached && percent > ProgressOf(id)) store.Set(Progress + id, (float)percent);
        if (percent >= 100) store.Flush();
        onDone(isReached);
    });

    public void SaveStat(string id, float value) => store.Set(Stat + id, value);

    public void Reset() => store.DeleteAll();

    public bool ShowAchievements()
    {
        if (line.IsDown) return false;
        var earned = from id in Ids.Index() where ProgressOf(id.Item) >= 100 select $"[ACHIEVEMENT_{id.Index:00}_NAME]".Localize();
        MessageDialog.ShowMessage("[ACHIEVEMENTS]", earned.Any() ? string.Join('\n', earned) : "[ACHIEVEMENTS_NONE]");
        return true;
    }

    float ProgressOf(string id) => store.GetFloat(Progress + id);
}
