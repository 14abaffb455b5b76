namespace Ostrevan.Client;

/// <summary>The kept poses of all places. They belong to whoever framed them.</summary>
sealed class CameraPoses
{
    readonly Dictionary<string, PreviewCameraSettings> all = UserPreferences.CheatMenu.CameraPoses is { Length: > 0 } text
        ? JsonUtility.DeserializeObject<Dictionary<string, PreviewCameraSettings>>(text)! : [];

    public PreviewCameraSettings Find(int place, bool isEpic)
    {
        var name = AssetAddressUtility.EnvironmentScene(place) + (isEpic ? "_Epic" : "");
        return all.TryGetValue(name, out var poses) ? poses : all[name] = new PreviewCameraSettings();
    }

    public void Save() => UserPreferences.CheatMenu.CameraPoses = JsonUtility.SerializeObject(all);
}
