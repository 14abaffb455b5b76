namespace Ostrevan;

public partial class ItemResource : ICollectable
{
    public int RarityIndex => CurrentRarity;
    public int ElementIndex => Element;
    public int CollectableId => ItemId;
    public int ResourceHash => Hash;
    public int ActualLevel => Level;

    public int DisplayFlags
    {
        get => Flags;
        set { }
    }

    public string ShardType => Data.Type.AsGearGroupType().ToString();
    public string EvolutionMaterialType => "Rune";
    public bool Upgradeable => Data.Upgradeable;
    public bool LimitedAvailability => Data.LimitedAvailability;
    public int RelicType => Data.RelicType;

    public T? GetBaseData<T>() where T : class => DataManager<ItemData>.Get(ItemId) as T;

    public ICollectable? GetSimilarCollectableResource(Member member, long resourceId) => member.GetItem(resourceId);

    public bool CanBeConsumed(out string errorReason) => CollectableUtility.CanBeConsumed(this, out errorReason, "");

    public bool IsEquippedInAnyLoadout(Member member, out List<(long HeroId, long LoadoutId)> equippedHeroLoadoutIds) =>
        CollectableUtility.IsItemEquippedInAnyLoadout(ResourceId, ItemId, member, out equippedHeroLoadoutIds);

    public float GetGearScore(int heroLevel) =>
        GameVariables.Inst.GetItemGearScore(this, heroLevel, Data.Type.AsGearGroupType());

    public ICollectable CreateLoadoutProgress(int heroLevel) => GetProgress(heroLevel, false);
}
