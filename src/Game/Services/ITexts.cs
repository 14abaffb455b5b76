namespace Ostrevan;

/// <summary>Texts in the player's language, by localisation key.</summary>
public interface ITexts
{
    bool EntryExists(string key);
    string GetText(string key, params object?[] args);

    /// <summary>The number of a chapter.</summary>
    string GetNumeral(int value) => value.ToRoman();
}

/// <summary>Answers every key with itself.</summary>
public sealed class KeyTexts : ITexts
{
    public bool EntryExists(string key) => false;
    public string GetText(string key, params object?[] args) => key;
}
