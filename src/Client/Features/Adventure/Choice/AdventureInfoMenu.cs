using Ostrevan.Adventure;
using static Ostrevan.Client.AdventureDifficultyToggle;

namespace Ostrevan.Client;

/// <summary>What holds on an adventure. Who is on the way can make the rest of it easier here.</summary>
public sealed partial class AdventureInfoMenu : VyrnMenu
{
    InitData given = null!;
    AdventureData? map;

    public required AdventureRuleRow EnergyInfoText { get; init; }
    public required AdventureRuleRow ReplayabilityInfoText { get; init; }
    public required AdventureRuleRow DifficultyInfoText { get; init; }
    public required Label CurrentDifficultyText { get; init; }
    public required Label DifficultyLevelsText { get; init; }
    public required AdventureRuleRow PersistantHealthInfoText { get; init; }
    public required AdventureRuleRow HealingPotionsInfoText { get; init; }
    public required AdventureRuleRow MagicCrystalsInfoText { get; init; }
    public required Label AdventureEndsInInfoText { get; init; }
    public required SceneObject ModifiersGroup { get; init; }
    public required StatusEffectList Modifiers { get; init; }
    public required AdventureProfessionXPEntry[] ProfessionXP { get; init; }
    public required SceneObject DifficultyGroup { get; init; }
    public required AdventureDifficultyChoice Difficulties { get; init; }
    public required Button SelectButton { get; init; }

    /// <summary>Its number; −1 for none.</summary>
    public int SelectedDifficultyIndex { get; private set; } = -1;

    AdventureEventData Adventure => given.Adventure;

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        var hold = HoldInput();
        AdventureDataManager.Get(Adventure.GetAdventureId(), loaded =>
        {
            map = loaded;
            hold.Dispose();
        });
        MecUtility.DoActionWhenFalse(this, GetIsBusy, () =>
        {
            Refresh();
            base.LoadData(menuData);
        });
    }

    void Refresh()
    {
        place.SetImageAddress(Adventure.BackgroundAddress);
        host.SetImageAddress(AssetAddressUtility.ConversationPortrait(Path.GetFileName(Adventure.DisplayCharacterAddress ?? "")));
        ShowRules();
        ShowRun();
        var multipliers = Adventure.ProfessionXPMultipliers ?? [];
        foreach (var (index, entry) in ProfessionXP.Index())
        {
            entry.Object.SetActive(index < multipliers.Count);
            if (index < multipliers.Count) entry.SetData(multipliers.ElementAt(index).Key, multipliers.ElementAt(index).Value);
        }
        var modifiers = map == null ? [] : AdventureHeader.FindModifiers(map, given.Run);
        ModifiersGroup.SetActive(modifiers.Length > 0);
        Modifiers.Initialize(modifiers, null);
        RefreshDifficultyToggles();
        // It may have ended on the way, and closes then at once.
        MecUtility.BeginUpdateCountdownLabel(
            AdventureEndsInInfoText, Adventure.EndDate, NetMember!.GetDateOffset(), CloseMenu, "[ENDS_IN:_N]");
    }

    void ShowRules()
    {
        var isLimited = Adventure.DailyEventEnergy >= 1;
        EnergyInfoText.Tell(
            "[ENERGY:_N]".Localize((isLimited ? "[N_PER_DAY]" : "[NO]").Localize(Adventure.DailyEventEnergy)), isLimited);
        Answer(ReplayabilityInfoText, "[REPLAYABLE:]", Adventure.Repeatable);
        DifficultyInfoText.Tell("[DIFFICULTY_SETTINGS:_N]".Localize(Adventure.DifficultyGearScores!.Length));
        Answer(PersistantHealthInfoText, "[PERSISTENT_HEALTH:]", map?.PersistentHealth == true);
        Answer(HealingPotionsInfoText, "[HEALTING_POTIONS:]", Adventure.HealingPotions);
        Answer(MagicCrystalsInfoText, "[MAGIC_CRYSTALS:]", Adventure.MagicCrystals);

        static void Answer(AdventureRuleRow rule, string question, bool isSo) =>
            rule.Tell($"{question.Localize()} {(isSo ? "[YES]" : "[NO]").Localize()}", isSo);
    }

    void ShowRun()
    {
        foreach (var line in new[] { CurrentDifficultyText, DifficultyLevelsText }) line.Object.SetActive(given.Run != null);
        if (given.Run is not { } run) return;
        var slot = Math.Max(0, Adventure.GetDifficultyArrayIndexFromDifficulty(run.Difficulty));
        CurrentDifficultyText.Text = $"{"[CURRENT:]".Localize()} {LocalizationCodesUtility.AdventureDifficulty(run.Difficulty).Localize()}";
        DifficultyLevelsText.SetLocalizedText("[LEVELS:_N_TO_N]", Adventure.DifficultyLevel![slot], Adventure.DifficultyLevelMax![slot]);
    }

    void RefreshDifficultyToggles()
    {
        new[] { DifficultyGroup, SelectButton.Object }.SetActive(given.CanChangeDifficulty);
        if (!given.CanChangeDifficulty) return;
        SelectButton.Interactable = false;
        Difficulties.Refresh(this, Adventure, FindState, OnDifficultySelected);
    }

    /// <summary>The way can only become easier.</summary>
    ProgressState FindState(int difficulty) => difficulty.CompareTo(given.Run!.Difficulty) switch
    {
        0 => ProgressState.InProgress, > 0 => ProgressState.Locked, _ => ProgressState.Normal,
    };

    void OnDifficultySelected(int difficulty)
    {
        SelectButton.Interactable =
            Adventure.GetDifficultyArrayIndexFromDifficulty(difficulty) >= 0 && difficulty != given.Run!.Difficulty;
        if (SelectButton.Interactable) SelectedDifficultyIndex = difficulty;
    }

    void ButtonShowHelp() => MenuSystem.BeginPushChildMenu(
        MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_AdventureHowToPlay);

    void ButtonChangeDifficulty()
    {
        if (SelectedDifficultyIndex < 0) return;
        var question = Adventure.Repeatable
            ? "[CONFIRM_REPEATABLE_ADVENTURE_DIFFICULTY_CHANGE_MESSAGE]" : "[CONFIRM_ADVENTURE_DIFFICULTY_CHANGE_MESSAGE]";
        AdventureMapMenu.ConfirmLoss("[CONFIRM_DIFFICULTY_HEADER]", question, () => Ask(
            (ClientRoom_AdventureEvent room) =>
                room.Do_ChangeDifficulty(Adventure.GetDifficultyArrayIndexFromDifficulty(SelectedDifficultyIndex)), _ => CloseMenu()));
    }

    /// <param name="run">None before the player has set out.</param>
    public sealed class InitData(AdventureEventData adventure, AdventureProgressResource? run) : MenuData
    {
        public AdventureEventData Adventure { get; } = adventure;
        public AdventureProgressResource? Run { get; } = run;
        public bool CanChangeDifficulty => Run is { Completed: false };
    }
}
