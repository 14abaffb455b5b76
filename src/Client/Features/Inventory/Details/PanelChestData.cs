namespace Ostrevan.Client;

/// <summary>One chest: what is known of it, what it costs to open, and whether a minion is opening it. The screen beside it
/// answers its buttons.</summary>
public sealed partial class PanelChestData : VyrnBehaviour
{
    TaskHandle countdown;

    public required MenuTransition SlideOnTransition { get; init; }
    public required MenuTransition SlideOffTransition { get; init; }
    public required DissolveEffect PanelDissolveEffect { get; init; }
    public required ChestTypeIcon ChestTypeIcon { get; init; }
    public required TWResourceIcon ChestIcon { get; init; }
    /// <summary>In the colour of the chest's rarity.</summary>
    public required SetParticleSystemColour Shine { get; init; }
    public required Label TextTitle { get; init; }
    public required Label TextTier { get; init; }
    public required Label TextLevel { get; init; }
    public required Label TextKeyRequirements { get; init; }
    /// <summary>The player's keys or gems.</summary>
    public required SceneObject KeyIconGroup { get; init; }
    public required TWResourceIcon KeyIcon { get; init; }
    public required Label KeyCountText { get; init; }
    /// <summary>Opens it, or ends the mission at once.</summary>
    public required TWButtonCost OpenChestButton { get; init; }
    /// <summary>Takes it apart, or calls the minion back.</summary>
    public required TWButton SalvageChestButton { get; init; }
    public required TWButton SendMinionOnMissionButton { get; init; }
    public required TWResourceIcon MinionIcon { get; init; }
    public required SceneObject SelectMinionForMissionLabel { get; init; }
    public required SceneObject MinionMissionGroup { get; init; }
    public required Label MinionNameLabel { get; init; }
    public required Label MissionDescriptionLabel { get; init; }
    public required Label MissionTimeRemainingLabel { get; init; }

    public ChestResource? Chest { get; private set; }

    /// <summary>What opening it takes now; none for nothing.</summary>
    public ChangeIntRemove? Cost { get; private set; }
    public bool IsShowing { get; private set; }

    public float DissolveEffectFactor
    {
        set => PanelDissolveEffect.EffectFactor = value;
    }

    /// <param name="requestSkipMissionCosts">What it costs to end a mission now, nothing for one that is over. Screens that leave it out
    /// show the price of the chest.</param>
    public void SetChestData(ChestResource chest, Member member, Func<MissionResource, ResourceChange?>? requestSkipMissionCosts = null)
    {
        Chest = chest;
        TextTitle.SetLocalizedText(chest.GetChestName());
        TextTitle.Color = ColorPaletteManager.GetColorForRarity(chest.Tier + 1);
        Shine.SetStartColour(TextTitle.Color, keepUniqueAlphaValues: true);
        TextTier.SetLocalizedText($"[CHEST_TIER_{chest.Tier:00}]");
        TextLevel.SetLocalizedText("[LEVEL_N]", chest.Level);
        ChestIcon.SetBaseResourceIcon(chest.Hash, chest.Tier);
        ChestTypeIcon.SetIcon(chest);
        countdown.Kill();
        member.TryGetChestMission(chest.ResourceId, out var mission);
        ShowMinion(mission);
        MinionIcon.Object.SetActive(!chest.IsUnlocked);
        if (mission != null && requestSkipMissionCosts != null)
            ShowMissionCost(member, requestSkipMissionCosts(mission) as ChangeIntRemove);
        else if (chest.IsUnlocked) ShowNoCost(member);
        else ShowChestCost(chest, member);
        if (mission != null) ShowTime(mission, member, () => SetChestData(chest, member, requestSkipMissionCosts),
            () => ShowFallingCost(member, requestSkipMissionCosts?.Invoke(mission)));
        Show(instant: false);
    }

    public void SetActiveMinionMissionActive(bool active)
    {
        MinionMissionGroup.SetActive(active);
        SelectMinionForMissionLabel.SetActive(!active);
    }

    public void Show(bool instant)
    {
        DissolveEffectFactor = 0;
        if (IsShowing) return;
        IsShowing = true;
        SlideOffTransition.KillTransition();
        SlideOnTransition.DoTransition(instant);
    }

    public void Hide(bool instant)
    {
        IsShowing = false;
        SlideOnTransition.KillTransition();
        SlideOffTransition.DoTransition(instant);
    }

    protected override void OnDestroyed()
    {
        countdown.Kill();
        base.OnDestroyed();
    }

