namespace Ostrevan.Client;

/// <summary>The player's settings on this device, by key. All changes of a frame are written together at its end.</summary>
public sealed class SaveDataManager(PreferenceStore store)
{
    readonly PreferenceStore store = store;
    TaskHandle pendingSave;

    /// <summary>Set by the platform manager. Until then values last for this run only.</summary>
    public static SaveDataManager Inst { get; set; } = new(new PreferenceStore());

    /// <summary>False while another program keeps the stored values from being read.</summary>
    public bool Initialised => store.TryRead();

    /// <summary>Whether stored values were damaged beyond repair, the login perhaps among them.</summary>
    public bool HasLost => store.HasLost;

    public void ForgetLost() => store.ForgetLost();

    /// <summary>Takes over what another window of the game has stored.</summary>
    public void Refresh() => store.Refresh();

    static PreferenceStore Store => Inst.store;

    public static bool HasKey(string key) => Store.Has(key);

    public static int GetInt(string key, int defaultVal = 0) => Store.GetInt(key, defaultVal);
    public static float GetFloat(string key, float defaultVal = 0) => Store.GetFloat(key, defaultVal);
    public static string GetString(string key, string defaultVal = "") => Store.GetText(key, defaultVal);
    public static bool GetBool(string key, bool defaultVal = false) => Store.GetBool(key, defaultVal);

    /// <returns>Whether the value has changed.</returns>
    public static bool SetInt(string key, int value)
    {
        if (HasKey(key) && GetInt(key, ~value) == value) return false;
        Store.Set(key, value);
        return SaveLater();
    }

    /// <inheritdoc cref="SetInt"/>
    public static bool SetFloat(string key, float value)
    {
        if (HasKey(key) && GetFloat(key, float.NaN) == value) return false;
        Store.Set(key, value);
        return SaveLater();
    }

    /// <inheritdoc cref="SetInt"/>
    public static bool SetString(string key, string value)
    {
        if (HasKey(key) && GetString(key) == value) return false;
        Store.Set(key, value);
        return SaveLater();
    }

    /// <inheritdoc cref="SetInt"/>
    public static bool SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    public static bool DeleteKey(string key)
    {
        if (!HasKey(key)) return false;
        Store.Delete(key);
        return SaveLater();
    }

    public static bool DeleteAll()
    {
        Store.DeleteAll();
        return SaveLater();
    }

    /// <summary>Writes the changes at the end of this frame.</summary>
    public static TaskHandle Save()
    {
        if (!Inst.HasSavePending()) Inst.pendingSave = Engine.Current.Tasks.Start(Inst.SaveAsync(), TaskPhase.EndOfFrame);
        return Inst.pendingSave;
    }

    public bool HasSavePending() => pendingSave.IsRunning;

    /// <summary>Writes the changes now. False when that failed; the next save tries again.</summary>
    public bool SaveCoroutineImmediate()
    {
        pendingSave.Kill();
        return store.Flush();
    }

    IEnumerator<Wait> SaveAsync()
    {
        store.Flush();
        yield break;
    }

    static bool SaveLater()
    {
        Save();
        return true;
    }
}
