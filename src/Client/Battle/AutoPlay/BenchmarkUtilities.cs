using static Ostrevan.AISettings;

namespace Ostrevan.Client;

/// <summary>What automatic play decides by itself, and what it leaves to the player, in every battle.</summary>
public static partial class BenchmarkUtilities
{
    public static ReviveOptions GetAIReviveOption => BattleAutoPlay.OverrideReviveOption;
    public static AltarSelectOptions GetAIAltarOption => BattleAutoPlay.OverrideAltarSelectOption;
    public static ConsumableSelectOptions GetAIConsumableOption => BattleAutoPlay.OverrideConsumableSelectOption;

    /// <param name="settingForBenchmark">Nobody is there to decide.</param>
    public static void SetAIReviveOption(ReviveOptions reviveOption, bool settingForBenchmark) =>
        BattleAutoPlay.OverrideReviveOption = reviveOption switch
        {
            ReviveOptions.LetPlayerDecide when settingForBenchmark => Replace(reviveOption, ReviveOptions.NeverRevive),
            ReviveOptions.AlwaysReviveNoGemLetPlayerDecide when settingForBenchmark => Replace(reviveOption, ReviveOptions.AlwaysRevive),
            _ => reviveOption,
        };

    /// <inheritdoc cref="SetAIReviveOption"/>
    public static void SetAIAltarOption(AltarSelectOptions altarOption, bool settingForBenchmark) =>
        BattleAutoPlay.OverrideAltarSelectOption = settingForBenchmark && altarOption == AltarSelectOptions.LetPlayerDecide
            ? Replace(altarOption, AltarSelectOptions.PickBestAltar) : altarOption;

    /// <inheritdoc cref="SetAIReviveOption"/>
    public static void SetAIConsumableOption(ConsumableSelectOptions consumableOption, bool settingForBenchmark) =>
        BattleAutoPlay.OverrideConsumableSelectOption = settingForBenchmark && consumableOption == ConsumableSelectOptions.LetPlayerDecide
            ? Replace(consumableOption, ConsumableSelectOptions.NoConsumables, "Consumable option ") : consumableOption;

    public static void SetPlayerAIAltarOption(bool enabled)
    {
        UserPreferences.Settings.AutoplayAutoPickAltar = enabled;
        SetAIAltarOption(enabled ? AltarSelectOptions.PickBestAltar : AltarSelectOptions.LetPlayerDecide, settingForBenchmark: false);
    }

    public static void SetPlayerAIConsumableOption(bool enabled)
    {
        UserPreferences.Settings.AutoplayAutoPickPotion = enabled;
        SetAIConsumableOption(
            enabled ? ConsumableSelectOptions.NoConsumables : ConsumableSelectOptions.LetPlayerDecide, settingForBenchmark: false);
    }

    static T Replace<T>(T waiting, T replacement, string kind = "")
    {
        Debug.LogWarning(
            $"Benchmark Tests should never attempt to use the {kind}{waiting} as it will wait for player input, which we "
                + "don't want for auto tests!");
        return replacement;
    }

    // Whether the game is between two screens, where nobody should act.

    public static bool AreAnyMenuSystemsBlocked => MenuSystem.AnyMenuSystemInputBlocked;
    public static bool AreAnyRoomChangesHappening =>
        StructureController.Inst?.CurrentRoomController?.NetClient is { RoomChangePossiblyPending: true };
    public static bool AreAnyLoadingScreensOrRoomChangesHappening =>
        LoadingScreenUtility.IsAnyLoadingScreenActive || AreAnyRoomChangesHappening;
}
