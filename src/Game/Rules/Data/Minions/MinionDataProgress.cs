namespace Ostrevan;

/// <summary>A minion at a level and a rarity.</summary>
public partial class MinionDataProgress : ICollectableMinion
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

    public MinionData? MinionData => _minionData ??= DataManager<MinionData>.Get(MinionId);

    public SpellDataProgress MinionSpellDataProgress =>
        _spell ??= new SpellDataProgress(MinionData!.SpellId, Level, CurrentRarity, 0, 0, 0, 0);

    public int LevelRequirement => GameVariables.Inst.RarityLevelRequirement.ElementAtOrDefault(CurrentRarity);
    public float MightValue => GameVariables.Inst.MinionMightRecoveryReductionPerPoint * Might / 100;
    public float SpeedValue => GameVariables.Inst.MinionSpeedTimerReductionPerPoint * Speed / 100;
    public float CunningBonusPercentageChance => GameVariables.Inst.MinionCunningKeyBonusPerPoint * Cunning;
    public float CunningValue => CunningBonusPercentageChance / 100;
    public float PvPStatBonus => GameVariables.Inst.PvP.MinionStatBonusPerLevel * Level;

    public void GetPrimaryStat(out string primaryStatName, out int value) =>
        GetPrimaryStat(out primaryStatName, out value, out _);

    /// <summary>The highest stat; Might where several are.</summary>
    public void GetPrimaryStat(out string primaryStatName, out int value, out float statValue) =>
        (primaryStatName, value, statValue) =
            Speed > Math.Max(Might, Cunning) ? (nameof(Speed), Speed, SpeedValue)
            : Cunning > Math.Max(Might, Speed) ? (nameof(Cunning), Cunning, CunningValue)
            : (nameof(Might), Might, MightValue);
}
