namespace Ostrevan.Client;

/// <summary>Texts for numbers and keys, and onto labels.</summary>
public static partial class LocalizationExtensions
{
    public static string Localize(this int value, bool showSign = false) => LocalizationManager.Localize(value, showSign);
    public static string Localize(this float value, int decimalPlaces = 2) => LocalizationManager.Localize(value, '#', decimalPlaces);
    public static string Localize(this ushort value) => LocalizationManager.Localize((int)value);
    public static string Localize(this long value) => LocalizationManager.Localize(value);
    public static string Localize(this string? textTag, params object?[]? parms) => LocalizationManager.GetText(textTag, parms);

    public static string SetLocalizedText(this Label? label, string? localizationCode, params object?[]? args)
    {
        if (label.Exists()) return label.Text = LocalizationManager.GetText(localizationCode, args);
        Debug.LogError($"Label is null when attempting to set localization code {localizationCode}");
        return "";
    }

    public static void SetLocalizedText(this Label label, int value) => label.Text = value.Localize();
    public static void SetLocalizedText(this Label label, float value) => label.Text = value.Localize();

    /// <summary>Takes the label away from the component that keeps it on a key.</summary>
    public static string SetLocalizedTextAndOverrideLocalize(this Label? label, string? localizationCode, params object?[]? args)
    {
        if (label.Exists() && label.GetComponent<Localize>() is { } keeper) keeper.Enabled = false;
        return label.SetLocalizedText(localizationCode, args);
    }
}
