namespace Ostrevan.Utility;

public static partial class CollectableUtility
{
    public static bool IsItemEquippedInAnyLoadout(
        long itemResourceId, int itemId, Member member, out List<(long HeroId, long LoadoutId)> loadouts) =>
        throw new NotImplementedException();
    public static bool IsSpellEquippedInAnyLoadout(
        long spellResourceId, Member member, out List<(long HeroId, long LoadoutId)> loadouts) => throw new NotImplementedException();
    public static bool IsMinionEquippedInAnyLoadout(
        long minionResourceId, Member member, out List<(long HeroId, long LoadoutId)> loadouts) => throw new NotImplementedException();
    public static bool IsEquippedInAnyLoadout<T>(
        this T collectable, Member member, out List<(long HeroId, long LoadoutId)>? loadouts) where T : ICollectable =>
        collectable.IsEquippedInAnyLoadout(member, out loadouts);
    public static void RemoveCollectableFromActiveLoadouts(
        this ICollectable collectable, Member member, List<ResourceChange> changes) => throw new NotImplementedException();
}
