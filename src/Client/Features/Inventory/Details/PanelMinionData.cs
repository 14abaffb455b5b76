namespace Ostrevan.Client;

/// <summary>A minion: its numbers, the spell that it brings, and whether it is at home.</summary>
public sealed partial class PanelMinionData : PanelCollectableData<MinionDataProgress>
{
    TaskHandle countdown;
    int shownCost;

    public required Label MightLabel { get; init; }
    public required Label SpeedLabel { get; init; }
    public required Label CunningLabel { get; init; }
    public required Label MissionMightBonusLabel { get; init; }
    public required Label MissionSpeedBonusLabel { get; init; }
    public required Label MissionCunningBonusLabel { get; init; }
    public required Label VersusStatsBonusLabel { get; init; }
    public required TWResourceIcon MinionSpellResourceIcon { get; init; }
    public required Label MinionSpellLabel { get; init; }
    /// <summary>Shown while it is away or asleep.</summary>
    public required SceneObject MinionStatusGroup { get; init; }
    public required Label TimeRemainingLabel { get; init; }
    public required Label StatusLabel { get; init; }
    /// <summary>What it is opening.</summary>
    public required TWImage MissionChestImage { get; init; }
    public required TWImage StatusIcon { get; init; }
    /// <summary>Ends the mission or the rest at once, for its price.</summary>
    public TWButtonCost? ActionButtonCost { get; set; }

    /// <summary>The mission of the chest that is chosen beside the panel.</summary>
    public Func<MissionResource?>? GetSelectedChestMission { get; set; }
    /// <summary>What the secondary button does while that mission is this minion's.</summary>
    public Action? CancelMission { get; set; }
    public bool IsMissionRunningForMinion { get; private set; }
    /// <summary>Whether the menu has a use for the minion.</summary>
    public Func<long, bool>? IsWanted { get; set; }

    public override CollectableKind Kind => CollectableKind.Minion;

    public override void OnSecondaryActionEvent()
    {
        if (IsMissionRunningForMinion) CancelMission?.Invoke();
        else base.OnSecondaryActionEvent();
    }

    /// <summary>Who is locked can be called back all the same.</summary>
    public override void ToggleLockedEvent(bool locked)
    {
        base.ToggleLockedEvent(locked);
        if (IsMissionRunningForMinion) RefreshMinionStatus();
    }

    protected override string GetCollectableTypeText(ICollectable collectable) => "[MINION]";
    protected override string GetAbilityText(ICollectable collectable) =>
        LocalizationUtility.MinionDescription((MinionDataProgress)collectable);

    protected override void UpdateDisplay(ICollectable collectable, CharacterStats? compareStats, ICollectable? compareCollectable)
    {
        var minion = (MinionDataProgress)collectable;
        var heroLevel = Member.GetActiveHero()!.Level;
        var companion = minion.Beside(heroLevel);
        ShowWork(minion.AtWork());
        ShowVersusBonus(
            companion.PvPStatBonus, (compareCollectable as MinionDataProgress)?.Beside(heroLevel).PvPStatBonus ?? companion.PvPStatBonus);
        ShowSpell(companion);
        RefreshMinionStatus();
    }

    protected override void ClearDisplay()
    {
        base.ClearDisplay();
        foreach (var label in new[]
        {
            MightLabel, SpeedLabel, CunningLabel, MissionMightBonusLabel, MissionSpeedBonusLabel, MissionCunningBonusLabel,
            VersusStatsBonusLabel, MinionSpellLabel,
        }) label.SetLocalizedText("");
        MinionSpellResourceIcon.ClearImage();
        ButtonEquip?.Object.SetActive(false);
        MinionStatusGroup.SetActive(false);
    }

    void ShowWork(MinionDataProgress minion)
    {
        MightLabel.SetLocalizedText("[MINION_+MIGHT]", minion.Might);
        SpeedLabel.SetLocalizedText("[MINION_+SPEED]", minion.Speed);
        CunningLabel.SetLocalizedText("[MINION_+CUNNING]", minion.Cunning);
        MissionMightBonusLabel.SetLocalizedText("[MINION_MIGHT_BONUS]", (minion.MightValue * 100).Localize(1));
        MissionSpeedBonusLabel.SetLocalizedText("[MINION_SPEED_BONUS]", (minion.SpeedValue * 100).Localize(1));
        MissionCunningBonusLabel.SetLocalizedText("[MINION_CUNNING_BONUS]", minion.CunningBonusPercentageChance.Localize(1));
    }

    void ShowVersusBonus(float bonus, float compared)
    {
        var (value, change) = CharacterStatExtensions.GetDisplayValues(bonus, bonus - compared, isWhole: false, isPercentage: true);
        VersusStatsBonusLabel.SetLocalizedText(change == "" ? "[N_PVP_BONUS_HELP]" : "[N_PVP_BONUS_HELP_COMPARE]", value, change);
    }

