namespace Ostrevan.Client;

/// <summary>The kept poses of all places, in a file of the content.</summary>
sealed class CameraPoses
{
    const string File = "Workshop/CameraPoses.json";

    readonly Dictionary<string, PreviewCameraSettings> all =
        Engine.Current.Content.ReadText(File) is { } text ? JsonUtility.DeserializeObject<Dictionary<string, PreviewCameraSettings>>(text)! : [];

    public PreviewCameraSettings Find(int place, bool isEpic)
    {
        var name = AssetAddressUtility.EnvironmentScene(place) + (isEpic ? "_Epic" : "");
        return all.TryGetValue(name, out var poses) ? poses : all[name] = new PreviewCameraSettings();
    }

    public void Save() => Engine.Current.Content.WriteText(File, JsonUtility.SerializeObject(
        all.Where(static place => place.Value.PreviewCameraSettingsValues.Count > 0).OrderBy(static place => place.Key, StringComparer.Ordinal)
            .ToDictionary(), pretty: true));
}
