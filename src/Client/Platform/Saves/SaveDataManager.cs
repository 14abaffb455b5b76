using Newtonsoft.Json;

namespace Ostrevan.Client;

/// <summary>The player's settings on this device, by key. All changes of a frame are written together at its end.</summary>
public sealed class SaveDataManager(PreferenceStore store)
{
    readonly PreferenceStore store = store;
    TaskHandle pendingSave;
    bool shouldSaveToCloud;

    /// <summary>Set by the platform manager. Until then values last for this run only.</summary>
    public static SaveDataManager Inst { get; set; } = new(new PreferenceStore());

    /// <summary>False while another program keeps the stored values from being read.</summary>
    public bool Initialised => store.TryRead();

    /// <summary>Whether stored values were damaged beyond repair, the login perhaps among them.</summary>
    public bool HasLost => store.HasLost;

    public void ForgetLost() => store.ForgetLost();

    /// <summary>Takes over what another window of the game has stored.</summary>
    public void Refresh() => store.Refresh();

    /// <summary>What follows the player to other devices.</summary>
    public CloudSaveData Cloud { get; } = new();

    static PreferenceStore Store => Inst.store;

    public static bool HasKey(string key) => Store.Has(key);

    public static int GetInt(string key, int defaultVal = 0) => Store.GetInt(key, defaultVal);
    public static float GetFloat(string key, float defaultVal = 0) => Store.GetFloat(key, defaultVal);
    public static string GetString(string key, string defaultVal = "") => Store.GetText(key, defaultVal);
    public static bool GetBool(string key, bool defaultVal = false) => Store.GetBool(key, defaultVal);

    /// <summary>What is damaged, or of another kind, counts as missing.</summary>
    public static T? GetObject<T>(string key, T? defaultVal = default)
    {
        try
        {
            return HasKey(key) ? CryptKeeper.ByteArrayToObject<T>(Convert.FromBase64String(GetString(key))) : defaultVal;
        }
        catch (Exception exception) when (exception is FormatException or JsonException)
        {
            return defaultVal;
        }
    }

    /// <param name="cloudSave">Whether it goes to the player's other devices, too.</param>
    /// <returns>Whether the value has changed.</returns>
    public static bool SetInt(string key, int value, bool cloudSave = false)
    {
        if (cloudSave) Inst.Cloud.Set(key, value);
        if (HasKey(key) && GetInt(key, ~value) == value) return false;
        Store.Set(key, value);
        return SaveLater(cloudSave);
    }

    /// <inheritdoc cref="SetInt"/>
    public static bool SetFloat(string key, float value, bool cloudSave = false)
    {
        if (cloudSave) Inst.Cloud.Set(key, value);
        if (HasKey(key) && GetFloat(key, float.NaN) == value) return false;
        Store.Set(key, value);
        return SaveLater(cloudSave);
    }

    /// <inheritdoc cref="SetInt"/>
    public static bool SetString(string key, string value, bool cloudSave = false)
    {
        if (cloudSave) Inst.Cloud.Set(key, value);
        if (HasKey(key) && GetString(key) == value) return false;
        Store.Set(key, value);
        return SaveLater(cloudSave);
    }

    /// <inheritdoc cref="SetInt"/>
    public static bool SetBool(string key, bool value, bool cloudSave = false) => SetInt(key, value ? 1 : 0, cloudSave);

    /// <summary>Kept as a text, so that it can go wherever texts go.</summary>
    /// <returns>False for what cannot be written down.</returns>
    public static bool SetObject(string key, object value, bool cloudSave = false)
    {
        try
        {
            SetString(key, Convert.ToBase64String(CryptKeeper.ObjectToByteArray(value)), cloudSave);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    public static bool DeleteKey(string key)
    {
        if (!HasKey(key)) return false;
        Store.Delete(key);
        Inst.Cloud.Delete(key);
        return SaveLater();
    }

    public static bool DeleteAll()
    {
        Store.DeleteAll();
        return DeleteCloudOnly();
    }

    public static bool DeleteCloudOnly()
    {
        Inst.Cloud.DeleteAll();
        return SaveLater(cloudSave: true);
    }

    /// <summary>What the player's other devices share stays.</summary>
    public static bool DeleteLocalOnly()
    {
        Store.DeleteAll();
        return SaveLater();
    }

    /// <summary>Writes the changes at the end of this frame.</summary>
    public static TaskHandle Save(bool cloudSave = false)
    {
        Inst.shouldSaveToCloud |= cloudSave;
        if (!Inst.HasSavePending()) Inst.pendingSave = Engine.Current.Tasks.Start(Inst.SaveAsync(), TaskPhase.EndOfFrame);
        return Inst.pendingSave;
    }

    public bool HasSavePending() => pendingSave.IsRunning;

    /// <summary>Writes the changes now. False when that failed; the next save tries again.</summary>
    /// <param name="patience">For so long it waits for another program that holds the file.</param>
    public bool SaveCoroutineImmediate(TimeSpan patience = default)
    {
        pendingSave.Kill();
        return Write(patience);
    }

    IEnumerator<Wait> SaveAsync()
    {
        Write();
        yield break;
    }

    bool Write(TimeSpan patience = default)
    {
        if (store.HasChanges || shouldSaveToCloud) SetTimestamp((int)Utc.GetDate());
        if (shouldSaveToCloud) Cloud.Send();
        shouldSaveToCloud = false;
        return store.Flush(patience);
    }

    /// <summary>Tells which of two devices has the newer settings.</summary>
    void SetTimestamp(int date)
    {
        store.Set(CloudSaveData.TimestampKey, date);
        Cloud.Set(CloudSaveData.TimestampKey, date);
    }

    static bool SaveLater(bool cloudSave = false)
    {
        Save(cloudSave);
        return true;
    }
}
