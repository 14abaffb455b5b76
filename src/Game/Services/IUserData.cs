namespace Ostrevan;

/// <summary>What the device keeps for the active user.</summary>
public interface IUserData
{
    /// <summary>The user's factor on the speed of animated text; the largest float for text at once.</summary>
    float TextSpeed { get; }

    bool GetBool(string key, bool defaultValue);

    /// <param name="save">Whether to write everything out at once.</param>
    void SetBool(string key, bool value, bool save);
}

/// <summary>Remembers values until the program ends.</summary>
public sealed class PlainUserData : IUserData
{
    readonly Dictionary<string, bool> bools = [];

    public float TextSpeed => 1;

    public bool GetBool(string key, bool defaultValue) => bools.GetValueOrDefault(key, defaultValue);

    public void SetBool(string key, bool value, bool save) => bools[key] = value;
}