    void ShowSpell(MinionDataProgress minion)
    {
        var spell = minion.MinionSpellDataProgress;
        if (spell.SpellData is not { } data)
        {
            MinionSpellResourceIcon.ClearImage();
            MinionSpellLabel.SetLocalizedText("");
            return;
        }
        MinionSpellResourceIcon.SetCollectableIcon(spell);
        var name = TextUtility.ColorString(ColorPaletteManager.GetColorForElement((int)data.ManaSource), data.Name.Localize());
        MinionSpellLabel.SetLocalizedText(string.Join(
            '\n',
            TextUtility.ColorString("Text_Detail", "[SPELL_PVP_DEFENSE]".Localize(name)),
            "[COST:_N]".Localize("[N_MANA]".Localize(data.GetManaCostString(data.ManaCost))),
            LocalizationUtility.SpellDescription(spell, OwnerStats, isOfEnemy: true)));
    }

    // Where it is.

    /// <summary>Also when its time is up, or the purse has changed.</summary>
    public void RefreshMinionStatus()
    {
        if (CollectableProgress?.ResourceId is not { } id) return;
        Member.TryGetMinionMission(id, out var mission);
        var minion = Member.GetMinion(id);
        var isResting = minion is { IsResting: true };
        IsMissionRunningForMinion = mission != null && mission == GetSelectedChestMission?.Invoke();
        ShowActions(isResting, GetSkipCost(minion, mission), IsWanted?.Invoke(id) != false);
        ShowStatus(minion, mission);
    }

    ChangeIntRemove? GetSkipCost(MinionResource? minion, MissionResource? mission) =>
        IsMissionRunningForMinion ? mission!.GetSkipCost(Member.GetDate())
        : minion is { IsResting: true } ? minion.GetSkipRestCost(Member.GetDate()) : null;

    void ShowActions(bool isResting, ChangeIntRemove? cost, bool isWanted)
    {
        if (IsMissionRunningForMinion) ButtonSecondaryAction?.SetInteratable(cost != null);
        ButtonSecondaryAction?.SetText(
            IsMissionRunningForMinion ? "[CANCEL_MISSION_HEADER]" : IsEquipped && !HasSalvageEvent
                ? "[GEAR_UNEQUIP_HEADER]" : "[SALVAGE_HEADER]");
        var hasAction = IsMissionRunningForMinion || isResting;
        if (!hasAction || ActionButtonCost != null) ButtonEquip?.Object.SetActive(!hasAction && isWanted);
        if (ActionButtonCost is not { } action) return;
        action.SetText(IsMissionRunningForMinion ? "[COMPLETE_MISSION_HEADER]" : isResting
            ? "[COMPLETE_REST_HEADER]" : "[START_MISSION_HEADER]");
        ShowCost(action, cost);
        action.SetVisualTheme(cost == null ? ClientConstants.VisualModes.Typical : ClientConstants.VisualModes.Purchase);
        action.SetInteratable(hasAction);
        action.Object.SetActive(hasAction);
        if (!hasAction) return;
        EquippedSlotIcon?.SetSlotIcon(null, Member, ignoreSpecificSlot: false);
        LoadoutEquippedSlotIcon?.SetData(null, Member);
    }

    void ShowCost(TWButtonCost action, ChangeIntRemove? cost)
    {
        shownCost = cost?.Value ?? 0;
        action.SetCostText(cost == null ? "" : RewardUtility.GetDisplayResourceCosts(cost, member: Member));
        action.Button!.SetCallToAction(cost == null || Member.EvaluateChange(cost, Member.GetDate()));
    }

    /// <summary>The less time is left, the less it costs.</summary>
    void ShowFallingCost(ChangeIntRemove? cost)
    {
        if (cost != null && cost.Value != shownCost && ActionButtonCost is { } action) ShowCost(action, cost);
    }

    void ShowStatus(MinionResource? minion, MissionResource? mission)
    {
        countdown.Kill();
        var isResting = minion is { IsResting: true };
        var timer = mission?.Timer ?? (isResting ? minion!.RestTimer : Member.FindErrand(minion?.ResourceId ?? 0)?.Timer);
        MinionStatusGroup.SetActive(timer != null);
        if (timer == null) return;
        if (timer.IsFinished(Member.GetDate())) TimeRemainingLabel.SetLocalizedText("[COMPLETE!]");
        else countdown = MecUtility.BeginUpdateCountdownLabel(
            TimeRemainingLabel, timer.EndDate, Member.GetDateOffset(), RefreshMinionStatus,
            onCountdownUpdated: _ => ShowFallingCost(GetSkipCost(minion, mission)));
        StatusLabel.SetLocalizedText(isResting ? "[RESTING]" : "[ON_MISSION]");
        MissionChestImage.SetImageAddress(mission?.Chest is { } chest ? RewardUtility.GetResourceIconAddress(chest.Hash, chest.Tier) : "");
        StatusIcon.SetImageAddress(AssetAddressUtility.LocalAtlasedSpriteAddress(
            AssetAddressConstants.SA_GearIcons, isResting ? "item_list_sleep" : "item_list_mission_time"));
    }
}
