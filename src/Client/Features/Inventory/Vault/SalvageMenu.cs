using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Asks before collectables or a chest are taken apart, and shows what they yield. Whoever has opened it hears the answer
/// and takes them apart.</summary>
public partial class SalvageMenu : VyrnMenu
{
    const string NothingChosen = "[NO_ITEMS_MASS_SALVAGE_HELP]";
    const float RewardsDelay = 0.1f;
    const int NamedPieces = 3;

    IReadOnlyCollection<long> leaving = [];
    SalvageTotals? totals;
    int massSalvagingItemCount;
    bool massSalvagingLimitedAvailabilityItem;

    public Label? TextSubHeader { get; set; }
    public Label? TextSalvageHelp { get; set; }
    public TWResourceIcon? HeaderIcon { get; set; }
    public PopupMenuEffectColor? HeaderEffectColor { get; set; }
    public ResourceList SalvageRewardsList { get; set; } = null!;
    public TWButton? ConfirmButton { get; set; }
    public TWButton? ClearButton { get; set; }

    /// <summary>By rarity.</summary>
    public TWButton[] RarityQuickSelectionButtons { get; set; } = [];

    /// <summary>What stands here is above the <see cref="BlockerGroup"/>.</summary>
    public LiftedParts? LiftedList { get; set; }
    public SceneObject? BlockerGroup { get; set; }

