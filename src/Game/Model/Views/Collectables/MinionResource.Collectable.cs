namespace Ostrevan;

public partial class MinionResource : ICollectableMinion
{
    public int RarityIndex => CurrentRarity;
    public int ElementIndex => (int)Data.Element;
    public int CollectableId => MinionId;
    public int ResourceHash => Hash;
    public int ActualLevel => Level;

    public int DisplayFlags
    {
        get => Flags;
        set { }
    }

    public string ShardType => ResourceCache.ShardBases.MINION;
    public string EvolutionMaterialType => "Scroll";
    public bool Upgradeable => Data.Upgradeable;
    public bool LimitedAvailability => Data.LimitedAvailability;
    public int RelicType => Data.RelicType;

    public T? GetBaseData<T>() where T : class => DataManager<MinionData>.Get(MinionId) as T;

    public ICollectable? GetSimilarCollectableResource(Member member, long resourceId) => member.GetMinion(resourceId);

    public bool CanBeConsumed(out string errorReason) =>
        CollectableUtility.CanBeConsumed(this, out errorReason, "[CONSUME_ERROR_MINION_BUSY]");

    public bool IsEquippedInAnyLoadout(Member member, out List<(long HeroId, long LoadoutId)> equippedHeroLoadoutIds) =>
        CollectableUtility.IsMinionEquippedInAnyLoadout(ResourceId, member, out equippedHeroLoadoutIds);

    public float GetGearScore(int heroLevel) => GameVariables.Inst.GetMinionGearScore(this, heroLevel);

    public ICollectable CreateLoadoutProgress(int heroLevel) => GetProgress(heroLevel);
}
