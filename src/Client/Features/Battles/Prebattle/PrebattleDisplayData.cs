namespace Ostrevan.Client;

/// <summary>The battle that is to come, and who goes there.</summary>
/// <param name="filebase">Names the texts of such battles.</param>
/// <param name="battleMods">What the place does to those who fight there.</param>
public abstract class PrebattleDisplayData(
    HeroResource hero, string filebase, BattleData.BattleMod[]? battleMods = null, MetroTile.Config? tileLayout = null)
{
    public HeroResource Hero { get; } = hero;
    public string Filebase { get; } = filebase.ToUpperInvariant();
    public BattleData.BattleMod[] BattleMods { get; } = battleMods ?? [];
    public int PlayerCount { get; init; }
    public MetroTile.Config? TileLayout { get; } = tileLayout;
}

public sealed class RuleSetBattleDataDisplayData(
    HeroResource hero, BattleRuleSetData ruleSetBattle, BattleDifficultyData difficultyData, string filebase,
    BattleData.BattleMod[]? battleMods, MetroTile.Config? tileLayout)
    : PrebattleDisplayData(hero, filebase, battleMods, tileLayout)
{
    public BattleRuleSetData RuleSetBattle { get; } = ruleSetBattle;
    public BattleDifficultyData DifficultyData { get; } = difficultyData;
}

public sealed class BattleDataDisplayData(
    HeroResource hero, BattleData battle, int difficulty, string filebase, BattleData.BattleMod[]? battleMods, MetroTile.Config? tileLayout)
    : PrebattleDisplayData(hero, filebase, battleMods, tileLayout)
{
    public BattleData Battle { get; } = battle;
    public int Difficulty { get; } = difficulty;
}

public sealed class BattleGearScoreDisplayData(HeroResource hero, GearScoreData gearScore, LiveEventData? eventData, string filebase)
    : PrebattleDisplayData(hero, filebase)
{
    public GearScoreData GearScore { get; } = gearScore;
    public LiveEventData? EventData { get; } = eventData;
}

/// <param name="difficulty">-1 where there is no choice.</param>
public sealed class PrebattleDisplayDataQuestProgress(
    HeroResource hero, BattleData nextBattleData, QuestProgressResource questProgress, int difficulty, string filebase)
    : PrebattleDisplayData(hero, filebase)
{
    public BattleData NextBattleData { get; } = nextBattleData;
    public QuestProgressResource QuestProgress { get; } = questProgress;
    public int Difficulty { get; } = difficulty;
}
