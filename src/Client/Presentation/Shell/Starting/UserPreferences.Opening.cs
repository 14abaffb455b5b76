namespace Ostrevan.Client;

public static partial class UserPreferences
{
    /// <summary>Applies the stored settings. Ends when the player's language is loaded.</summary>
    public static TaskHandle InitUserPrefs() => Engine.Current.Tasks.Start(InitUserPrefsAsync());

    static IEnumerator<Wait> InitUserPrefsAsync()
    {
        AudioManager.SetVolume("SFX", Settings.SFXValue);
        AudioManager.SetVolume("Music", Settings.MusicValue);
        ControllerManager.Inst?.RefreshUserVariables();
        if (LocalizationManager.Inst is { } texts && texts.Language != Settings.SelectedLanguage)
            yield return Wait.For(texts.BeginSetLanguage(Settings.SelectedLanguage));
    }
}