    void ShowMinion(MissionResource? mission)
    {
        SetActiveMinionMissionActive(mission != null);
        SalvageChestButton.SetText(mission != null ? "[CANCEL_MISSION_HEADER]" : "[SALVAGE_HEADER]");
        SalvageChestButton.Button!.FitWidth(SalvageChestButton.Label!);
        SendMinionOnMissionButton.SetInteratable(mission == null);
        MinionIcon.ToolTipButton!.SetButtonActive(mission != null);
        if (mission == null)
        {
            MinionIcon.SetIconAddress(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, "minion_free"));
            return;
        }
        var minion = mission.Minion ?? throw new InvalidOperationException("No minion on this active mission?!");
        MinionIcon.SetCollectableIcon(minion);
        MinionNameLabel.SetLocalizedText(minion.GetName());
    }

    /// <summary>When the time is up, the chest can be opened for nothing.</summary>
    void ShowTime(MissionResource mission, Member member, Action onOver, Action onUpdated)
    {
        if (mission.IsTimerFinished(member.GetDate())) MissionTimeRemainingLabel.SetLocalizedText("[MISSION_COMPLETE!]");
        else countdown = MecUtility.BeginUpdateCountdownLabel(
            MissionTimeRemainingLabel, mission.Timer!.EndDate, member.GetDateOffset(), onOver, onCountdownUpdated: _ => onUpdated());
    }

    /// <summary>The less time is left, the less it costs.</summary>
    void ShowFallingCost(Member member, ResourceChange? cost)
    {
        if (cost is ChangeIntRemove price && price.Value != Cost?.Value) ShowMissionCost(member, price);
    }

    /// <param name="cost">None when the minion is back.</param>
    void ShowMissionCost(Member member, ChangeIntRemove? cost)
    {
        MissionDescriptionLabel.SetLocalizedText(cost != null ? "[MINION_ON_MISSION]" : "[MINION_RETURNED_FROM_MISSION]");
        TextKeyRequirements.SetLocalizedText("");
        ShowCost(member, cost, cost != null ? "[COMPLETE_MISSION_HEADER]" : "[OPEN_CHEST_HEADER]");
        SalvageChestButton.SetInteratable(cost != null);
    }

    /// <summary>The first chests of a beginner have no lock, and no minion is sent to them.</summary>
    void ShowNoCost(Member member)
    {
        TextKeyRequirements.SetLocalizedText("[CHEST_OPEN_FREE]");
        SelectMinionForMissionLabel.SetActive(false);
        SendMinionOnMissionButton.SetInteratable(false);
        ShowCost(member, null, "[OPEN_HEADER]");
        SalvageChestButton.SetInteratable(true);
    }

    /// <summary>A key of its tier, or gems for who has none.</summary>
    void ShowChestCost(ChestResource chest, Member member)
    {
        var keys = member.GetNumKeys(chest.Tier);
        var cost = keys > 0
            ? new ChangeIntRemove(ResourceCache.GetChestKeyResourceName(chest.Tier), -1)
            : new ChangeIntRemove("Gem", -GameVariables.Inst.GetChestUnlockCost(chest.ChestType, chest.Tier));
        TextKeyRequirements.SetLocalizedText(
            "[CHEST_UNLOCK_COST]", -cost.Value, LocalizationCodesUtility.GetResourceName(cost.Hash).Localize());
        ShowCost(member, cost, "[OPEN_HEADER]");
        SalvageChestButton.SetInteratable(true);
    }

    void ShowCost(Member member, ChangeIntRemove? cost, string button)
    {
        Cost = cost;
        KeyIconGroup.SetActive(cost != null);
        if (cost != null) KeyIcon.SetBaseResourceIcon(cost.Hash);
        KeyCountText.SetLocalizedText("[OWNED_N]", (cost?.GetAmountOwnedFromMember(member) ?? 0).Localize());
        OpenChestButton.SetText(button);
        OpenChestButton.SetCostText(member, cost, out var canAfford, showAmounts: cost?.ResourceType == "Gem");
        // A key costs less than the gems that open it without one.
        OpenChestButton.Button!.SetCallToAction(canAfford && cost?.ResourceType != "Gem");
        // Whoever lacks something is led to where there is more of it.
        OpenChestButton.SetInteratable(canAfford || cost?.ResourceType != "Gem" || !GameVariables.Inst.AreIAPsDisabled());
        OpenChestButton.SetVisualTheme(cost != null ? ClientConstants.VisualModes.Purchase : ClientConstants.VisualModes.Typical);
    }
}
