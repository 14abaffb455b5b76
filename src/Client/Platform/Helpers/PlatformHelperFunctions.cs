using System.Buffers.Binary;
using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Small things that platform services share.</summary>
public static class PlatformHelperFunctions
{
    /// <summary>Without the letters and digits that look alike.</summary>
    const string ReadableCharacters = "ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz123456789";

    /// <summary>What stores call languages, with the codes of ISO 639-1.</summary>
    static readonly Dictionary<string, string> languageCodes = new()
    {
        ["arabic"] = "AR", ["brazilian"] = "PT", ["bulgarian"] = "BG", ["czech"] = "CS", ["danish"] = "DA", ["dutch"] = "NL",
        ["english"] = "EN", ["finnish"] = "FI", ["french"] = "FR", ["german"] = "DE", ["greek"] = "EL", ["hungarian"] = "HU",
        ["italian"] = "IT", ["japanese"] = "JA", ["koreana"] = "KO", ["norwegian"] = "NO", ["polish"] = "PL", ["portuguese"] = "PT",
        ["romanian"] = "RO", ["russian"] = "RU", ["schinese"] = "ZH", ["spanish"] = "ES", ["swedish"] = "SV", ["tchinese"] = "ZH",
        ["thai"] = "TH", ["turkish"] = "TR", ["ukrainian"] = "UK",
    };

    public static ulong RandomLong()
    {
        var bytes = (stackalloc byte[sizeof(ulong)]);
        Random.Shared.NextBytes(bytes);
        return BinaryPrimitives.ReadUInt64LittleEndian(bytes);
    }

    /// <summary>One member of a JSON object. Nothing inside a text is escaped.</summary>
    public static string CreateJSONVariable(string key, string value) => $"\"{key}\" : \"{value}\"";

    /// <inheritdoc cref="CreateJSONVariable(string, string)"/>
    public static string CreateJSONVariable(string key, Int128 value) =>
        string.Create(CultureInfo.InvariantCulture, $"\"{key}\" : {value}");

    /// <summary>Puts the parameters in place of %1 and {1}, %2 and {2}, in this order: with ten, %10 is read as %1 and a 0.</summary>
    public static string FormatLocalisedText(string text, string?[]? parameters)
    {
        for (var i = 0; i < (parameters?.Length ?? 0); i++)
            text = text.Replace($"%{i + 1}", parameters![i], StringComparison.Ordinal).Replace(
                $"{{{i + 1}}}", parameters[i], StringComparison.Ordinal);
        return text;
    }

    public static string GetLanguageCodeISO639Dash1(string longLanguageName) => languageCodes.GetValueOrDefault(longLanguageName, "EN");

    public static long GetCurrentEpochTime() => Utc.GetDate();
    public static TimeSpan GetCurrentEpochTimeSpan() => Utc.Clock.GetUtcNow() - DateTimeOffset.UnixEpoch;

    public static string GetCurrentFormattedTimeString() => GetCurrentFormattedTimeString(Utc.Clock.GetLocalNow().DateTime);

    /// <summary>Sorts by time, down to ten-thousandths of a second.</summary>
    public static string GetCurrentFormattedTimeString(DateTime dateTime) =>
        dateTime.ToString("yyyyMMddHHmmssffff", CultureInfo.InvariantCulture);

    public static bool IsObjectBool(object? checkObj) => checkObj is bool;
    public static bool IsObjectInt(object? checkObj) => checkObj is int or long or byte or short;
    public static bool IsObjectFloat(object? checkObj) => checkObj is float or double or decimal;

    public static string GenerateRandomString(int length, string? possibleChars = null) =>
        length <= 0 ? "" : new string(
            Random.Shared.GetItems<char>(string.IsNullOrEmpty(possibleChars) ? ReadableCharacters : possibleChars, length));

    // Short tasks. Each ends with its parent component; without one it lives as long as the platform manager.

    public static TaskHandle DoActionAtEndOfFrame(Action? action) => Start(Do(action), null, TaskPhase.EndOfFrame);

    public static TaskHandle DoActionAfterDelay(Action? action, float delay) => DoActionAfterDelay(null, action, delay);

    public static TaskHandle DoActionAfterDelay(Component? parentBehaviour, Action? action, float delay) =>
        Start(MecUtility.WaitForSeconds(delay).Then(Do(action)), parentBehaviour);

    /// <summary>A task that does not exist counts as finished.</summary>
    public static TaskHandle WaitForCoroutine(TaskHandle? task, Action? onComplete, Component? parentBehaviour = null) =>
        Start(MecUtility.WaitUntilDone(task).Then(Do(onComplete)), parentBehaviour);

    public static TaskHandle DoActionWhenTrue(Func<bool>? func, Action? action) => DoActionWhenTrue(null, func, action);

    public static TaskHandle DoActionWhenTrue(Component? parentBehaviour, Func<bool>? func, Action? action) =>
        Start(MecUtility.WaitUntilTrue(func).Then(Do(action)), parentBehaviour);

    public static TaskHandle DoActionWhenFalse(Func<bool>? func, Action? action) => DoActionWhenFalse(null, func, action);

    public static TaskHandle DoActionWhenFalse(Component? parentBehaviour, Func<bool>? func, Action? action) =>
        Start(MecUtility.WaitUntilFalse(func).Then(Do(action)), parentBehaviour);

    static TaskHandle Start(IEnumerator<Wait> task, Component? parent, TaskPhase phase = TaskPhase.Update) =>
        Engine.Current.Tasks.Start(task, phase, under: (parent.IfExists() ?? PlatformManager.Inst!).Object);

    static IEnumerator<Wait> Do(Action? action)
    {
        action?.Invoke();
        yield break;
    }
}
