namespace Ostrevan;

/// <summary>A spell at a level and a rarity.</summary>
[BlobPack]
public class SpellDataProgress : LuaObjectBase, ICollectable
{
    /// <summary>The resource id of the owned spell, 0 without one.</summary>
    [BlobPack] public long Id;
    [BlobPack] public int SpellId;
    [BlobPack] public CharacterStats? Stats;
    [BlobPack] public int Level;
    [BlobPack] public int CurrentRarity;
    [BlobPack] public int AdditionalManaCost;

    /// <summary>In thousandths: what the spell does beyond its formula, or below 0 how much is missing. Heroes have it, and enemies
    /// where players choose how hard a fight is; see <see cref="EnemyStrength"/>.</summary>
    [BlobPack] public int AdditionalPower;
    [BlobPack] public int Flags;

    /// <summary>The level that the owned spell really has; <see cref="Level"/> may be capped at the hero's.</summary>
    [BlobPack] public int ActualLevel = -1;

    SpellData? _spellData;

    public SpellDataProgress()
    {
    }

    public SpellDataProgress(
        int spellId, int level, int currentRarity, int additionalManaCost, int additionalPower, long resourceId,
        int flags)
    {
        SpellId = spellId;
        ActualLevel = level;
        CurrentRarity = currentRarity;
        AdditionalManaCost = additionalManaCost;
        AdditionalPower = additionalPower;
        Id = resourceId;
        Flags = flags;
        SetLevel(level);
    }

    public SpellData? SpellData => _spellData ??= DataManager<SpellData>.Get(SpellId);
    public int TotalManaCost => AdditionalManaCost + (SpellData?.ManaCost?.Sum() ?? 0);
    public int TotalPower => AdditionalPower + (SpellData?.BasePower ?? 0);

    /// <summary>In thousandths.</summary>
    public int Strength => 1000 + AdditionalPower;
    public int LevelRequirement => GameVariables.Inst.RarityLevelRequirement[CurrentRarity];

    /// <summary>Makes it as strong as it is when a hero of that level casts it. One who is behind it holds it back.</summary>
    /// <param name="heroLevel">0 for no hero.</param>
    public SpellDataProgress InHandsOf(int heroLevel)
    {
        if (this.GetLevelFor(heroLevel) is var level && level != Level) SetLevel(level);
        AdditionalPower = GameVariables.Inst.SpellStrength.GetAdditionalPower(
            Level, CurrentRarity, heroLevel, SpellData is { HasFormula: true });
        return this;
    }

    void SetLevel(int level)
    {
        Level = level;
        if (SpellData is { StatBlockId: not 0 } data)
            Stats = DataManager<CharacterStatBlock>.Get(data.StatBlockId)!
                .CreateStats(level, data.StatBlockModifiers, data.Element);
    }

    /// <summary>What comes of an amount that the formula gives. In whole numbers, so that both sides of a battle round alike.</summary>
    public int Strengthen(int amount) => AdditionalPower == 0 ? amount : (int)(((long)amount * Strength + 500) / 1000);

    public void BeginInit(
        LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        BeginInit(SpellData!, luaManager, luaVmid, assets, onComplete);

    public void BeginInit(
        SpellData spellData, LuaManager luaManager, int luaVmid, ITextAssets assets,
        Action<ILuaObject?>? onComplete)
    {
        if (SpellId != spellData.Id)
            throw new ArgumentException(
                $"Id ({SpellId}) does not match with data id ({spellData.Id})!", nameof(spellData));
        base.BeginLoadLuaFile(spellData.LuaFileBaseAddress!, luaManager, luaVmid, assets, onComplete);
    }

    public override void BeginLoadLuaFile(
        string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        throw new NotSupportedException("Please use 'BeginInit' instead of 'BeginLoadLuaFile'");

    public int RarityIndex => CurrentRarity;
    public int ElementIndex => (int)SpellData!.Element;
    public int CollectableId => SpellId;
    public long ResourceId => Id;
    public int ResourceHash => Constants.Resources.SpellHash;
    int ICollectable.Level => Level;
    int ICollectable.ActualLevel => ActualLevel;
    public int FoundLevel { get; init; } = 1;
    public GivenLevels Given { get; init; }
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

    // The functions of the spell's script.

    protected LuaFunction? OnCastSpell { get; set; }
    protected LuaFunction? IsSpellCastLegal { get; set; }
    protected LuaFunction? GetTarget { get; set; }
    protected LuaFunction? GetNumberOfTargets { get; set; }

    LuaValue LevelValues => SpellData!.EvaluateLevelValues(Level).ToLuaTable();
    LuaValue RarityValues => SpellData!.EvaluateRarityValues(CurrentRarity).ToLuaTable();

    /// <summary>The steps of the cast; none without the function.</summary>
    /// <param name="targetBoardIds">A table of gem ids.</param>
    public LuaCoroutine? InvokeOnCastSpell(
        int casterCharacterId, int targetCharacterId, LuaValue targetBoardIds, int spellCharges, int spellEquipIndex)
    {
        if (OnCastSpell == null)
            return null;
        var result = CallHook(
            OnCastSpell, casterCharacterId, targetCharacterId, targetBoardIds, LevelValues, RarityValues,
            SpellData.ToLuaObject(), spellCharges, spellEquipIndex);
        return result.TryRead<LuaFunction>(out var steps)
            ? LuaCoroutine.Create(LuaVM!, steps)
            : throw new InvalidOperationException($"OnCastSpell of {LoadedLuaPath} does not return a function.");
    }

    public bool InvokeIsSpellCastLegal(int casterCharacterId, int targetCharacterId, LuaValue targetBoardIds) =>
        IsSpellCastLegal != null
        && CallHook(
            IsSpellCastLegal, casterCharacterId, targetCharacterId, targetBoardIds, LevelValues, RarityValues,
            SpellData.ToLuaObject()) == true;

    public TargetGemType InvokeGetTarget() =>
        GetTarget == null
            ? TargetGemType.None
            : (TargetGemType)CallHook(GetTarget, LevelValues, RarityValues, SpellData.ToLuaObject()).ToBitFlagEnumInt();

    public int InvokeGetNumberOfTargets()
    {
        if (GetNumberOfTargets == null)
            return 1;
        var count = CallHook(GetNumberOfTargets, LevelValues, RarityValues, SpellData.ToLuaObject());
        return count.Type == LuaValueType.Number ? count.ToRoundedInt() : 1;
    }

    protected override void ClearLuaReferences()
    {
        base.ClearLuaReferences();
        OnCastSpell = IsSpellCastLegal = GetTarget = GetNumberOfTargets = null;
    }
}
