namespace Ostrevan.Client;

/// <summary>An entry of a character's sheet; by itself, a heading.</summary>
/// <param name="LabelCode">Its name, or the key of it.</param>
public record CharacterDisplayStatData(string LabelCode);
