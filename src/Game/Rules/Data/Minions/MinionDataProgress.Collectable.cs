namespace Ostrevan;

public partial class MinionDataProgress
{
    public int RarityIndex => CurrentRarity;
    public int ElementIndex => (int)MinionData!.Element;
    public int CollectableId => MinionId;
    public long ResourceId => Id;
    public int ResourceHash => Constants.Resources.MinionHash;
    int ICollectable.Level => Level;
    int ICollectable.ActualLevel => ActualLevel;
    int ICollectable.Flags => Flags;

    public int DisplayFlags
    {
        get => Flags;
        set => Flags = value;
    }

    public string ShardType => "Minion";
    public string EvolutionMaterialType => "Scroll";
    public bool Upgradeable => MinionData!.Upgradeable;
    public bool LimitedAvailability => MinionData!.LimitedAvailability;
    public int RelicType => MinionData!.RelicType;

    public string GetName() => MinionData!.Name;

    public T? GetBaseData<T>() where T : class => MinionData as T;

    public ICollectable? GetSimilarCollectableResource(Member member, long resourceId) =>
        throw new NotSupportedException("A minion has no similar resource.");

    public bool CanBeConsumed(out string errorReason) =>
        CollectableUtility.CanBeConsumed(this, out errorReason, "[CONSUME_ERROR_MINION_BUSY]");

    public bool IsEquippedInAnyLoadout(Member member, out List<(long HeroId, long LoadoutId)> equippedHeroLoadoutIds) =>
        CollectableUtility.IsMinionEquippedInAnyLoadout(Id, member, out equippedHeroLoadoutIds);

    public float GetGearScore(int heroLevel) => GameVariables.Inst.GetMinionGearScore(this, heroLevel);

    public ICollectable CreateLoadoutProgress(int heroLevel) => this;

    public MinionDataProgress GetProgress() => this;
}
