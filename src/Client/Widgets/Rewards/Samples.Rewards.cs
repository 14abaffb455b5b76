namespace Ostrevan.Client.Tools;

static partial class Samples
{
    public static ResourceChange[] Rewards =>
    [
        new ChangeExperienceAdd(900), new ChangeIntAdd("Coin", 120), new ChangeIntAdd("Gem", 5), ChestResource.Create(0, 2, 5, "", 0),
    ];

    public static ResourceChange[] ContentsOfChest(Member member) =>
    [
        new ChangeIntAdd("Coin", 120), new ChangeIntAdd("ShardArmor", 8),
        Won(member.Items.First(item => !item.IsEquippedInAnyLoadout(member, out _))), Won(member.NormalSpells[^1]),
    ];

    /// <summary>As if it had just been found.</summary>
    public static ChangeObjectAdd Won(WrappedResource thing)
    {
        string[] numbers = thing switch
        {
            ItemResource => ["ItemId", "Level", "CurrentRarity", "Element"],
            SpellResource => ["SpellId", "Level", "CurrentRarity"],
            _ => ["Tier", "Level", "ChestType", "DungeonChapterId"],
        };
        return new(thing.Type, [.. numbers.Select(name => new ChangeIntSet(name, thing.GetInt(ResourceCache.TypeHash[name])))]) {
            ResourceId = thing.ResourceId };
    }
}
