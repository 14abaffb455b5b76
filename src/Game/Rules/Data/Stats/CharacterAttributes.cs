namespace Ostrevan;

/// <summary>The rolled attributes of an item: attribute name to value. A name is that of a stat, for an array with
/// "_" and the two digits of the element.</summary>
[BlobPack]
public class CharacterAttributes : Dictionary<string, int>
{
    /// <summary>The rarity of the item that the attributes come from.</summary>
    public int RarityIndex;

    public CharacterAttributes()
    {
    }

    /// <param name="elementIndex">The element of the item, whose mastery it raises too; -1 for none.</param>
    public CharacterAttributes(
        ItemData itemData, string[] attributeArray, int level, int rarityIndex, int elementIndex)
    {
        var value = itemData.GetAttributeValue(level, rarityIndex);
        RarityIndex = rarityIndex;
        foreach (var attribute in attributeArray)
            this[attribute] = value;
        if (elementIndex >= 0 && elementIndex < (int)ElementType.Count)
            this[$"{nameof(CharacterStats.Masteries)}_{elementIndex:00}"] = value;
    }

    public static CharacterAttributes Add(params CharacterAttributes[] attributes)
    {
        var total = new CharacterAttributes();
        foreach (var (name, value) in attributes.SelectMany(addend => addend))
            total[name] = total.GetValueOrDefault(name) + value;
        return total;
    }
}
