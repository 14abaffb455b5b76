using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client;

public sealed partial class MetroTileBattleMode
{
    /// <summary>What the tile of a kind of battle shows. Texts are keys or written out; -1 and empty leave a part out.</summary>
    public sealed record BattleModeConfig : MetroTile.Config
    {
        public BattleModes BattleMode { get; init; } = BattleModes.Count;
        /// <summary>The game does not have it yet.</summary>
        public bool IsClosed { get; init; }
        /// <summary>A line above the bar.</summary>
        public string ExtraText { get; init; } = "";
        public bool UseProgressBar { get; init; }
        public string ProgressLocalization { get; init; } = "[N_SLASH_N]";
        public int ProgressValue { get; init; }
        public int ProgressMax { get; init; }
        /// <summary>In place of the bar.</summary>
        public string AltProgressBarText { get; init; } = "";
        public string CharacterPortraitImageAddress { get; init; } = "";
        public string IconImageAddress { get; init; } = "";
        public string ResourceIconAddress { get; init; } = "";
        public int ResourceAmount { get; init; } = -1;
        public int PlayerGearScore { get; init; } = -1;
        public int[] EnemyGearScores { get; init; } = [];
        public bool HasNotification { get; init; }
        public int NotificationCount { get; init; }
        public PvPTourneyLeague[] PvPTourneyLeagues { get; init; } = [];

        public BattleModeConfig WithProgress(int value, int maximum, string text = "[N_SLASH_N]") =>
            this with { UseProgressBar = true, ProgressValue = value, ProgressMax = maximum, ProgressLocalization = text };

        public BattleModeConfig WithChapter(int number, int value, int maximum, string text = "[PART_N_SLASH_N]") =>
            WithProgress(value, maximum, text) with { ExtraText = LocalizationManager.GetText("[CHAPTER_N]", number.ToRoman()) };

        /// <summary>Closed until the hero reaches the level that opens it.</summary>
        public BattleModeConfig LockedBy(AccountFlag flag) => this with
        {
            AltProgressBarText = LocalizationManager.GetText(
                "[UNLOCKED_AT_LV_N]", GameVariables.Inst.Features.GetAccountFlagLevelUnlock(flag)), Locked = true,
        };

        /// <param name="League">An index.</param>
        public readonly record struct PvPTourneyLeague(PvPTourneyData.TourneyType TourneyType, int League);
    }
}
