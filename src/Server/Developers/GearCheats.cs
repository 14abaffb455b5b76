namespace Ostrevan.Server.Developers;

/// <summary>What developers may do to their gear.</summary>
static class GearCheats
{
    /// <param name="ints">The place of an attribute.</param>
    /// <param name="texts">What is to stand there.</param>
    /// <param name="longs">The piece.</param>
    /// <returns>None for other cheats.</returns>
    public static IEnumerable<ResourceChange>? Find(Member member, string cheat, int[] ints, string[] texts, long[] longs) =>
        (cheat, ints, texts, longs) is ("setAttributeOnItem", [var slot], [var attribute], [var id])
            ? [SetAttribute(member.GetItem(id), slot, attribute)] : null;

    static ChangeNavigate SetAttribute(ItemResource? item, int slot, string attribute) =>
        item != null && slot >= 0 && slot < item.GetAttributes().Length && item.GetPossibleAttributes(slot).Contains(attribute)
            ? new(item.ResourceId, new ChangeStringSet(ResourceCache.AttributeIndex(slot), attribute))
            : throw new RefusedException("[ERROR]");
}
