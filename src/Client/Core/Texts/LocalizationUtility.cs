using System.Globalization;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>Texts that are put together from several others, or from the records of the game.</summary>
public static partial class LocalizationUtility
{
    const string Letters = "АБВГДЕЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯ";

    static readonly string defaultCharacters = string.Concat(Enumerable.Range('!', '~' - '!' + 1).Select(code => (char)code)) + "Ё"
        + Letters + Letters.ToLowerInvariant();

    /// <summary>What is told by how much of it there is: "60 de comida".</summary>
    static readonly string[] uncounted = ["FOOD", "HONOR", "ENERGY", "XP", "VIPEXPERIENCE"];

    // Lists and numbers.

    /// <param name="finalSeperatorCode">None when the last is joined like the others.</param>
    /// <param name="listWrapperCode">A text around the whole list.</param>
    /// <param name="localizeComponents">Whether the items are keys.</param>
    public static string CreateLocalizedListString(IReadOnlyList<string> list, string seperatorCode = "[LIST_SEPERATOR]",
        string? finalSeperatorCode = "[LIST_SEPERATOR_FINAL]", string twoItemSeperatorCode = "[LIST_SEPERATOR_TWO]",
        string? listWrapperCode = null, bool localizeComponents = false)
    {
        if (list.Count == 0) return "";
        string[] items = [.. list.Select(item => localizeComponents ? Text(item) : item)];
        var text = items[0];
        for (var i = 1; i < items.Length; i++)
        {
            var isLast = i == items.Length - 1 && !string.IsNullOrEmpty(finalSeperatorCode);
            text = Text(items.Length == 2 ? twoItemSeperatorCode : isLast ? finalSeperatorCode! : seperatorCode, text, items[i]);
        }
        return string.IsNullOrEmpty(listWrapperCode) ? text : Text(listWrapperCode, text);
    }

    /// <summary>Names after a colon: no "and" before the last.</summary>
    public static string CreateLocalizedEnumeration(IEnumerable<string> items) =>
        CreateLocalizedListString([.. items], finalSeperatorCode: null, twoItemSeperatorCode: "[LIST_SEPERATOR]");

    /// <summary>So many of something, in the order in which the language can say it with any number.</summary>
    /// <param name="amount">Empty for the name alone.</param>
    public static string GetAmountOf(string amount, string nameKey) =>
        amount == "" ? Text(nameKey) : Text(
            uncounted.Any(thing => nameKey.StartsWith($"[{thing}_NAME", StringComparison.Ordinal))
                ? "[PURCHASABLE_ITEM_AMOUNT_UNCOUNTED]" : "[PURCHASABLE_ITEM_AMOUNT]", amount, Text(nameKey).AfterNumber());

    /// <summary>What the player is asked to choose.</summary>
    public static string GetChoiceOf(ChangeIntAddWithChoice choice)
    {
        var name = Text(GetResourceName(choice, allowPlural: choice.Value > 1));
        return choice.Value > 1
            ? Text("[CHOOSE_N_RESOURCE]", choice.Value.Localize(), name.AfterNumber()) : Text("[CHOOSE_RESOURCE]", name);
    }

    public static string GetMemberDisplayLevel(int heroLevel, int citadelLevel = 0) =>
        citadelLevel < 1 ? Text("[LV_N]", heroLevel) : Text("[LV_N_N]", heroLevel, citadelLevel);

    /// <summary>From which hero level on there will be what the flag opens.</summary>
    public static string UnlockLevel(AccountFlag flag) =>
        LocalizationManager.GetText("[UNLOCKED_AT_LV_N]", GameVariables.Inst.Features.GetAccountFlagLevelUnlock(flag));

    /// <summary>Why a beginner cannot sit down with others yet.</summary>
    public static string CompanyComesLater() => LocalizationManager.GetText(
        "[ERROR_SOCIAL_NOT_UNLOCKED]", GameVariables.Inst.Features.GetAccountFlagLevelUnlock(AccountFlag.SocialTabUnlocked));

    public static string MinOfMaxStyled(int min, int max) => $"{min}<style=\"HealthMax\">/{max}</style>";

    public static string GetOwnedUsedAmount(int ownedCount, int usedCount) => GetOwnedAmount(ownedCount, usedCount, sign: -1);
    public static string GetOwnedAddAmount(int ownedCount, int addCount) => GetOwnedAmount(ownedCount, addCount, sign: 1);

    static string GetOwnedAmount(int owned, int change, int sign) => change < 1
        ? Text("[X_N]", owned)
        : Text("[X_N_Y]", owned,
            TextUtility.ColorString(TextUtility.GetColorForModifiedValue(sign), (sign * change).Localize(showSign: true)));

    // Pictures within texts.

    public static string GetEmojiTag(string emojiAssetName, string emojiImageName) =>
        $"<sprite=\"{emojiAssetName}\" name=\"{emojiImageName}\">";

