namespace Ostrevan.Utility;

public static partial class CollectableUtility
{
    public static bool IsItemEquippedInAnyLoadout(
        long itemResourceId, int itemId, Member member, out List<(long HeroId, long LoadoutId)> loadouts)
    {
        var slots = DataManager<ItemData>.Get(itemId)!.Type.AvailableEquipSlots();
        loadouts = FindLoadouts(
            member, loadout => slots.Any(slot => loadout.GetEquippedItemResourceId(slot) == itemResourceId));
        return loadouts.Count > 0;
    }

    public static bool IsSpellEquippedInAnyLoadout(
        long spellResourceId, Member member, out List<(long HeroId, long LoadoutId)> loadouts)
    {
        loadouts = FindLoadouts(member, loadout => loadout.GetSpellEquipSlot(spellResourceId).Length > 0);
        return loadouts.Count > 0;
    }

    public static bool IsMinionEquippedInAnyLoadout(
        long minionResourceId, Member member, out List<(long HeroId, long LoadoutId)> loadouts)
    {
        loadouts = FindLoadouts(member, loadout => loadout.GetMinionEquipSlotIndex(minionResourceId) != -1);
        return loadouts.Count > 0;
    }

    public static bool IsEquippedInAnyLoadout<T>(
        this T collectable, Member member, out List<(long HeroId, long LoadoutId)> loadouts) where T : ICollectable =>
        collectable.IsEquippedInAnyLoadout(member, out loadouts);

    /// <summary>Appends the changes that empty every slot which holds the collectable.</summary>
    public static void RemoveCollectableFromActiveLoadouts(
        this ICollectable collectable, Member member, List<ResourceChange> changes)
    {
        if (!collectable.IsEquippedInAnyLoadout(member, out var loadouts)) return;
        foreach (var (heroId, loadoutId) in loadouts)
        {
            var hero = member.GetHero(heroId) ?? throw new KeyNotFoundException($"Unknown hero id {heroId}");
            var loadout = hero.GetLoadout(loadoutId)
                ?? throw new KeyNotFoundException($"Unknown loadout id {loadoutId} for hero id {heroId}");
            var slot = loadout.GetCollectableEquipSlot(collectable);
            if (string.IsNullOrEmpty(slot))
                throw new InvalidOperationException("Collectable is not equipped in loadout, but we thought it was?");
            changes.Add(new ChangeNavigate(heroId, new ChangeNavigate(loadoutId, new ChangeLongSet(slot, 0))));
        }
    }

    static List<(long HeroId, long LoadoutId)> FindLoadouts(Member member, Func<LoadoutResource, bool> holds) =>
    [
        .. from hero in member.Heroes
           from loadout in hero.Loadouts
           where holds(loadout)
           select (hero.ResourceId, loadout.ResourceId),
    ];
}
