namespace Ostrevan;

public enum BattleChallengeDifficulty
{
    Easy = 0,
    Normal = 1,
    Hard = 2,
    VeryHard = 3,
    Count = 4,
}

public enum BattleDifficultyMode
{
    Original = 0,
    Scaled = 1,
    Override = 2,
}

public enum BattleMode
{
    None = 0,
    Story = 1,
    Challenge = 2,
    Hunt = 3,
    Season = 4,
    SeasonStory = 5,
    KingdomDefense = 6,
    Adventure = 7,
    SideQuest = 8,
    AdventureEvent = 9,
    AdventureSeason = 10,
}

public enum EnemyDifficultyType
{
    Invalid = -1,
    Standard = 0,
    Elite = 1,
    Champion = 2,
}

[Flags]
public enum DamageType
{
    None = 0,
    Physical = 1,
    Elemental = 2,
    Melee = 4,
    Missile = 8,
    Elite = 16,
    True = 32,
}

public enum StatusEffectBehaviourType
{
    Add = 0,
    ResetDuration = 1,
    AddDuration = 2,
    Ignore = 3,
    AddStackNoDuration = 4,
    Count = 5,
}

public enum PuzzleGoal
{
    TurnsTaken = 0,
    LifeRemaining = 1,
    ArmorRemaining = 2,
    ResistanceRemaining = 3,
    UltimateSpellChargesCast = 4,
    NinePlusGemMatches = 5,
    HeroicEfforts = 6,
    RowMatches = 7,
    ColumnMatches = 8,
    WinStreak = 9,
    Count = 10,
}

public enum MinigameType
{
    None = 0,
    Lockpick = 1,
    Count = 2,
}

public enum DungeonAltarType
{
    None = 0,
    War = 1,
    Protection = 2,
    Wealth = 3,
    Healing = 4,
    Magic = 5,
    Count = 6,
}

public enum LiveEventType
{
    None = -1,
    Siege = 0,
    Dungeon = 1,
    KingdomRaid = 2,
    Count = 3,
}
