namespace Ostrevan;

public partial class ItemDataProgress
{
    public int RarityIndex => CurrentRarity;
    public int ElementIndex => ItemElement;
    public int CollectableId => ItemId;
    public long ResourceId => Id;
    public int ResourceHash => Constants.Resources.ItemHash;
    int ICollectable.Level => Level;
    int ICollectable.ActualLevel => ActualLevel;
    int ICollectable.Flags => Flags;

    public int DisplayFlags
    {
        get => Flags;
        set => Flags = value;
    }

    public string ShardType => BaseItemData!.Type.AsGearGroupType().ToString();
    public string EvolutionMaterialType => "Rune";
    public bool Upgradeable => BaseItemData!.Upgradeable;
    public bool LimitedAvailability => BaseItemData!.LimitedAvailability;
    public int RelicType => BaseItemData!.RelicType;

    public string GetName() => CollectableUtility.GetCollectableName(BaseItemData!.FileBase!);

    public T? GetBaseData<T>() where T : class => BaseItemData as T;

    public ICollectable? GetSimilarCollectableResource(Member member, long resourceId) => member.GetItem(resourceId);

    public bool CanBeConsumed(out string errorReason) => CollectableUtility.CanBeConsumed(this, out errorReason, "");

    public bool IsEquippedInAnyLoadout(Member member, out List<(long HeroId, long LoadoutId)> equippedHeroLoadoutIds) =>
        CollectableUtility.IsItemEquippedInAnyLoadout(Id, ItemId, member, out equippedHeroLoadoutIds);

    public float GetGearScore(int heroLevel) =>
        GameVariables.Inst.GetItemGearScore(this, heroLevel, BaseItemData!.Type.AsGearGroupType());

    public ICollectable CreateLoadoutProgress(int heroLevel) => this;
}
