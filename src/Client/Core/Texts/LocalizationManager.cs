using System.Globalization;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>The texts of the player's language, by key. Files are loaded one after the other; later texts replace earlier ones.</summary>
public sealed partial class LocalizationManager : VyrnBehaviour, ITexts
{
    public static LocalizationManager? Inst { get; private set; }

    /// <summary>Keeps a language that was chosen because the player's own could not be loaded.</summary>
    public static Action<LanguageType> StoreLanguage { get; set; } = _ => { };

    /// <summary>Every loaded text by its key, brackets included. Null until a language has been loaded.</summary>
    public Dictionary<string, string>? Entries { get; private set; }

    public LanguageType Language { get; private set; } = LanguageType.Count;

    /// <summary>How numbers and dates are written. Null until a language has been loaded.</summary>
    public CultureInfo? Culture { get; private set; }

    /// <summary>True once the core texts of the language are there.</summary>
    public bool LocalizationLoaded { get; private set; }

    /// <summary>What the tips of the loading screen are called, without their brackets and their common beginning.</summary>
    public List<string> LoadingTipBases { get; } = [];

    public TaskHandle SetLanguageHandle { get; private set; }
    public TaskHandle UpdateLanguageHandle { get; private set; }
    public TaskHandle AddLanguageHandle { get; private set; }

    public string LocalizationCode => GetLocalizationCodeForLanguage(Language);
    public string LocalizationShortCode => GetLocalizationCodeShortForLanguage(Language);
    public string LanguageSuffix => GetLanguageSuffix(Language);

    protected override void OnCreated()
    {
        if (!LivesOnAsOnlyOne(Inst)) return;
        Inst = this;
        GameServices.Texts = this;
        Engine.TextOfKey = key => GetText(key);
        Engine.Macros.Define("LevelSync", text => TextUtility.ColorString("Text_Detail", text));
        Engine.Macros.Define("HealthMax", text => TextUtility.SizePercentString(75, text));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Inst != this) return;
        Inst = null;
        GameServices.Texts = new KeyTexts();
        Engine.TextOfKey = key => key;
    }

    /// <summary>Ignores empty keys and texts.</summary>
    public void AddOrUpdateEntry(string? id, string? text)
    {
        if (!string.IsNullOrEmpty(id) && !string.IsNullOrEmpty(text)) (Entries ??= [])[id] = text;
    }

    public void ParseLocalizationTextAsset(Dictionary<string, string> texts)
    {
        foreach (var (key, text) in texts) AddOrUpdateEntry(key, text);
    }

    public void UnloadLocalization(Dictionary<string, string>? entries) => UnloadLocalization(entries?.Keys);

    /// <summary>Removes texts that a screen has brought along. A core text of the same key goes with them.</summary>
    public void UnloadLocalization(IEnumerable<string>? keys)
    {
        foreach (var key in keys ?? []) Entries?.Remove(key);
    }

    /// <summary>Shows the labels of all scenes in the present language.</summary>
    public void OnLocalizationChanged()
    {
        foreach (var label in Finding.FindAll<Localize>()) label.OnLocalizationChanged();
    }
}
