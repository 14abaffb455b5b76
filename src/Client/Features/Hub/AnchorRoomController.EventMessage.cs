using System.Globalization;

namespace Ostrevan.Client;

public partial class AnchorRoomController
{
    public const string MESSAGE_COLLECT_HOLIDAY_EVENT_REWARD = "CollectHolidayEventReward";
    public const string MESSAGE_COLLECT_HOLIDAY_EVENT_DAILY_REWARD = "CollectHolidayEventDailyReward";
    public const string MESSAGE_COLLECT_FREEBIE_REWARD = "CollectFreebieReward";

    /// <summary>What menus send about battles and quests. Names that start a battle end with its id.</summary>
    public static class EventMessage
    {
        public const char BattleToken = '_';
        public const string StartQuestBattle = "StartQuestBattle";
        public const string StartBattle = "StartBattle";
        public const string StartCoopBattle = "StartCoopBattle";
        public const string StartSingleBattle = "StartSingleBattle";
        public const string StartSkirmish = "StartSkirmish";
        public const string LootSkirmish = "LootSkirmish";
        public const string StartChallengeBattle = "StartChallengeBattle";
        public const string CollectChallengeRewards = "CollectChallengeRewards";
        public const string StartPrologueBattle = "StartPrologueBattle";
        public const string BattleComplete = "BattleComplete";
        public const string OnConversationEnd = "OnConversationEnd";
        public const string CollectCurrentQuestRewards = "CollectCurrentQuestRewards";
        public const string JoinTourney = "JoinTourney";
        public const string HideCharacterPreview = "HideCharacterPreview";
        public const string ShowCharacterPreview = "ShowCharacterPreview";
        public const string SetDifficulty = "SetDifficulty";
        public const string StartAdventure = "StartAdventure";
        public const string DailyLoginRewardsSetSeen = "DailyLoginRewardsSetSeen";
        public const string DailyHolidayGiveawaySetSeen = "DailyHolidayGiveawaySetSeen";

        public static string GetStartQuestBattleEventName(int battleId) => Join(StartQuestBattle, Number(battleId, "000000"));

        public static string GetStartBattleEventName(bool isCoop, int battleId) =>
            GetStartBattleEventName(isCoop, Number(battleId, "000000"));

        public static string GetStartBattleEventName(bool isCoop, string battleId) =>
            Join(isCoop ? StartCoopBattle : StartBattle, battleId);

        public static string GetStartSingleBattleEventName(int singleBattleIndex) =>
            Join(StartSingleBattle, Number(singleBattleIndex, "00"));

        static string Join(string name, string id) => name + BattleToken + id;
        static string Number(int value, string format) => value.ToString(format, CultureInfo.InvariantCulture);
    }
}
