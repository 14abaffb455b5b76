namespace Ostrevan.Client;

/// <summary>How far the citadel itself has come. Each level is a point for one of three skills; whoever regrets it begins anew.</summary>
public sealed partial class CitadelReportMenu : VyrnMenu
{
    const float BarSeconds = 2;

    bool isLeveling;

    public required Label SubTitleText { get; init; }
    public required ProgressBar XPProgress { get; init; }

    /// <summary>Browses the skills while there is none to choose.</summary>
    public required CycleValueInt SkillGroupSelector { get; init; }
    public required CitadelSkillDisplay[] SkillsDisplay { get; init; }
    public required Button ConfirmButton { get; init; }
    public required TWButtonCost ResetLevelsCost { get; init; }
    public required Label ResetLevelHelp { get; init; }

    BuildingResource Citadel => NetMember!.FindFollower(Constants.Followers.Citadel)!;
    int SelectedSkillIndex => Array.FindIndex(SkillsDisplay, skill => skill.Toggle.IsOn);
    CitadelSkillGroup Group => isLeveling
        ? ProgressionUtility.Citadel.GetSkillGroupForLevelUp(Citadel.Level) : (CitadelSkillGroup)SkillGroupSelector.Value;

    public override void LoadData(MenuData? menuData)
    {
        ResetLevelsCost.SetText("[CITADEL_RESET]");
        SkillGroupSelector.Init(0, (int)CitadelSkillGroup.Count, 0);
        SkillGroupSelector.OnValueChanged += _ => RefreshSkills();
        Refresh(animated: false);
        base.LoadData(menuData);
    }

    void Refresh(bool animated)
    {
        var level = Citadel.Level;
        var experience = Citadel.Experience;
        var reached = ProgressionUtility.Citadel.GetTotalXpForLevel(level);
        var needed = ProgressionUtility.Citadel.GetTotalXpForLevel(level + 1);
        isLeveling = NetMember!.GetNumCitadelSkillsToChoose() > 0;
        SubTitleText.SetLocalizedText("[LEVEL_RARITY_HEADER]", isLeveling
            ? $"{level} → {ProgressionUtility.Citadel.GetLevelFromXP(experience)}" : level.Localize(),
            LocalizationCodesUtility.GetRarityName(GameVariables.GetCitadelRarityByLevelIndex(level)).Localize());
        var gained = Math.Min(experience, needed) - reached;
        var all = needed - reached;
        XPProgress.Initialise(animated ? 0 : gained, all);
        if (animated) XPProgress.BeginSet(gained, BarSeconds);
        SkillGroupSelector.ButtonDecrease!.Object.SetActive(!isLeveling);
        SkillGroupSelector.ButtonIncrease!.Object.SetActive(!isLeveling);
        ConfirmButton.Object.SetActive(isLeveling);
        RefreshSkills();
        RefreshResetLevel(level);
    }

    void RefreshSkills()
    {
        var name = SkillGroupSelector.Text!;
        name.SetLocalizedText($"[CITADEL_SKILL_GROUP_{(int)Group:00}]");
        name.Color = ColorPaletteManager.GetColorForSkillGroup(Group);
        foreach (var (index, skill) in SkillsDisplay.Index()) skill.SetData(Citadel, Group, index, isLeveling);
        RefreshConfirmButton();
    }

    void RefreshConfirmButton() => ConfirmButton.Interactable = SelectedSkillIndex >= 0;

    // Beginning anew. The first time it costs nothing.

    bool IsResetFree => NetMember!.CitadelResetDate <= NetMember.GetDate();
    ResourceChange[] ResetCost => IsResetFree ? [] : GameVariables.Inst.CitadelResetRecipe.Changes;

    void RefreshResetLevel(int level)
    {
        var member = NetMember!;
        var left = member.CitadelResetDate - member.GetDate();
        ResetLevelHelp.Object.SetActive(isLeveling || level == 0 || left is >= 1 and < int.MaxValue);
        if (isLeveling) ResetLevelHelp.SetLocalizedText("[CITADEL_LEVEL_UP_HELP]");
        else if (level == 0) ResetLevelHelp.SetLocalizedText("[CITADEL_GROWS]", GameVariables.Inst.MaxHeroLevel.Localize());
        else ResetLevelHelp.SetLocalizedText("[CITADEL_RESET_HELP]", LocalizationUtility.GetTimeSpan(Math.Clamp(left, 0, int.MaxValue)));
        ResetLevelsCost.Object.SetActive(!isLeveling);
        PriceTag.Hang(ResetLevelsCost, ResetCost, member);
        ResetLevelsCost.SetInteratable(level > 0 && CanPayOrFindMore(ResetCost));
    }

    public void ResetCitadelLevel()
    {
        if (!CanPay(ResetCost))
        {
            GoToWhatIsMissing(ResetCost);
            return;
        }
        var cost = IsResetFree ? "[CITADEL_RESET_FREE_DESCRIPTION]".Localize()
            : "[COST:_N]".Localize(RewardUtility.GetDisplayResourceCosts(ResetCost, iconFirst: true));
        MessageDialog.ShowRiskyQuestion(
            "[RESET_LEVEL_HEADER]", $"{"[CITADEL_RESET_DESCRIPTION]".Localize()}\n{cost}", "[CANCEL_HEADER]", "[OKAY_HEADER]", answer =>
            {
                if (answer == MessageDialog.Result.Accept)
                    AskAndShow((ClientRoom_Tavern room) => room.Do_CitadelResetLevel(), _ => Refresh(animated: true));
            });
    }

    public void OnActionEvent() => AskAndShow(
        (ClientRoom_Tavern room) => room.Do_CitadelLevelUp((int)Group, SelectedSkillIndex), _ => Refresh(animated: true));
}
