namespace Ostrevan.Client;

/// <summary>A text file of the game's content: a table, a script, a language.</summary>
public sealed class TextAsset(string text) : EngineObject
{
    public string Text { get; } = text;
}
