using System.Text;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// For whoever chooses fonts.
public sealed partial class LocalizationManager
{
    /// <summary>Logs the letters of each language, and those that one font has to have for all languages of Europe.</summary>
    public static TaskHandle FindUniqueCharactersForAllLanguages() => Engine.Tasks.Start(FindUniqueCharactersAsync());

    static IEnumerator<Wait> FindUniqueCharactersAsync()
    {
        var european = new StringBuilder();
        for (var language = LanguageType.English; language < LanguageType.Count; language++)
        {
            var address = GetLocalizationFile(CoreFile, GetLocalizationCodeShortForLanguage(language));
            string? text = null;
            BeginLoad(address, loaded => text = loaded);
            yield return Wait.While(() => text == null);
            if (text == "")
            {
                Debug.Log($"Cannot Find file for {language}");
                continue;
            }
            var texts = string.Concat(Read(text!).Values);
            ClientAssetManager.Inst.UnloadLoadedAsset(address);
            Debug.Log($"{language} Unique Characters = \"{LocalizationUtility.FindUniqueCharactersInString(texts)}\"");
            if (language <= LanguageType.Russian) european.Append(texts);
        }
        Debug.Log($"EFIGSR Character Set = {LocalizationUtility.FindUniqueCharactersInString($"{european}")}");
    }
}
