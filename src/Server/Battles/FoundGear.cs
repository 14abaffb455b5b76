namespace Ostrevan.Server.Battles;

/// <summary>Gear as players find it: it gives more than the stats of its kind, and at a high level that is most of it.</summary>
static class FoundGear
{
    public static ItemDataProgress Create(int itemId, int level, ElementType element, RarityType rarity, RNGoddess finds)
    {
        var kind = DataManager<ItemData>.Get(itemId)!;
        var attributes = new List<string>();
        RandomItemGenerator.RollItemAttributes(attributes, kind, [], rarity, finds, null, null);
        return new ItemDataProgress(
            itemId, level, element, rarity, addDefaultUniqueAbility: true,
            new CharacterAttributes(kind, [.. attributes], level, (int)rarity, (int)element));
    }

    /// <summary>The same luck finds the same.</summary>
    public static RNGoddess CreateLuck(int luck)
    {
        var finds = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, reseed: false);
        finds.seed((uint)luck);
        return finds;
    }
}
