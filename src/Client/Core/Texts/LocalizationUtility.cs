using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// Names and texts that players wrote. A viewer who has blocked the author sees a neutral text instead.
public static partial class LocalizationUtility
{
    /// <summary>The text of a key, or what a player wrote.</summary>
    public static string GetUgcSafeTextFromString(string text, Member? memberForUgcCheck)
    {
        if (!GetUgcValuesFromString(text, out var author, out var written, out var safeText, out var value)) return LocalizationManager.GetText(text);
        var shown = written.GetUgcSafeString(author, memberForUgcCheck, safeText, out var isKey);
        return isKey ? LocalizationManager.GetText(shown, value == "" ? author : value) : shown;
    }

    public static string GetNameFromMemberInfoString(string memberInfoString, Member? memberForUgcCheck)
    {
        if (!GetMemberInformationFromString(memberInfoString, out var id, out var name, out var platformName, out var platform))
            return LocalizationManager.GetText(memberInfoString);
        var shown = LocalizationCodesUtility.GetName(
            name, id, platformName, platform, memberForUgcCheck, GameServices.Platform.Type, out var isKey);
        return isKey ? LocalizationManager.GetText(shown, id) : shown;
    }

    public static string GetName(IMemberInfo info, Member? memberForUgcCheck)
    {
        var shown = LocalizationCodesUtility.GetName(
            info.Name, info.MemberId, info.PlatformUsername, info.PlatformType, memberForUgcCheck, GameServices.Platform.Type, out var isKey);
        return isKey ? LocalizationManager.GetText(shown, info.MemberId) : shown;
    }

    public static string GetKingdomName(IMemberInfo info, Member? memberForUgcCheck)
    {
        if (GetUgcValuesFromString(info.KingdomName, out _, out _, out _, out _)) return GetUgcSafeTextFromString(info.KingdomName, memberForUgcCheck);
        var safeName = GameVariables.Inst.UgcSettings.SafeKingdomName;
        var shown = info.KingdomName.GetUgcSafeString(info.KingdomNameAuthorMemberId, memberForUgcCheck, safeName, out var isKey);
        return isKey ? LocalizationManager.GetText(shown, info.KingdomId) : shown;
    }

    // Elements, and what pieces of gear can do.

    public static string Element(int elementIndex, bool header = false, bool isAbility = false)
    {
        var element = elementIndex >= 0 ? $"{elementIndex:00}" : isAbility ? "NONE_ABILITY" : "NONE";
        var end = header ? "_HEADER" : elementIndex < 0 && isAbility ? "" : "_NAME";
        return LocalizationManager.GetText($"[ELEMENT_{element}{end}]");
    }

    /// <summary>The key of the ability's name with this element, if it has one of its own.</summary>
    public static string GetAbilityName(string upperAbilityBase, int element)
    {
        var key = $"[{upperAbilityBase}_NAME_{element:00}]";
        return LocalizationManager.Inst?.EntryExists(key) == true ? key : $"[{upperAbilityBase}_NAME]";
    }

    public static string GetItemAbilityOrFlavour(string? ability, int rarity, int element, bool prefixAbilityName = false,
        Color? overrideRarityColor = null, Color? overrideElementColor = null)
    {
        var abilityBase = (ability ?? "").ToUpperInvariant();
        var name = LocalizationManager.GetText(GetAbilityName(abilityBase, element));
        var rarityColor = overrideRarityColor ?? ColorPaletteManager.GetColorForRarity(rarity);
        var elementColor = overrideElementColor ?? ColorPaletteManager.GetColorForElement(element);
        var coloredName = TextUtility.ColorString(rarityColor, name);
        var text = LocalizationManager.GetText($"[{abilityBase}_DESC_{rarity:00}]")
            .Replace("<RARITY_NAME>", coloredName)
            .Replace("<NAME>", name)
            .Replace("<ELEMENT>", TextUtility.ColorString(elementColor, Element(element, isAbility: true)))
            .Replace("<COLOR_GEM>", OfElement(GetGemName(element)))
            .Replace("<COLOR_GEMS>", OfElement(GetGemName(element, isPlural: true)))
            .Replace("<COLOR_MANA>", OfElement($"[MANASOURCE_{element:00}]"))
            .Replace("<COLOR_RARITY>", $"<color=#{TextUtility.ColorToHex(rarityColor)}>");
        return prefixAbilityName ? LocalizationManager.GetText("[ITEM_ABILITY_DESCRIPTION]", coloredName, text) : text;

        string OfElement(string key) => TextUtility.ColorString(elementColor, LocalizationManager.GetText(key));
    }

    // What the operators of the servers announce.

    /// <param name="localizationCode">None for the player's language.</param>
    public static string GetDescription(ReltorServerStatus_Status status, string? localizationCode = null) =>
        status.Description.GetValueOrDefault(localizationCode ?? LocalizationManager.Inst?.LocalizationCode ?? LocalizationCode[0])
        ?? status.Description.GetValueOrDefault(LocalizationCode[0])
        ?? "Failed to get Localized Server Status description";

    // How long something lasts.

    public static string GetTimeSpan(long seconds, string codeFormat = "", int daysRequiredForDayDisplay = 1) =>
        GetTimeSpan(TimeSpan.FromSeconds(seconds), codeFormat, daysRequiredForDayDisplay);

    public static string GetTimeSpan(TimeSpan span, string codeFormat = "", int daysRequiredForDayDisplay = 1) =>
        GetTimeSpan(span, out _, codeFormat, daysRequiredForDayDisplay);

    /// <param name="nextUpdateTime">Seconds until the text can change.</param>
    public static string GetTimeSpan(TimeSpan span, out float nextUpdateTime, string codeFormat = "", int daysRequiredForDayDisplay = 1)
    {
        if (span.Days >= daysRequiredForDayDisplay)
        {
            nextUpdateTime = span.Minutes * 60;
            var unit = span.Hours >= 1 ? "DAY_HR" : span.Days > 1 ? "DAYS" : "DAY";
            return Text(unit, span.Days, span.Hours);
        }
        if (span.TotalHours >= 1)
        {
            nextUpdateTime = span.Seconds;
            return Text(span.Minutes > 0 ? "HR_MIN" : "HR", (int)span.TotalHours, $"{span.Minutes:00}");
        }
        nextUpdateTime = span.Milliseconds / 1000f;
        if (span.Minutes >= 1) return Text("MIN_SEC", span.Minutes, $"{span.Seconds:00}");
        if (span.Seconds >= 0) return Text("SEC", span.Seconds);
        nextUpdateTime = float.MinValue;
        return "";

        string Text(string unit, params object[] args) =>
            LocalizationManager.GetText((codeFormat == "" ? "[N_{0}]" : codeFormat).Replace("{0}", unit), args);
    }
}
