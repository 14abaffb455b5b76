using System.Globalization;

namespace Ostrevan.Server;

/// <summary>The texts of one language, read from the content; a key without a text shows as itself.</summary>
public sealed class ContentTexts(ServerContent content, string language = "enUS") : ITexts
{
    readonly Dictionary<string, string> texts =
        JsonUtility.DeserializeObject<Dictionary<string, string>>(
            content.Read($"Localization/Tarnwyrd_Core_{language}.json"))!;

    public bool EntryExists(string key) => texts.ContainsKey(key);

    public string GetText(string key, params object?[] args) =>
        Placeholders.Fill(texts.GetValueOrDefault(key, key), args, CultureInfo.InvariantCulture);
}
