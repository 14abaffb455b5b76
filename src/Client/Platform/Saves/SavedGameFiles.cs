using Newtonsoft.Json;

namespace Ostrevan.Client;

/// <summary>Stands in for a cloud: each saved game is a file that all windows of the game on this computer share.</summary>
/// <param name="open">From a name to its file.</param>
public sealed class SavedGameFiles(Func<string, PreferenceStore> open, ServiceLine line) : ISavedGames
{
    public void Open(string name, Func<SavedGame, SavedGame, SavedGame>? choose, Action<SavedGame?> onOpened) => line.Call(isReached =>
    {
        var file = open(name);
        if (!isReached || !file.TryRead())
        {
            onOpened(null);
            return;
        }
        var versions = file.Keys.Select(key => JsonConvert.DeserializeObject<SavedGame>(file.GetText(key))!).ToList();
        var kept = versions.Count > 0
            ? versions.Aggregate(choose ?? ChoosePlayedLonger) : new SavedGame(name, "", null, TimeSpan.Zero, DateTime.UnixEpoch, "");
        foreach (var other in versions.Where(version => version != kept)) file.Delete(other.Version);
        file.Flush();
        onOpened(kept);
    });

    /// <summary>A version that another window has written meanwhile stays beside it, until the next one opens both.</summary>
    public void Commit(SavedGame opened, SavedGame next) => line.Call(isReached =>
    {
        if (!isReached) return;
        var file = open(opened.Name);
        file.Delete(opened.Version);
        var version = $"{Guid.NewGuid():N}";
        file.Set(version, JsonConvert.SerializeObject(next with { Version = version }));
        file.Flush();
    });

    static SavedGame ChoosePlayedLonger(SavedGame one, SavedGame other) => other.PlayedTime > one.PlayedTime ? other : one;
}
