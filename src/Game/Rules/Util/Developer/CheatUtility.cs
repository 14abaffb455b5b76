namespace Ostrevan;

/// <summary>Records with which the benchmark tools describe a test hero.</summary>
public static class CheatUtility
{
    public static CheatUserDataObject? ConvertJsonToCheatUserDataObject(string json) =>
        JsonUtility.DeserializeObject<CheatUserDataObject>(json);

    public class CheatUserDataObject
    {
        public int? Level;
        public List<ItemResourceDataHolder>? Gear;
        public List<SpellResourceDataHolder>? Spells;
    }

    public class ItemResourceDataHolder
    {
        public int ItemId;
        public int Element;
        public int Rarity;
        public int Level;
        public int Flags;
        public string? Lua;
        public string? Attribute0;
        public string? Attribute1;
        public string? Attribute2;
        public string? Attribute3;

        public ItemResourceDataHolder()
        {
        }

        public ItemResourceDataHolder(ItemResource? useResource)
        {
            if (useResource == null) return;
            ItemId = useResource.ItemId;
            Element = useResource.Element;
            Rarity = useResource.CurrentRarity;
            Level = useResource.Level;
            Flags = useResource.Flags;
            Lua = useResource.AbilityLuaAddress;
            Attribute0 = useResource.Attribute0;
            Attribute1 = useResource.Attribute1;
            Attribute2 = useResource.Attribute2;
            Attribute3 = useResource.Attribute3;
        }
    }

    public class SpellResourceDataHolder
    {
        public int SpellId;
        public int Element;
        public int Rarity;
        public int Level;
        public int Flags;

        public SpellResourceDataHolder()
        {
        }

        public SpellResourceDataHolder(SpellResource? useResource)
        {
            if (useResource == null) return;
            SpellId = useResource.SpellId;
            Element = (int)(DataManager<SpellData>.Get(SpellId)?.Element ?? 0);
            Rarity = useResource.CurrentRarity;
            Level = useResource.Level;
            Flags = useResource.Flags;
        }
    }
}
