using System.Globalization;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>The choice of a language. Everything that is shown has been written already, so another language begins anew.</summary>
sealed class LanguageRow
{
    readonly LanguageType[] languages = [.. Enum.GetValues<LanguageType>().Where(LocalizationManager.HasTexts)];
    readonly Dropdown choice;

    LanguageRow() => choice = Kit.Dropdown(languages.Select(GetName), ActiveIndex, SetActive);

    int ActiveIndex => Array.IndexOf(languages, LocalizationManager.Inst!.Language);

    /// <summary>None where there is nothing to choose.</summary>
    public static IEnumerable<SceneObject> Create()
    {
        var row = new LanguageRow();
        return row.languages.Length > 1 ? [SettingsRow.Create("[SETTINGS_LANGUAGE]", "", row.choice)] : [];
    }

    static string GetName(LanguageType language)
    {
        var code = LocalizationManager.GetLocalizationCodeForLanguage(language);
        // Its own name would be blank.
        if (!LocalizationManager.HasLetters(language)) return CultureInfo.GetCultureInfo(code).Parent.EnglishName;
        // The title comes before the tables.
        var names = (GameVariables.Inst?.Localization ?? new GameVariables.LocalizationVariables()).LocalizationNames;
        return names.GetValueOrDefault(code, code);
    }

    void SetActive(int index)
    {
        var language = languages[index];
        if (language == LocalizationManager.Inst!.Language) return;
        const string change = "[CHANGE_LANGUAGE_HEADER]";
        if (LocalizationManager.HasLetters(language))
            MessageDialog.ShowMessage(
                change, "[CHANGE_LANGUAGE_CONFIRM]".Localize(TextUtility.ColorString("Label_Text", GetName(language))), "[CANCEL_HEADER]",
                change, OnAnswer);
        else MessageDialog.ShowRiskyQuestion(change, "[CHANGE_LANGUAGE_NO_LETTERS]", "[CANCEL_HEADER]", change, OnAnswer);

        void OnAnswer(MessageDialog.Result answer)
        {
            // Whoever accepts may still stay for other settings.
            if (choice.Exists()) choice.SetWithoutNotify(ActiveIndex);
            if (answer == MessageDialog.Result.Accept) SystemUtility.LeaveMenus(() => Change(language));
        }
    }

    void Change(LanguageType language)
    {
        UserPreferences.Settings.SelectedLanguage = language;
        LocalizationManager.Inst!.LoadingTipBases.Clear();
        StructureController.RestartGame();
    }
}
