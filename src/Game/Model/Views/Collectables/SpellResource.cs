namespace Ostrevan;

/// <summary>An owned spell.</summary>
public class SpellResource : WrappedResource, ICollectable
{
    public int SpellId => GetInt(NameHash.SpellId);
    public int Level => GetInt(NameHash.Level);
    public int CurrentRarity => GetInt(NameHash.CurrentRarity);
    public int Flags => GetInt(NameHash.Flags);
    public int LevelRequirement => GameVariables.Inst.RarityLevelRequirement[CurrentRarity];

    SpellData Data => DataManager<SpellData>.Get(SpellId)!;

    public string GetName() => Data.Name;

    public SpellDataProgress GetProgress(int heroLevel) =>
        new SpellDataProgress(SpellId, Level, CurrentRarity, 0, 0, ResourceId, Flags) { FoundLevel = FoundLevel, Given = Given }
            .InHandsOf(heroLevel);

    public SpellDataProgress GetProgressAtLevel(int targetLevel, int targetLevelRarity) =>
        new(SpellId, targetLevel, targetLevelRarity, 0, 0, ResourceId, Flags);

    public static ChangeObjectAdd CreateSpell(int spellId, int level, int rarity, bool newFlag) => new("Spell",
    [
        new ChangeIntSet("SpellId", spellId),
        new ChangeIntSet("Level", level),
        new ChangeIntSet("CurrentRarity", rarity),
        new ChangeIntSet("Flags", newFlag ? (int)CollectableUtility.FlagTypes.New : 0),
    ]);

    public override string GetMinimalDescription() => GetName();

    public override void OnValidate(WrappedResource? parentWrappedResource)
    {
        if (!SpellData.IsInIdRange(SpellId))
            throw new InvalidOperationException($"bad spell id {SpellId}");
    }

    public override void OnAdd(WrappedResource? parentResource)
    {
        var data = DataManager<SpellData>.Get(SpellId)
            ?? throw new InvalidOperationException($"[{ResourceId}] No spell data for spell id: {SpellId}");
        Member!.AllSpells.Add(this);
        (data.IsUltimateSpell ? Member.UltimateSpells : Member.NormalSpells).Add(this);
        Member.Collectables.Add(this);
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        Member!.AllSpells.Remove(this);
        Member.UltimateSpells.Remove(this);
        Member.NormalSpells.Remove(this);
        Member.Collectables.Remove(this);
    }

    public int RarityIndex => CurrentRarity;
    public int ElementIndex => (int)Data.Element;
    public int CollectableId => SpellId;
    public int ResourceHash => Hash;
    public int ActualLevel => Level;
    public int FoundLevel => GetInt("FoundLevel", Level);
    public GivenLevels Given => new(GetInt("GivenFrom"), GetInt("GivenTo"), GetInt("GivenRarities"));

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