    public List<ResourceChange?>? MainRewards { get; private set; }
    public List<(ResourceChange Change, float Chance)>? SubRewards { get; private set; }
    public Action<bool>? OnClose { get; private set; }
    public bool Confirmed { get; private set; }
    public bool IsClosing { get; private set; }
    public ICollectable? SalvagingCollectable { get; private set; }
    public InitData.CollectablesEquippedData? EquippedCollectablesData { get; private set; }
    public string CollectableTypeBase { get; private set; } = "";
    public InventoryCollectableList? InventoryList { get; private set; }
    public Action<int>? OnRequestSelectAllAtRarity { get; private set; }
    public Action? OnRequestClearSelected { get; private set; }
    public Func<int, bool>? RequestHasCollectablesAtRarity { get; private set; }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        CollectableTypeBase = data.CollectableTypeBase.ToUpperInvariant();
        InventoryList = data.InventoryList;
        SalvagingCollectable = data.SalvagingCollectable;
        BlockerGroup?.SetActive(InventoryList != null);
        EquippedCollectablesData = data.EquippedCollectablesData;
        massSalvagingItemCount = data.CollectableCount;
        massSalvagingLimitedAvailabilityItem = data.SalvagingLimitedAvailability;
        OnClose = data.OnCloseCallback;
        leaving = data.Leaving;
        OnRequestSelectAllAtRarity = data.OnRequestSelectAllAtRarity;
        OnRequestClearSelected = data.OnRequestClearSelected;
        RequestHasCollectablesAtRarity = data.OnRequestHasCollectablesAtRarity;
        ShowHeader(data);
        TextSalvageHelp?.SetLocalizedText(data.HelpText ?? "");
        if (!string.IsNullOrEmpty(data.SubHeaderText)) TextSubHeader?.SetLocalizedText(data.SubHeaderText);
        ShowRewards(data.Rewards?.SelectMany(RewardUtility.GetDisplayResourceChanges).ToList(), data.SubRewards);
        // What a hero has brought yields nothing, and can go all the same.
        ConfirmButton?.SetInteratable(SalvagingCollectable != null || massSalvagingItemCount > 0 || MainRewards is { Count: > 0 });
        ClearButton?.SetInteratable(massSalvagingItemCount > 0);
        foreach (var button in RarityQuickSelectionButtons) button.SetInteratable(false);
        SalvageRewardsList.BeginInitialise(OnDataLoaded);
    }

    public override void OnPush()
    {
        base.OnPush();
        if (InventoryList is { } list)
        {
            LiftedList?.Lift(list.Object);
            if (list.SettingData) Engine.Tasks.Start(UpdateMassSelectButtonsAfter(list), under: Object);
            else UpdateMassSelectButtons();
        }
        else UpdateMassSelectButtons();
        if (SalvagingCollectable != null && !NetMember!.HasCompletedTutorial(Tutorials.Id.CollectableSalvage)) Explain();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        if (willBePoppedOrReplaced && !IsClosing)
        {
            TellAnswer();
            // Another menu has taken its place.
            if (Owner is { } owner) Engine.Tasks.Start(LeaveAsync(owner));
        }
        base.OnExit(willBePoppedOrReplaced);
    }

    public override void OnPop()
    {
        // The player may go back past it, from a menu above.
        if (!IsClosing) TellAnswer();
        LiftedList?.Return();
        base.OnPop();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return true;
        if (message != ControllerEvent_Back) return base.OnControllerEvent(message, data);
        CloseMenu();
        return true;
    }

    /// <summary>The answer comes first, and once: a menu that is leaving keeps others from sending anything. Where the way back was shut,
    /// it closes the next time.</summary>
    public override void CloseMenu()
    {
        if (!IsClosing) TellAnswer();
        base.CloseMenu();
    }

    /// <summary>What has been counted may yield something else by now.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        totals = null;
        base.OnChangeSetApplied(changeSet, sneakyObject);
    }

    /// <summary>After every change of what is chosen.</summary>
    /// <param name="noResourcesText">What to say when nothing is.</param>
    public void UpdateRewards(IReadOnlyCollection<long> salvagingCollectables, string noResourcesText)
    {
        var count = salvagingCollectables.Count;
        if (count == 0) totals = null;
        var sum = (totals ??= new SalvageTotals(NetMember!)).Choose(salvagingCollectables);
        leaving = salvagingCollectables;
        TextSubHeader?.SetLocalizedText(CountKey(CollectableTypeBase, count), count.Localize());
        TextSalvageHelp?.SetLocalizedText(count == 0 ? noResourcesText : HelpKey(count, sum), count.Localize());
        EquippedCollectablesData = sum.CountEquipped();
        massSalvagingLimitedAvailabilityItem = sum.HasLimitedAvailability;
        massSalvagingItemCount = count;
        ShowRewards([.. sum.Rewards], sum.SubRewards);
        SalvageRewardsList.Object.SetActive(count > 0);
        ConfirmButton?.SetInteratable(count > 0);
        ClearButton?.SetInteratable(count > 0);
        UpdateMassSelectButtons();
    }

    public void Confirm()
    {
        if (SalvagingCollectable?.CanBeConsumed(out var reason) == false)
            MessageDialog.ShowMessage("[ERROR]", reason, "[OKAY_HEADER]");
        else if (IsCommonSpare) OnAnswer(MessageDialog.Result.Accept);
        else MessageDialog.ShowRiskyQuestion("[WARNING_HEADER]", Warn(), "[CANCEL_HEADER]", "[SALVAGE_HEADER]", OnAnswer);
    }

    /// <summary>Nobody would miss it, so this menu was question enough.</summary>
    bool IsCommonSpare => leaving.Count == 1 && NetMember!.GetCollectable(leaving.First()) is { RarityIndex: 0 } piece
        && !piece.IsEquippedInAnyLoadout(NetMember, out _) && !massSalvagingLimitedAvailabilityItem && WarnOfBetterGear() == "";

    public void Cancel() => CloseMenu();
    public void ButtonClearSelected() => OnRequestClearSelected?.Invoke();
    public void ButtonSelectAll(int rarityIndex) => OnRequestSelectAllAtRarity?.Invoke(rarityIndex);

    static string CountKey(string collectableType, int count) =>
        count == 0 ? "[NONE_SELECTED]" : $"[N_{collectableType.ToUpperInvariant()}{(count == 1 ? "" : "S")}]";

    static string HelpKey(int count, SalvageTotals totals) =>
        totals.Rewards.Count == 0 ? "[SALVAGE_HELP_BROUGHT]" : count == 1 ? "[SALVAGE_HELP_ITEM]" : "[MASS_SALVAGE_HELP]";

    void OnAnswer(MessageDialog.Result result)
    {
        if (result != MessageDialog.Result.Accept || IsClosing || !Object.Exists()) return;
        Confirmed = true;
        CloseMenu();
    }

    void TellAnswer()
    {
        IsClosing = true;
        OnClose?.Invoke(Confirmed);
    }

    IEnumerator<Wait> LeaveAsync(MenuSystem owner)
    {
        yield return Wait.NextFrame;
        if (Object.Exists() && owner.HasMenu(this)) owner.BeginRemoveMenu(this, waitForTransition: true);
    }

    string Warn()
    {
        var text = WarnOfLoss();
        if (massSalvagingLimitedAvailabilityItem) text += Stress("[SALVAGING_LIMITED_AVAILABILITY_ITEM]".Localize());
        if (WarnOfBetterGear() is { Length: > 0 } warning) text += Stress(warning);
        return text;

        static string Stress(string text) =>
            $"<size=80%>\n{TextUtility.ColorString(ColorPaletteManager.GetColor("Text_Red"), text)}</size>";
    }

    /// <summary>It is easily chosen along with the rest.</summary>
    string WarnOfBetterGear()
    {
        var better = BetterGear.FindMissed(leaving.ToHashSet(), NetMember!);
        var names = LocalizationUtility.CreateLocalizedEnumeration(better.Take(NamedPieces).Select(piece => piece.GetName().Localize()));
        return better.Length == 0 ? "" : better.Length <= NamedPieces ? "[SALVAGING_BETTER_ITEMS]".Localize(names)
            : "[SALVAGING_BETTER_ITEMS_AND_N]".Localize(names, (better.Length - NamedPieces).Localize());
    }

    string WarnOfLoss()
    {
        if (SalvagingCollectable?.IsEquippedInAnyLoadout(NetMember!, out var loadouts) == true) return WarnOfOne(loadouts.Count);
        if (EquippedCollectablesData is { EquippedCollectablesCount: > 0 } equipped)
        {
            if (massSalvagingItemCount == 1) return WarnOfOne(equipped.LoadoutsWithCollectables.Count);
            return (equipped.EquippedCollectablesCount == 1
                ? "[MASS_SALVAGE_WARNING_ITEM_EQUIPPED]" : "[MASS_SALVAGE_WARNING_ITEMS_EQUIPPED]").Localize(
                    equipped.EquippedCollectablesCount,
                    Count(equipped.LoadoutsWithCollectables, "[IN_N_LOADOUT]", "[IN_N_LOADOUTS]"),
                    Count(equipped.HeroesWithCollectablesEquipped, "[IN_N_HERO]", "[IN_N_HEROES]"));
        }
        return (massSalvagingItemCount > 1 ? "[MASS_SALVAGE_WARNING_ITEMS]" : "[MASS_SALVAGE_WARNING_ITEM]")
            .Localize(massSalvagingItemCount.Localize());

        static string WarnOfOne(int loadouts) =>
            (loadouts > 1 ? "[SALVAGE_WARNING_ITEMS_EQUIPPED]" : "[SALVAGE_WARNING_ITEM_EQUIPPED]").Localize(loadouts);
        static string Count(List<long> ids, string one, string many) => (ids.Count > 1 ? many : one).Localize(ids.Count);
    }

    void ShowHeader(InitData data)
    {
        HeaderEffectColor?.SetColor(SalvagingCollectable?.RarityIndex ?? data.RarityIndex);
        if (SalvagingCollectable is { } collectable) HeaderIcon?.SetCollectableIcon(collectable);
        else if (data.ResourceHash != 0) HeaderIcon?.SetBaseResourceIcon(data.ResourceHash, data.ResourceData);
        else HeaderIcon?.SetIconAddress(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ResourcesUI, "mass_salvage"));
        HeaderIcon?.ToolTipButton!.SetButtonActive(SalvagingCollectable != null || data.ResourceHash != 0);
    }

    void ShowRewards(List<ResourceChange?>? rewards, List<(ResourceChange Change, float Chance)>? possibleRewards)
    {
        MainRewards = rewards;
        SubRewards = possibleRewards;
        SalvageRewardsList.SetResources(
            rewards, (possibleRewards ?? []).GroupBy(reward => ((ChangeIntAdd)reward.Change).Hash).Select(TellOdds), delay: RewardsDelay);
    }

    /// <summary>Each collectable is a try of its own, as good as its level: that one of many brings something is likelier, and that all do
    /// is not.</summary>
    static ResourceList.SubEntry TellOdds(IGrouping<int, (ResourceChange Change, float Chance)> tries)
    {
        var rules = GameVariables.Inst;
        var once = ResourceCache.IsRelic(tries.Key) ? rules.SalvageRelicAmount : rules.SalvageEvolutionMaterialAmount;
        var most = tries.Sum(reward => ((ChangeIntAdd)reward.Change).Value);
        if (most <= once) return new(tries.First().Change, tries.First().Chance);
        var chanceOfNone = tries.Aggregate(1f, (none, reward) =>
            none * MathF.Pow(1 - Math.Min(reward.Chance, 100) / 100, ((ChangeIntAdd)reward.Change).Value / once));
        return new(new ChangeIntAddRandom(tries.Key, once, most), (1 - chanceOfNone) * 100);
    }

    /// <summary>After every change of what can be chosen from.</summary>
    public void UpdateMassSelectButtons()
    {
        if (RequestHasCollectablesAtRarity is not { } hasAny) return;
        for (var rarity = 0; rarity < RarityQuickSelectionButtons.Length; rarity++)
            RarityQuickSelectionButtons[rarity].SetInteratable(hasAny(rarity));
    }

    IEnumerator<Wait> UpdateMassSelectButtonsAfter(InventoryCollectableList list)
    {
        yield return Wait.While(() => list.Exists() && list.SettingData);
        UpdateMassSelectButtons();
    }

    // The first time, the menu explains itself.

    void Explain()
    {
        // Over the panel, which says what it is about.
        var panel = (RectTransform)SalvageRewardsList.Object.Parent!.Transform;
        ShowStep(Tutorials.StepId.CollectableSalvage1, Tutorials.Id.Invalid, Object, panel, () =>
        {
            if (SalvageRewardsList.Exists()) ShowStep(Tutorials.StepId.CollectableSalvage2, Tutorials.Id.CollectableSalvage,
                SalvageRewardsList.Object, SalvageRewardsList.Rectangle!, null);
        });
    }

    void ShowStep(Tutorials.StepId step, Tutorials.Id lesson, SceneObject about, RectTransform below, Action? then)
    {
        var place = Rectangle!.TransformWorldPositionToLocalSpace(
            new Vector3(below.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.TopCenter), 0));
        TutorialMenu.ShowHighlightTutorial(
            step, [about], place, vAlign: TutorialMenu.VerticalAlignments.Above, enableInputBlocker: true, onTutorialClose: () =>
            {
                Send(MenuMessages.CompleteLesson, new Tutorials.UpdateData(step, lesson, initial: false, mandatory: true));
                then?.Invoke();
            });
    }
}