    public static string GetControllerEmojiTag(ControllerIconMapper.ControllerButton button, PlatformType platform = PlatformType.Count)
    {
        if (platform == PlatformType.Count) platform = LocalizationManager.GetPlatformTypeFromCurrentController();
        return GetControllerEmojiTag(ControllerIconMapper.GetIconName(button, platform), platform);
    }

    /// <returns>Nothing for a platform without a gamepad of its own.</returns>
    public static string GetControllerEmojiTag(string iconName, PlatformType platform = PlatformType.Count)
    {
        if (platform == PlatformType.Count) platform = LocalizationManager.GetPlatformTypeFromCurrentController();
        var family = platform switch
        {
            PlatformType.PS4 => "PS4",
            PlatformType.PS5 => "PS5",
            PlatformType.XboxOne or PlatformType.XboxSeries => "XB1",
            PlatformType.Switch => "Switch",
            _ => "",
        };
        return family == "" ? "" : GetEmojiTag($"Controller{family}IconsEmojiData", iconName);
    }

    public static string GetPlatformIconEmojiTag(PlatformType platformType) => GetEmojiTag("PlatformIconsEmojiData", platformType switch
    {
        PlatformType.PS4 or PlatformType.XboxOne or PlatformType.Switch or PlatformType.PS5 or PlatformType.XboxSeries =>
            "platform_generic_console",
        PlatformType.iOS => "platform_generic_mobile",
        PlatformType.Android => "platform_google_play",
        _ => "platform_generic_desktop",
    });

    /// <param name="useDefaultSet">Adds the Latin and the Russian letters, digits and signs.</param>
    public static string FindUniqueCharactersInString(string input, bool sorted = true, bool useDefaultSet = true)
    {
        var characters = (useDefaultSet ? input + defaultCharacters : input).Distinct();
        return string.Concat(sorted ? characters.Order() : characters);
    }

    // What the operators of the servers announce.

    /// <param name="localizationCode">None for the player's language.</param>
    public static string GetDescription(ReltorServerStatus_Status status, string? localizationCode = null) =>
        status.Description.GetValueOrDefault(localizationCode ?? LocalizationManager.Inst?.LocalizationCode ?? LocalizationCode[0])
        ?? status.Description.GetValueOrDefault(LocalizationCode[0])
        ?? "Failed to get Localized Server Status description";

    /// <summary>When that is on the player's own clock: today only the time, within a week with the day, later the date.</summary>
    /// <param name="place">None for where the player is.</param>
    public static string GetMoment(long date, long now, TimeZoneInfo? place = null)
    {
        var moment = ToLocal(date);
        var today = ToLocal(now).Date;
        var days = (moment.Date - today).Days;
        if (days is < 0 or >= 7) return LocalizationManager.LocalizeDay(moment);
        var time = moment.ToString("t", LocalizationManager.NumberCulture);
        return days == 0 ? time : $"{moment.ToString("ddd", LocalizationManager.NumberCulture)} {time}";

        DateTime ToLocal(long utc) => TimeZoneInfo.ConvertTimeFromUtc(Utc.ConvertToDateTime(utc), place ?? TimeZoneInfo.Local);
    }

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
            return Of(unit, span.Days, span.Hours);
        }
        if (span.TotalHours >= 1)
        {
            nextUpdateTime = span.Seconds;
            return Of(span.Minutes > 0 ? "HR_MIN" : "HR", (int)span.TotalHours, $"{span.Minutes:00}");
        }
        nextUpdateTime = span.Milliseconds / 1000f;
        if (span.Minutes >= 1) return Of("MIN_SEC", span.Minutes, $"{span.Seconds:00}");
        if (span.Seconds >= 0) return Of("SEC", span.Seconds);
        nextUpdateTime = float.MinValue;
        return "";

        string Of(string unit, params object[] args) =>
            LocalizationManager.GetText((codeFormat == "" ? "[N_{0}]" : codeFormat).Replace("{0}", unit), args);
    }

    /// <summary>What would take so long, and hasn't begun. Seconds would look as if they ran.</summary>
    public static string GetDuration(int seconds)
    {
        var rounded = TimeSpan.FromMinutes((seconds + 59) / 60);
        return rounded.TotalHours < 1 ? LocalizationManager.GetText("[N_MIN]", rounded.Minutes) : GetTimeSpan(rounded);
    }

    static string Text(string key, params object?[] args) => LocalizationManager.GetText(key, args);

    static bool Exists(string key) => LocalizationManager.Inst?.EntryExists(key) == true;

    static string OwnOrCommon(string own, string common) => Exists(own) ? own : common;

    // Who plays against the clock gets time where others get moves, and reads so.

    public static Func<bool> PlaysAgainstClock { get; set; } = static () => false;

    /// <summary>The text as this player needs it.</summary>
    public static string ForTurns(string key) => PlaysAgainstClock() ? OwnOrCommon(key.Replace("]", "_BY_TIME]"), key) : key;

    /// <summary>The text as players read it who have keys in their hands, and no mouse.</summary>
    public static string ForKeys(string key) =>
        Engine.Current.Navigator.IsInUse ? OwnOrCommon(key.Replace("]", "_BY_KEYS]"), key) : key;
}
