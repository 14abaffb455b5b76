namespace Ostrevan;

public partial class SpellDataProgress
{
    public int RarityIndex => CurrentRarity;
    public int ElementIndex => (int)SpellData!.Element;
    public int CollectableId => SpellId;
    public long ResourceId => Id;
    public int ResourceHash => Constants.Resources.SpellHash;
    int ICollectable.Level => Level;
    int ICollectable.ActualLevel => ActualLevel;
    int ICollectable.Flags => Flags;

    public int DisplayFlags
    {
        get => Flags;
        set => Flags = value;
    }

    public string ShardType => "Spell";
    public string EvolutionMaterialType => "Scroll";
    public bool Upgradeable => SpellData!.Upgradeable;
    public bool LimitedAvailability => SpellData!.LimitedAvailability;
    public int RelicType => SpellData!.RelicType;

    public string GetName() => SpellData!.Name;

    public T? GetBaseData<T>() where T : class => SpellData as T;

    public ICollectable? GetSimilarCollectableResource(Member member, long resourceId) => member.GetSpell(resourceId);

    public bool CanBeConsumed(out string errorReason) => CollectableUtility.CanBeConsumed(this, out errorReason, "");

    public bool IsEquippedInAnyLoadout(Member member, out List<(long HeroId, long LoadoutId)> equippedHeroLoadoutIds) =>
        CollectableUtility.IsSpellEquippedInAnyLoadout(Id, member, out equippedHeroLoadoutIds);

    public float GetGearScore(int heroLevel) =>
        GameVariables.Inst.GetSpellGearScore(this, heroLevel, DataManager<SpellData>.Get(SpellId)!.IsUltimateSpell);

    public ICollectable CreateLoadoutProgress(int heroLevel) => this;
}
