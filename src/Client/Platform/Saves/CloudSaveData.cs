using System.Globalization;
using Newtonsoft.Json;
using static Ostrevan.Client.SaveDataManager;

namespace Ostrevan.Client;

/// <summary>What has become of the last look into the cloud.</summary>
public enum CloudDataStatus { Ignored, Pending, Successful, RequiresAttention }

/// <summary>The settings that follow the player to other devices: what this run has written for them, and what was found there.</summary>
public sealed class CloudSaveData
{
    public const string TimestampKey = "save_timestamp";

    /// <summary>Texts that look like dates stay texts.</summary>
    static readonly JsonSerializerSettings plain = new() { DateParseHandling = DateParseHandling.None };

    readonly Dictionary<string, object?> copy = [];

    /// <summary>The account whose player has agreed that the cloud keeps another one in its place.</summary>
    long givenUp;

    public CloudDataStatus Status { get; set; }

    /// <summary>None while nothing readable has come.</summary>
    public IReadOnlyDictionary<string, object?>? Downloaded { get; private set; }

    /// <summary>Puts a copy where the player's other devices find it.</summary>
    public Action<string>? Upload { get; set; }

    /// <summary>Looks once more at what lies there.</summary>
    public Func<TaskHandle>? Download { get; set; }

    /// <summary>The way into an account belongs to this device alone.</summary>
    public void Set(string key, object value)
    {
        if (!UserPreferences.Connection.IsLoginKey(key)) copy[key] = value;
    }

    public void Delete(string key) => copy.Remove(key);
    public void DeleteAll() => copy.Clear();

    public void Send() => Upload?.Invoke(JsonConvert.SerializeObject(copy));

    /// <summary>An account that the cloud keeps may be all that leads to it, so no other takes its place unasked.</summary>
    /// <param name="kept">What lies there now.</param>
    public bool MayReplace(string kept)
    {
        var account = FindAccount(Read(kept));
        return account == 0 || account == givenUp || account == FindAccount(copy);
    }

    public void GiveUpAccount() => givenUp = FindAccount(Downloaded);

    static long FindAccount(IReadOnlyDictionary<string, object?>? settings) =>
        settings != null && UserPreferences.Connection.FindCloudDetails(settings) is var (id, token) && TextOf(token) != ""
            && long.TryParse(TextOf(id), CultureInfo.InvariantCulture, out var account) ? account : 0;

    /// <summary>What is newer there and the same as here needs no attention.</summary>
    public void SetDownloadedCloudData(string json)
    {
        Downloaded = Read(json);
        if (Downloaded == null) Status = CloudDataStatus.Ignored;
        else Status = IsNewer(Downloaded) && Downloaded.All(entry => entry.Key == TimestampKey || IsSame(entry.Key, entry.Value))
            ? CloudDataStatus.Successful : CloudDataStatus.RequiresAttention;
    }

    /// <summary>Takes over what was found.</summary>
    /// <param name="checkTimestamp">Only if it is newer than what is here.</param>
    public bool SetSaveFromCloudData(bool checkTimestamp = true)
    {
        if (Downloaded == null || checkTimestamp && !IsNewer(Downloaded)) return false;
        foreach (var (key, value) in Downloaded)
            if (!UserPreferences.Connection.IsLoginKey(key)) Take(key, value);
        return true;
    }

    static Dictionary<string, object?>? Read(string json)
    {
        try
        {
            return JsonConvert.DeserializeObject<Dictionary<string, object?>>(json, plain);
        }
        catch (JsonException exception)
        {
            Debug.LogError($"The cloud save is damaged: {exception.Message}");
            return null;
        }
    }

    static bool IsNewer(IReadOnlyDictionary<string, object?> found) =>
        GetInt(TimestampKey) < (found.GetValueOrDefault(TimestampKey) is long date ? (int)date : -1);

    static bool IsSame(string key, object? value) => value switch
    {
        bool isOn => GetBool(key) == isOn,
        long number => GetInt(key) == (int)number,
        double number => GetFloat(key) == (float)number,
        _ => GetString(key) == TextOf(value),
    };

    static void Take(string key, object? value)
    {
        switch (value)
        {
            case bool isOn: SetBool(key, isOn, cloudSave: true); break;
            case long number: SetInt(key, (int)number, cloudSave: true); break;
            case double number: SetFloat(key, (float)number, cloudSave: true); break;
            default: SetString(key, TextOf(value), cloudSave: true); break;
        }
    }

    static string TextOf(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
