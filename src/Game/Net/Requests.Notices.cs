namespace Ostrevan;

public static partial class Requests
{
    // What the server tells unasked. Of tasks it tells what has changed on them, if anything, and which are complete.

    public static readonly Notice<ChangeSet> AccountChanged = new("Generic_MemberRemoteChangeSet");
    public static readonly Notice<Blob> TasksDone = new("Generic_UpdateTask");
    /// <summary>The battle that the player had left cannot go on.</summary>
    public static readonly Notice<ValueTuple> BattleGivenUp = new("Generic_BattleGivenUp");
    /// <summary>What the account has got before the player was cut off, and could not see.</summary>
    public static readonly Notice<List<ResourceChange>> UnseenGains = new("Generic_UnseenGains");
    /// <summary>Where the fight stops that the player is about to enter, on a map.</summary>
    public static readonly Notice<(int[] KillsForAltars, bool HasRests)> BattleStops = new("Generic_BattleStops");

    // Of a battle: what it has brought, and what it opens by the way into it.

    public static readonly Notice<PuzzleGameRewards> BattleRewards = new("Instance_UpdateResources");
    public static readonly Notice<ValueTuple> TimeRunsOut = new("Instance_TimeoutWarning");
    public static readonly Notice<ChangeSet> EnemiesDefeated = new("Instance_UpdateEnemiesDefeated");
    public static readonly Notice<ChangeSet> StoryGoesOn = new("Instance_UpdateQuestProgress");
    public static readonly Notice<ChangeSet> SingleBattleDone = new("Instance_UpdateSingleBattle");
    public static readonly Notice<ChangeSet> ChallengeDone = new("Instance_UpdateChallengeProgress");
    public static readonly Notice<ChangeSet> DungeonDone = new("Instance_UpdateDungeonProgress");
    public static readonly Notice<ChangeSet> SkirmishDone = new("InstanceSkirmish_UpdateProgress");
    public static readonly Notice<ChangeSet> HuntGoesOn = new("Instance_UpdateHuntProgress");
    public static readonly Notice<ChangeSet> DifficultyDone = new("InstanceRuleSet_UpdateDifficultyProgress");
    public static readonly Notice<ChangeSet> AdventureGoesOn = new("InstanceAdventure_UpdateProgress");
    public static readonly Notice<ChangeSet> SeasonAdventureEnded = new("InstanceRuleSetAdventureSeason_InstanceEnded");
    public static readonly Notice<ChangeSet> SeasonBattleDone = new("InstanceSeasonBattle_UpdateProgress");
    public static readonly Notice<ChangeSet> SeasonDungeonDone = new("InstanceSeasonDungeon_UpdateProgress");
    public static readonly Notice<ChangeSet> SeasonSkirmishDone = new("InstanceSeasonSkirmish_UpdateProgress");
}
