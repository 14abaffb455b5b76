namespace Ostrevan;

/// <summary>A minion at a level and a rarity.</summary>
public class MinionDataProgress : ICollectableMinion
{
    [BlobPack] public long Id;
    [BlobPack] public int MinionId;

    /// <summary>May be capped at a hero's level.</summary>
    [BlobPack] public int Level;
    [BlobPack] public int Might;
    [BlobPack] public int Speed;
    [BlobPack] public int Cunning;
    [BlobPack] public int CurrentRarity;
    [BlobPack] public int Flags;
    [BlobPack] public int ActualLevel;

    /// <summary>Not available after a mission.</summary>
    public bool IsResting;

    MinionData? _minionData;
    SpellDataProgress? _spell;

    public MinionDataProgress()
    {
    }

    public MinionDataProgress(
        int minionId, int level, int currentRarity, long resourceId, int flags, bool isResting)
    {
        Id = resourceId;
        MinionId = minionId;
        Level = ActualLevel = level;
        CurrentRarity = currentRarity;
        Flags = flags;
        IsResting = isResting;
        if (MinionData is not { } data)
            return;

        var bonus = GameVariables.Inst.MinionBonusStatsPerRarity.ElementAtOrDefault(currentRarity);
        var progress = level / (float)GameVariables.Inst.MaxLevelForScalingStats;
        Might = bonus + data.ProgressMight.GetValue(progress);
        Speed = bonus + data.ProgressSpeed.GetValue(progress);
        Cunning = bonus + data.ProgressCunning.GetValue(progress);
    }

    /// <summary>In duels a minion is no further than the hero whom it helps.</summary>
    /// <param name="heroLevel">0 for no hero.</param>
    public MinionDataProgress Beside(int heroLevel) =>
        new(MinionId, this.GetLevelFor(heroLevel), CurrentRarity, Id, Flags, IsResting)
        {
            ActualLevel = ActualLevel, FoundLevel = FoundLevel,
        };

    public MinionData? MinionData => _minionData ??= DataManager<MinionData>.Get(MinionId);

    public SpellDataProgress MinionSpellDataProgress =>
        _spell ??= new SpellDataProgress(MinionData!.SpellId, Level, CurrentRarity, 0, 0, 0, 0);

    public int LevelRequirement => GameVariables.Inst.RarityLevelRequirement.ElementAtOrDefault(CurrentRarity);
    public float MightValue => GameVariables.Inst.MinionMightRecoveryReductionPerPoint * Might / 100;
    public float SpeedValue => GameVariables.Inst.MinionSpeedTimerReductionPerPoint * Speed / 100;
    public float CunningBonusPercentageChance => GameVariables.Inst.MinionCunningKeyBonusPerPoint * Cunning;
    public float CunningValue => CunningBonusPercentageChance / 100;
    public float PvPStatBonus => GameVariables.Inst.PvP.GetMinionBonus(Level);

    public void GetPrimaryStat(out string primaryStatName, out int value) =>
        GetPrimaryStat(out primaryStatName, out value, out _);

    public int GetStat(MinionStatType stat) => stat switch
    {
        MinionStatType.Might => Might,
        MinionStatType.Speed => Speed,
        _ => Cunning,
    };

    /// <summary>The highest stat; Might where several are.</summary>
    public void GetPrimaryStat(out string primaryStatName, out int value, out float statValue) =>
        (primaryStatName, value, statValue) =
            Speed > Math.Max(Might, Cunning) ? (nameof(Speed), Speed, SpeedValue)
            : Cunning > Math.Max(Might, Speed) ? (nameof(Cunning), Cunning, CunningValue)
            : (nameof(Might), Might, MightValue);

    public int RarityIndex => CurrentRarity;
    public int ElementIndex => (int)MinionData!.Element;
    public int CollectableId => MinionId;
    public long ResourceId => Id;
    public int ResourceHash => Constants.Resources.MinionHash;
    int ICollectable.Level => Level;
    int ICollectable.ActualLevel => ActualLevel;
    public int FoundLevel { get; init; } = 1;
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
