using EndOfTalk = Ostrevan.Client.ConversationMenu.ConversationCompleteData;

namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // The story, and what the hub has on some days.

    public static readonly MenuMessage ShowStoryMap = new("ShowStoryMapMenu");
    public static readonly MenuMessage<EndOfTalk> EndTalk = new("OnConversationEnd");
    public static readonly MenuMessage<(long Quest, int ExpectedQuest)> CollectQuestRewards = new("CollectCurrentQuestRewards");
    public static readonly MenuMessage<(int Adventure, int Difficulty)> StartAdventure = new("StartAdventure");
    public static readonly MenuMessage SeeLoginRewards = new("DailyLoginRewardsSetSeen");
    public static readonly MenuMessage SeeHolidayGift = new("DailyHolidayGiveawaySetSeen");
    public static readonly MenuMessage<int> CollectFreebie = new("CollectFreebieReward");
    public static readonly MenuMessage<(long Event, int Reward)> CollectEventReward = new("CollectHolidayEventReward");
    public static readonly MenuMessage<(long Event, int Day)> CollectDailyEventReward = new("CollectHolidayEventDailyReward");
    public static readonly MenuMessage ShowBounties = new("ShowDailyBounties");

    /// <summary>With the next step of the prologue; −1 after the last one.</summary>
    public static readonly MenuMessage<int> ProceedPrologue = new("Progress");

    // Other battles. A chapter is named by its quest.

    public static readonly MenuMessage<int> SetBattleDifficulty = new("SetBattleDifficulty");
    public static readonly MenuMessage<(int Chapter, int Battle, int Difficulty)> StartDungeon = new("StartDungeonBattle");
    public static readonly MenuMessage<(int Chapter, int Difficulty)> StartSkirmish = new("StartSkirmish");
    public static readonly MenuMessage<(int Slot, BattleData.Type Type)> StartChallenge = new("StartChallengeBattle");
    public static readonly MenuMessage<HuntProgressResource> StartHuntBattle = new("StartHuntBattle");
    public static readonly MenuMessage<(BattleRuleSetData Rules, int Difficulty)> StartRuleSetBattle = new("StartRuleSetBattle");
    public static readonly MenuMessage<PlayerDungeonSettings> SetDungeonDifficulty = new("SetDungeonDifficulty");
    public static readonly MenuMessage<int> GetDungeonRewards = new("RequestPossibleDungeonRewards");
    public static readonly MenuMessage<(int Chapter, int Difficulty)> LootDungeon = new("LootDungeon");
    public static readonly MenuMessage<(int Chapter, int Difficulty)> LootSkirmish = new("LootSkirmish");
    public static readonly MenuMessage<(int Slot, BattleData.Type Type)> CollectChallengeReward = new("CollectChallengeRewards");
    public static readonly MenuMessage<(int Choice, int Hunt, int Difficulty)> BeginHunt = new("BeginHunt");
    public static readonly MenuMessage<HuntProgressResource> AbandonHunt = new("AbandonHunt");
    public static readonly MenuMessage<HuntProgressResource> CollectHuntRewards = new("CollectHuntRewards");
    public static readonly MenuMessage<int> SetFavouriteBattleMode = new("SetFavouriteBattleMode");
    public static readonly MenuMessage<long> JoinTourney = new("JoinTourney");
    public static readonly MenuMessage<long> GetTourney = new("RequestTourneyInfo");
    public static readonly MenuMessage<long> ShowTourneyRewards = new("ViewTourneyRewards");
    public static readonly MenuMessage<int> BuySeasonAccess = new("PurchaseSeasonAccess");

    // In a battle.

    public static readonly MenuMessage<MessageDialog.Result> Revive = new("MessageRevivePlayer");
    public static readonly MenuMessage<DungeonAltarType> ChooseAltar = new("MessageDungeonAltarChoosen");
    public static readonly MenuMessage<LiveEventData.ConsumableType[]> ChoosePotions = new("MessagePotionsChoosen");
}
