namespace Ostrevan;

public sealed partial class GameVariables
{
    public class LocalizationVariables
    {
        /// <summary>Each language's own name, by its code.</summary>
        public Dictionary<string, string> LocalizationNames { get; private set; } = new()
        {
            ["en-US"] = "English",
            ["fr-FR"] = "Français",
            ["it-IT"] = "Italiano",
            ["de-DE"] = "Deutsch",
            ["es-ES"] = "Español",
            ["ru-RU"] = "Русский",
            ["zh-CN"] = "简体中文",
            ["ja-JP"] = "日本語",
            ["ko-KR"] = "한국어",
            ["pt-BR"] = "Português do Brasil",
            ["zh-TW"] = "繁體中文",
        };

        public bool ShowAllNativePlatformIcons { get; private set; } = true;
    }
}
