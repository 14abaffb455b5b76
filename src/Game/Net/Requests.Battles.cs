namespace Ostrevan;

public static partial class Requests
{
    // The ways into battles other than those of the story. A chapter is named by its quest.

    public static readonly Request<int, ValueTuple> StartBattle = new(
        "Quests_RealtimeInstanceStart", MovesPlayer: true, ForDevelopers: true);
    public static readonly Request<long, ValueTuple> JoinBattle = new("Quests_RealtimeInstanceJoin", MovesPlayer: true);
    public static readonly Request<(int Room, int Battle), ValueTuple> FindBattlePartners = new("Quests_RealtimeInstanceMatchmake");
    public static readonly Request<(int Instance, int Battle), ValueTuple> JoinCoopBattle = new(
        "Quests_CoopInstanceJoin", MovesPlayer: true);
    public static readonly Request<int, ValueTuple> StartSingleBattle = new("Quests_SingleInstanceStart", MovesPlayer: true);
    public static readonly Request<(int Chapter, int Difficulty), ValueTuple> StartSkirmish = new(
        "Quests_StartSkirmish", MovesPlayer: true);
    public static readonly Request<(int Chapter, int Battle, int Difficulty), ChangeSet> StartDungeon = new(
        "Quests_DungeonInstanceStart", MovesPlayer: true);
    public static readonly Request<(int Slot, BattleData.Type Type), ValueTuple> StartChallenge = new(
        "Quests_ChallengeInstanceStart", MovesPlayer: true);
    public static readonly Request<(int Hunt, int Battle), ValueTuple> StartHuntBattle = new("Quest_HuntInstanceStart", MovesPlayer: true);
    public static readonly Request<(BattleRuleSetData Rules, int Difficulty, int HeroLevel), ValueTuple> StartRuleSetBattle = new(
        "Quests_RuleSetInstanceStart", MovesPlayer: true, ForDevelopers: true);

    // Around them. Tickets take what a battle gives without fighting it; what follows from it comes apart.

    public static readonly Request<(int Chapter, int Difficulty), ChangeSet> SetDungeonDifficulty = new("Quests_SetDungeonDifficulty");
    public static readonly Request<int, PossibleDungeonRewards> GetDungeonRewards = new("Quests_RequestPossibleDungeonRewards");
    public static readonly Request<(int Chapter, int Difficulty, int Tickets), (ChangeSet Found, ChangeSet Following)> LootDungeon =
        new("Quests_LootDungeon");
    public static readonly Request<(int Chapter, int Battle, int Difficulty, int Tickets), (ChangeSet Found,
        ChangeSet Following)> LootSkirmish = new("Quests_LootSkirmish");
    public static readonly Request<(int Slot, BattleData.Type Type), ChangeSet> CollectChallengeReward = new(
        "Quests_CollectChallengeRewards", MovesPlayer: true);
    public static readonly Request<(int Choice, int ExpectedHunt, int Difficulty), ChangeSet> BeginHunt =
        new("Quest_BeginHunt", MovesPlayer: true);
    public static readonly Request<int, ChangeSet> CollectHuntRewards = new("Quest_CollectHuntRewards", MovesPlayer: true);
    public static readonly Request<int, ChangeSet> AbandonHunt = new("Quest_AbandonHunt", MovesPlayer: true);
    public static readonly Request<int, ChangeSet> SetFavouriteBattleMode = new("Quests_SetFavouriteBattleMode");
    public static readonly Request<(int Season, ShownPrice Price), ChangeSet> BuySeasonAccess = new("Quests_PurchaseSeasonAccess");
    public static readonly Request<long, ChangeSet> JoinTourney = new("JoinTourney");
    public static readonly Request<long, TourneyRoomInfo> GetTourney = new("RequestTourneyInfo");

    // In a game of gems.

    public static readonly Request<PuzzleInstanceAction, ValueTuple> Act = new("Instance_ActionExecute");
    public static readonly Request<StepReport, ValueTuple> TellStep = new("Instance_Step");
    public static readonly Request<(string Action, int Type, int Game, int Number), ValueTuple> LogAction = new("Instance_ActionLog");
    public static readonly Request<(int LoadSeconds, string Settings), ValueTuple> TellBattleStart = new("AnalyticsGameStart");
    public static readonly Request<(int LoadSeconds, string Settings), ValueTuple> TellMinigameStart = new("AnalyticsMiniGameStart");
    public static readonly Request<int, ChangeSet> Revive = new("AcceptPlayerRevive");
    public static readonly Request<ValueTuple, ValueTuple> StayDown = new("DeclinePlayerRevive");
    public static readonly Request<DungeonAltarType, ValueTuple> ChooseAltar = new("AltarPowerChoosen");
    public static readonly Request<LiveEventData.ConsumableType[], ChangeSet> UsePotions = new("LiveEventInstance_UsePotions");
    public static readonly Request<LiveEventData.ConsumableType[], ChangeSet> UseAdventurePotions = new(
        "AdventureEventInstance_UseConsumables");
}
