using System.Text.RegularExpressions;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// From keys to what the player reads. Only a text in square brackets is a key; any other text is final but for its placeholders.
public sealed partial class LocalizationManager
{
    /// <summary>The text of a key, with %1, %2 and so on replaced by the arguments.</summary>
    public static string GetText(string? fmt, params object?[]? parms) => GetTextNonParams(fmt, parms);

    /// <summary>The text of each key; numbers among them get grouped digits.</summary>
    public static List<string> GetText(IEnumerable<string> fmts) =>
        [.. fmts.Select(fmt => int.TryParse(fmt, out var number) ? Localize(number) : GetText(fmt))];

    public static string GetTextNonParams(string? fmt, IReadOnlyList<object?>? parms = null)
    {
        var text = Resolve(fmt);
        if (parms is not { Count: > 0 }) return text;
        if (text.Contains('{') && Inst != null) text = CountedForms.Choose(text, parms, Inst.Language, NumberCulture);
        text = Placeholders.Fill(text, parms, NumberCulture);
        return Inst?.Language == LanguageType.German ? GermanDays().Replace(text, "$0n") : text;
    }

    /// <summary>What lasts "4 Tage" ends "in 4 Tagen". Hours and minutes are always shortened.</summary>
    [GeneratedRegex(@"\b[Ii]n [\d.]+ Tage\b", RegexOptions.CultureInvariant)]
    private static partial Regex GermanDays();

    /// <summary>The same for texts in which a percent sign follows a coloured number: the sign takes on the colour.</summary>
    public static string GetTextNonParamsColorPercentageSign(string? fmt, IReadOnlyList<object?>? parms = null)
    {
        const string end = "</color>";
        var text = Resolve(fmt);
        for (var n = 1; n <= (parms?.Count ?? 0); n++)
        {
            var value = $"{parms![n - 1]}";
            // Many languages put a space before the sign. A letter or digit after it makes it the beginning of another place.
            if (value.Contains(end))
                text = Regex.Replace(text, $@"%{n}(\s?%)(?![A-Za-z0-9])", sign => value.Replace(end, sign.Groups[1].Value + end));
            text = text.Replace($"%{n}", value);
        }
        return text;
    }

    static string Resolve(string? fmt)
    {
        if (string.IsNullOrEmpty(fmt)) return "";
        return fmt[0] == '[' && fmt[^1] == ']' && Inst != null ? Inst.GetEntry(fmt) : fmt;
    }

    bool ITexts.EntryExists(string key) => EntryExists(key);
    string ITexts.GetText(string key, params object?[] args) => GetText(key, args);
    string ITexts.GetNumeral(int value) => ToNumeral(value);

    /// <summary>Whether there is a text of exactly this key; variants don't count.</summary>
    public bool EntryExists(string? locId) => locId != null && Entries?.ContainsKey(locId) == true;

    public string GetEntry(string? locId) => GetEntry(locId, out _);

    /// <summary>The variant of a text that fits the player's input. A missing key is its own text.</summary>
    public string GetEntry(string? locId, out bool entryFound)
    {
        entryFound = false;
        if (string.IsNullOrEmpty(locId)) return "";
        var key = FindVariant(locId);
        entryFound = key != null;
        return FixupEntry(key == null ? locId : Entries![key]);
    }

    string? FindVariant(string key)
    {
        if (Entries == null) return null;
        var usesPad = Engine.Mapping.LastActive == ActiveController.Controller;
        if (!usesPad && FindKey($"[MOUSE_{key.AsSpan(1)}") is { } mouse) return mouse;
        var isKnown = Entries.ContainsKey(key);
        if ((usesPad || !isKnown) && FindKey($"[CONSOLE_{key.AsSpan(1)}") is { } console) return FindPadVariant(console);
        return isKnown ? key : null;
    }

    string FindPadVariant(string console) => PadVariants(GetPlatformTypeFromCurrentController())
        .Select(pad => console.Replace("[CONSOLE_", $"[CONSOLE_{pad}_")).FirstOrDefault(Entries!.ContainsKey, console);

    /// <summary>Null when there is no text of that key.</summary>
    string? FindKey(ref PlainLetters wanted)
    {
        Entries!.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(wanted.Text, out var key, out _);
        wanted.Clear();
        return key;
    }

    static string[] PadVariants(PlatformType pad) => pad switch
    {
        PlatformType.PS4 => ["PS4", "PS"],
        PlatformType.PS5 => ["PS5", "PS"],
        PlatformType.XboxOne => ["XBOXONE", "XBOX"],
        PlatformType.XboxSeries => ["XBOXSERIES", "XBOX"],
        PlatformType.Switch => ["SWITCH"],
        _ => [],
    };

    /// <summary>Plain punctuation, real line breaks, and pictures of the buttons that the player holds.</summary>
    public string FixupEntry(string text)
    {
        text = text.Replace("…", "...").Replace("\\n", "\n").Replace('‘', '\'').Replace('’', '\'').Replace('–', '-');
        return text.Contains('<') ? ControllerTags.Show(text, GetPlatformTypeFromCurrentController()) : text;
    }

    public string FormatStringForConsole(string text) => FixupEntry(text);

    /// <summary>The family of the gamepad in use, or the computer.</summary>
    public static PlatformType GetPlatformTypeFromCurrentController()
    {
        var mapping = Engine.Mapping;
        if (mapping.LastActive != ActiveController.Controller || mapping.Gamepads.Count == 0) return PlatformType.PC;
        return ControllerTags.GetFamily(mapping.Gamepads[^1]);
    }
}
