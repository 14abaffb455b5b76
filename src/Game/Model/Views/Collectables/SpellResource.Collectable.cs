namespace Ostrevan;

public partial class SpellResource : ICollectable
{
    public int RarityIndex => CurrentRarity;
    public int ElementIndex => (int)Data.Element;
    public int CollectableId => SpellId;
    public int ResourceHash => Hash;
    public int ActualLevel => Level;

    public int DisplayFlags
    {
        get => Flags;
        set { }
    }

    public string ShardType => ResourceCache.ShardBases.SPELL;
    public string EvolutionMaterialType => "Scroll";
    public bool Upgradeable => Data.Upgradeable;
    public bool LimitedAvailability => Data.LimitedAvailability;
    public int RelicType => Data.RelicType;

    public T? GetBaseData<T>() where T : class => DataManager<SpellData>.Get(SpellId) as T;

    public ICollectable? GetSimilarCollectableResource(Member member, long resourceId) => member.GetSpell(resourceId);

    public bool CanBeConsumed(out string errorReason) => CollectableUtility.CanBeConsumed(this, out errorReason, "");

    public bool IsEquippedInAnyLoadout(Member member, out List<(long HeroId, long LoadoutId)> equippedHeroLoadoutIds) =>
        CollectableUtility.IsSpellEquippedInAnyLoadout(ResourceId, member, out equippedHeroLoadoutIds);

    public float GetGearScore(int heroLevel) =>
        GameVariables.Inst.GetSpellGearScore(this, heroLevel, Data.IsUltimateSpell);

    public ICollectable CreateLoadoutProgress(int heroLevel) => GetProgress(heroLevel);
}
