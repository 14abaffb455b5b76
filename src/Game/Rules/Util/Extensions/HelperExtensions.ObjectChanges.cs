namespace Ostrevan;

// What changes that add or remove a whole resource tell of it.
public static partial class HelperExtensions
{
    public static bool IsChest(this ChangeObjectAdd objAdd) => IsChestHash(objAdd.Hash);

    public static bool IsChest(this ChangeObjectRemove objRemove) => IsChestHash(objRemove.Hash);

    public static bool IsFollower(this ChangeObjectAdd objAdd) => ResourceCache.IsFollowerRoleHash(objAdd.Hash);

    public static bool IsCollectable(this ChangeObjectAdd objAdd) => ResourceCache.IsCollectableHash(objAdd.Hash);

    public static bool IsCollectable(this ChangeObjectRemove objRemove) =>
        ResourceCache.IsCollectableHash(objRemove.Hash);

    /// <summary>−1 when the change adds no chest or does not name its tier.</summary>
    public static int GetChestTier(this ChangeObjectAdd objAdd) =>
        objAdd.IsChest() ? FieldsSet(objAdd).FirstOrDefault(set => set.ResourceType == "Tier")?.Value ?? -1 : -1;

    /// <summary>−1 when the change has not removed a chest.</summary>
    public static int GetChestTier(this ChangeObjectRemove objRemove) =>
        objRemove.GetResource<ChestResource>()?.Tier ?? -1;

    public static void GetChestVariables(this ChangeObjectAdd objAdd, out int chestTier, out int typeIndex) =>
        objAdd.GetChestVariables(out chestTier, out typeIndex, out _, out _);

    public static void GetChestVariables(
        this ChangeObjectAdd objAdd, out int chestTier, out int typeIndex, out int level) =>
        objAdd.GetChestVariables(out chestTier, out typeIndex, out level, out _);

    public static void GetChestVariables(
        this ChangeObjectAdd objAdd, out int chestTier, out int typeIndex, out int level, out int dungeonChapterId)
    {
        (chestTier, typeIndex, level, dungeonChapterId) = (0, 0, 1, -1);
        if (!objAdd.IsChest()) return;
        foreach (var set in FieldsSet(objAdd))
        {
            switch (set.ResourceType)
            {
                case "Tier": chestTier = set.Value; break;
                case "ChestType": typeIndex = set.Value; break;
                case "Level": level = set.Value; break;
                case "DungeonChapterId": dungeonChapterId = set.Value; break;
            }
        }
    }

    public static void GetChestVariables(this ChangeObjectRemove objRemove, out int chestTier, out int typeIndex) =>
        objRemove.GetChestVariables(out chestTier, out typeIndex, out _);

    public static void GetChestVariables(
        this ChangeObjectRemove objRemove, out int chestTier, out int typeIndex, out int level)
    {
        var chest = objRemove.GetResource<ChestResource>();
        (chestTier, typeIndex, level) = chest == null ? (0, 0, 1) : (chest.Tier, chest.ChestType, chest.Level);
    }

    public static void GetCollectableVariables(
        this ChangeObjectAdd objAdd, out int level, out int rarity, out int element, out int collectableId) =>
        objAdd.GetCollectableVariables(out level, out rarity, out element, out collectableId, out _);

    /// <summary>Before the change is applied, only a <see cref="ChangeObjectRemoveCollectable"/> can tell.</summary>
    public static void GetCollectableVariables(
        this ChangeObjectRemove objRemove, out int level, out int rarity, out int element, out int collectableId)
    {
        (level, rarity, element, collectableId) = (0, 0, -1, 0);
        if (!objRemove.IsCollectable()) return;
        if (objRemove.RemovedResource is ICollectable removed)
        {
            (level, rarity, element, collectableId) =
                (removed.ActualLevel, removed.RarityIndex, removed.ElementIndex, removed.CollectableId);
        }
        else if (objRemove is ChangeObjectRemoveCollectable planned)
        {
            (rarity, element, collectableId) = (planned.RarityIndex, planned.ElementIndex, planned.CollectableId);
        }
    }

    static bool IsChestHash(int hash) =>
        hash == ResourceCache.TypeHash["ChestRegular"] || hash == ResourceCache.TypeHash["ChestStory"];

    static IEnumerable<ChangeIntSet> FieldsSet(ChangeObjectAdd objAdd) =>
        (objAdd.Then ?? []).Select(change => change.As<ChangeIntSet>()).OfType<ChangeIntSet>();
}
