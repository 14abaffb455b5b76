namespace Ostrevan;

public sealed partial class GameVariables
{
    public class FeaturesVariables
    {
        /// <summary>What unlocks when a hero reaches a level.</summary>
        public Dictionary<int, AccountFlag[]> HeroLevelAccountFlags { get; private set; } = new()
        {
            [3] =
            [
                AccountFlag.SocialTabUnlocked, AccountFlag.AllowBountyNotifications,
                AccountFlag.DisplayNavigationBar, AccountFlag.DailyLoginRewardsUnlocked,
            ],
            [4] = [AccountFlag.AllowNewsAndMailNotifications, AccountFlag.AllowShopNotifications],
            [5] =
            [
                AccountFlag.CanReceiveGlobalMail, AccountFlag.BattleSpeedUpUnlocked,
                AccountFlag.BattlesUnlocked, AccountFlag.LiveEventsUnlocked,
                AccountFlag.DisplayChestVault,
            ],
            [6] = [AccountFlag.MerchantVaultUnlocked],
            [7] = [AccountFlag.HuntsUnlocked],
            [8] = [AccountFlag.AutoPlayUnlocked],
            [9] = [AccountFlag.VersusUnlocked],
            [10] = [AccountFlag.OpenTourneyUnlocked, AccountFlag.AdventureEventsUnlocked],
            [11] = [AccountFlag.QuestPassUnlocked],
            [14] = [AccountFlag.RestrictedTourneyUnlocked],
            [20] = [AccountFlag.SeasonsUnlocked],
        };

        public Dictionary<int, int> HeroLevelFrameUnlocks { get; private set; } =
            new() { [1] = 0, [10] = 1, [20] = 2, [30] = 3, [40] = 4, [50] = 5 };

        public bool ShowFestiveThemesSettingsOption { get; private set; }
        public int DynamicDataCheck_Time { get; private set; } = 60;
        public long PopupDisplayIntervalTime { get; private set; } = 300; // seconds
        public bool ConversationsShowOptionInSettings { get; private set; }
        public bool? ConversationsForceMode { get; private set; }
        public float AccountPrivilegesTimeOutTime { get; private set; } = 150; // seconds
        public float ControllerCursorNudgeAmount { get; private set; } = 30;
        public float ControllerDPadSliderPercentMoveAmount { get; private set; } = 0.1f;
        public float ControllerTriggerVibrationMultiplier { get; private set; } = 0.65f;

        /// <summary>The hero level that unlocks the feature, or -1.</summary>
        public int GetAccountFlagLevelUnlock(AccountFlag flag)
        {
            foreach (var (level, flags) in HeroLevelAccountFlags)
            {
                if (flags.Contains(flag)) return level;
            }
            return -1;
        }

        public int GetTournamentLevelUnlock(PvPTourneyData.TourneyType type) => type switch
        {
            PvPTourneyData.TourneyType.Open => GetAccountFlagLevelUnlock(AccountFlag.OpenTourneyUnlocked),
            PvPTourneyData.TourneyType.Restricted or PvPTourneyData.TourneyType.Elite
                => GetAccountFlagLevelUnlock(AccountFlag.RestrictedTourneyUnlocked),
            _ => throw new ArgumentException($"Tourney {type} missing unlock level"),
        };
    }
}
