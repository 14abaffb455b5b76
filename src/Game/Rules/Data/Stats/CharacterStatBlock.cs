namespace Ostrevan;

/// <summary>Stats by level: for each stat a list of values, the first for level 1.</summary>
public class CharacterStatBlock : IGameData
{
    public const int BASE_ID = 110000;
    public const int MAX_ID = 119999;

    public int Id;

    /// <summary>By the name of a stat; for an array also by the name with "_" and a two-digit index, and by the
    /// name after "Primary" or "Secondary" for the elements of the owner.</summary>
    public Dictionary<string, float[]> Stats = [];

    public static bool IsInIdRange(int id) => id >= BASE_ID && id <= MAX_ID;

    public int GetId() => Id;

    public CharacterStats CreateCharacterStats(int level, CharacterData characterData) =>
        new(Stats, level, characterData.StatBlockModifiers, characterData.ElementAffinity,
            characterData.SecondaryElementAffinity);

    public CharacterStats CreateItemStats(int level, ItemData itemData, ElementType element) =>
        CreateStats(level, itemData.StatBlockModifiers, element);

    public CharacterStats CreateStats(int level, Dictionary<string, float>? statBlockModifiers, ElementType element) =>
        new(Stats, level, statBlockModifiers, element, ElementType.None);
}
