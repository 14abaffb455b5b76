using static Ostrevan.Client.SaveDataManager;

namespace Ostrevan.Client;

public static partial class UserPreferences
{
    /// <summary>For another account, which may not have come as far, or could not change yet how fast its fights are.</summary>
    static void ForgetProgress()
    {
        DeleteKey("PuzzleGameResolutionSpeedUpEnabled");
        DeleteKey("SelectedBattleDifficulty");
        foreach (var lesson in Enum.GetValues<Tutorials.Id>()) DeleteKey("HelpFeatureSeen_" + lesson);
    }

    public static class PuzzleGame
    {
        const float PUZZLE_GAME_SPEED_UP_SPEED = 2;

        public static bool GetHasPlayedGameTypeBefore(string battleType) => GetBool("HasPlayedGameType_" + battleType);
        public static void SetHasPlayedGameTypeBefore(string battleType, bool played) => SetBool("HasPlayedGameType_" + battleType, played);

        public static bool PuzzleSpellInfoShow
        {
            get => GetFlag("PuzzleSpellInfoShowValue", true);
            set => SetBool("PuzzleSpellInfoShowValue", value);
        }

        public static bool PuzzleGameResolutionSpeedUpEnabled
        {
            get => GameVariables.Inst is { AllowBattleSpeedUp: true } && GetBool("PuzzleGameResolutionSpeedUpEnabled");
            set => SetBool("PuzzleGameResolutionSpeedUpEnabled", value, cloudSave: true);
        }

        /// <summary>How fast a battle is that is sped up. Only benchmarks change it, and only for a while.</summary>
        public static float SpeedUpMultiplier { get; set; } = PUZZLE_GAME_SPEED_UP_SPEED;

        public static float PuzzleGameResolutionSpeed => PuzzleGameResolutionSpeedUpEnabled ? SpeedUpMultiplier : 1;

        public static int SelectedBattleDifficulty
        {
            get => GetInt("SelectedBattleDifficulty", 0);
            set => SetInt("SelectedBattleDifficulty", value);
        }

        public static bool BattleGameBoardEventNotifications
        {
            get => GetBool("BattleGameBoardEventNotifications", true);
            set => SetBool("BattleGameBoardEventNotifications", value);
        }

        public static bool AutoResolveBoardWithNoPotentialMatches
        {
            get => GetBool("BattleGameAutoResolveBoardWithNoPotentialMatches", true);
            set => SetBool("BattleGameAutoResolveBoardWithNoPotentialMatches", value);
        }
    }

    public static class Menu
    {
        public static long NextOfferDisplayDate { get => GetLong("LastOfferDisplayDate"); set => SetLong("LastOfferDisplayDate", value); }

        public static bool HasSeenFeature(Tutorials.Id tutorialId) => GetBool("HelpFeatureSeen_" + tutorialId);
        public static void SetSeenFeature(Tutorials.Id tutorialId, bool value) => SetBool("HelpFeatureSeen_" + tutorialId, value);

        public static bool ShouldFilterByEquipSlotOnSelect() => GetBool("VaultFilterByEquipSlotOnSelect", true);
        public static void SetFilterByEquipSlotOnSelect(bool value) => SetBool("VaultFilterByEquipSlotOnSelect", value);

        public static int GetVaultViewTypeIndex() => GetInt("VaultViewType", 2);
        public static void SetVaultViewTypeIndex(int index) => SetInt("VaultViewType", index);

        public static bool GetDisplayCollectableNames() => GetBool("VaultViewNames");
        public static void SetDisplayCollectableNames(bool value) => SetBool("VaultViewNames", value);

        public static bool GetVaultShowEquipped() => GetBool("VaultShowEquipped");
        public static void SetVaultShowEquipped(bool value) => SetBool("VaultShowEquipped", value);
    }
}
