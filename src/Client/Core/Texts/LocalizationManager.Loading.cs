using System.Globalization;
using Newtonsoft.Json;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// Loading the texts: the core file when the language is set, the rest after login, and what single screens bring along.
public sealed partial class LocalizationManager
{
    const string CoreFile = "Core", TipFile = "LoadingScreenTips", TipKey = "[LOADING_TIP_";

    public TaskHandle Init(LanguageType language) => BeginSetLanguage(language);

    /// <summary>Loads the core texts of the language. Setting the present language again changes nothing.</summary>
    public TaskHandle BeginSetLanguage(LanguageType language)
    {
        if (language == Language) return SetLanguageHandle;
        ChangeLanguage(language);
        return SetLanguageHandle = Engine.Tasks.StartSingle(SetLanguageAsync(), SetLanguageHandle, SingleRule.Keep);
    }

    /// <summary>Loads the texts beyond the core ones.</summary>
    public TaskHandle BeginUpdateLanguage() =>
        UpdateLanguageHandle = Engine.Tasks.StartSingle(UpdateLanguageAsync(), UpdateLanguageHandle, SingleRule.Keep);

    /// <summary>Loads the texts that one screen needs.</summary>
    /// <param name="onComplete">Gets them, for <see cref="UnloadLocalization(Dictionary{string, string})"/>; null for a broken
    /// file. It is not called when there is no such file.</param>
    public TaskHandle BeginLoadAddiontalLocalization(string localizationBase, Action<Dictionary<string, string>?>? onComplete = null) =>
        AddLanguageHandle = Engine.Tasks.Start(AddLanguageAsync(localizationBase, onComplete));

    public string GetLocalizationFileAddress(string fileBase) => GetLocalizationFile(fileBase, LocalizationShortCode);

    /// <summary>Whether the game can be read in it.</summary>
    public static bool HasTexts(LanguageType language) => IsLanguageAvailable(language)
        && ClientAssetManager.Inst.DoesAssetExist<TextAsset>(GetLocalizationFile(CoreFile, GetLocalizationCodeShortForLanguage(language)));

    void ChangeLanguage(LanguageType language)
    {
        UseFontsOf(language);
        Language = language;
        LocalizationLoaded = false;
    }

    IEnumerator<Wait> SetLanguageAsync()
    {
        Entries ??= [];
        var failed = new HashSet<LanguageType>();
        while (true)
        {
            var language = Language;
            var address = GetLocalizationFileAddress(CoreFile);
            string? text = null;
            BeginLoad(address, loaded => text = loaded);
            yield return Wait.While(() => text == null);
            // Another language may have been chosen meanwhile.
            if (language != Language) continue;
            if (text != "")
            {
                UseCoreTexts(address, text!);
                yield break;
            }
            failed.Add(language);
            if (FindOtherThan(failed) is not { } next) yield break;
            Debug.LogErrorFormat("Local localization file null, getting default system language ({0})", next);
            ChangeLanguage(next);
            StoreLanguage(next);
        }
    }

    static LanguageType? FindOtherThan(HashSet<LanguageType> failed)
    {
        var system = GetSupportedSystemLanguage();
        if (!failed.Contains(system)) return system;
        return failed.Contains(LanguageType.English) ? null : LanguageType.English;
    }

    void UseCoreTexts(string address, string text)
    {
        try
        {
            foreach (var (key, value) in Read(text)) Entries![key] = value;
        }
        catch (JsonException)
        {
            ClientAssetManager.Inst.DeleteDamagedFile(address);
            throw;
        }
        if (Entries!.Count == 0) throw new InvalidDataException($"Localization corruption for language {Language}");
        if (Culture?.Name != LocalizationCode) Culture = new CultureInfo(LocalizationCode);
        OnLocalizationChanged();
        ClientAssetManager.Inst.UnloadLoadedAsset(address);
        LocalizationLoaded = true;
    }

    IEnumerator<Wait> UpdateLanguageAsync()
    {
        yield return Wait.For(SetLanguageHandle);
        Dictionary<string, string>? files = null;
        yield return Wait.For(ClientAssetManager.Inst.BeginLoadTextAssetsFromLabel(
            loaded => files = loaded, AssetManifest.INITIAL_LOCALIZATION_ASSET_LABEL, LocalizationShortCode));
        foreach (var (address, text) in files ?? [])
            if (text != "" && TryUse(address, text) is { } entries && address.ContainsCaseInsenitive(TipFile)) NoteTips(entries.Keys);
    }

    IEnumerator<Wait> AddLanguageAsync(string localizationBase, Action<Dictionary<string, string>?>? onComplete)
    {
        string address;
        string? text;
        do
        {
            yield return Wait.For(SetLanguageHandle);
            yield return Wait.For(UpdateLanguageHandle);
            address = GetLocalizationFileAddress(localizationBase);
            text = null;
            BeginLoad(address, loaded => text = loaded);
            yield return Wait.While(() => text == null);
        }
        // Another language may have been chosen meanwhile.
        while (address != GetLocalizationFileAddress(localizationBase));
        if (text != "") onComplete?.Invoke(TryUse(address, text!));
    }

    /// <summary>Null for a broken file, which is reported.</summary>
    Dictionary<string, string>? TryUse(string address, string text)
    {
        try
        {
            var entries = Read(text);
            foreach (var (key, value) in entries) (Entries ??= [])[key] = value;
            ClientAssetManager.Inst.UnloadLoadedAsset(address);
            return entries;
        }
        catch (JsonException exception)
        {
            Debug.LogError($"Failed to deserialise '{address}' to json. Caught Exception: {exception.Message}");
            ClientAssetManager.Inst.DeleteDamagedFile(address);
            return null;
        }
    }

    static Dictionary<string, string> Read(string text) =>
        JsonUtility.DeserializeObject<Dictionary<string, string>>(text) ?? throw new JsonSerializationException("The file holds no texts.");

    /// <summary>Answers with an empty text, and without an error message, when there is no such file.</summary>
    static void BeginLoad(string address, Action<string> onComplete)
    {
        if (ClientAssetManager.Inst.DoesAssetExist<TextAsset>(address)) ClientAssetManager.Inst.BeginLoadTextAsset(address, onComplete);
        else onComplete("");
    }

    void NoteTips(IEnumerable<string> keys)
    {
        foreach (var key in keys)
        {
            if (!key.StartsWith(TipKey, StringComparison.Ordinal) || key.ContainsCaseInsenitive("HEADING")) continue;
            if (key.Contains("[LOADING_TIP_UNIQUE_", StringComparison.Ordinal)) continue;
            var tip = key.Replace(TipKey, "").Replace("]", "");
            if (!LoadingTipBases.Contains(tip)) LoadingTipBases.Add(tip);
        }
    }
}
