namespace Ostrevan.Client;

/// <summary>A piece of gear: what it is worn for, its attributes, and pages about its talent, its set and its past.</summary>
public sealed partial class PanelItemData : PanelCollectableData<ItemDataProgress>
{
    public enum AbilityAreaDisplayType { Ability, GearSet, FlavorText }

    const float FadeOutRate = 0.15f, FadeInRate = 0.25f;

    TaskHandle pageSwitch;
    bool hasGearSet;

    public required CharacterSimpleStatDisplay CoreStat { get; init; }
    /// <summary>Its element's mastery.</summary>
    public required AttributeIcon ElementAttribute { get; init; }
    /// <summary>Whether it is better than what it is compared with.</summary>
    public required TWImage CompareIcon { get; init; }
    public required IReadOnlyList<AttributeIcon> AttributeIcons { get; init; }
    public required IReadOnlyList<CanvasGroupController> AbilityAreaCanvasGroups { get; init; }
    public required CycleValueInt AbilityAreaCycle { get; init; }
    public required TWImage AbilityIcon { get; init; }
    public required GroupEffect AbilityIconLockedEffect { get; init; }
    public required GearSetBonusDisplay GearSetDisplay { get; init; }
    public required TWImage GearSetIcon { get; init; }
    public required Label GearSetNameLabel { get; init; }
    public required Label GearSetCountLabel { get; init; }
    public required Label FlavourTextLabel { get; init; }
    public int CurrentAbilityAreaDisplayIndex { get; private set; }

    public override CollectableKind Kind => CollectableKind.Item;

    public override void Init(VyrnMenu parentMenu, Member member)
    {
        base.Init(parentMenu, member);
        SetOnGearSetDetailsPressedAction(OnGearSetSelected);
    }

    public override bool SetData(
        ICollectable? collectable, ICollectable? compareCollectable, CharacterStats? ownerStats,
        bool autoHideIfNull, bool showLoadoutIcon) =>
        SetData(collectable, ownerStats, autoHideIfNull, compareCollectable, GetStats(compareCollectable), showLoadoutIcon);

    public void SetOnGearSetDetailsPressedAction(Action<string> action) => GearSetDisplay.OnButtonClicked = action;
    public void OnGearSetSelected(string gearSet) => ParentMenu.Send(MenuMessages.ShowGearSet, gearSet);

    public override void CycleDisplayLeft() => AbilityAreaCycle.DecrementValue();
    public override void CycleDisplayRight() => AbilityAreaCycle.IncrementValue();

    /// <summary>What the hero's pieces of a set give together, and how many there are.</summary>
    public (IReadOnlyList<GearSetBonusData> Bonuses, int Pieces) GetEquippedGearSetBonuses(string gearSet)
    {
        var bonuses = Member.GetActiveHero()!.ActiveLoadout!.GetGearSetBonuses(Member, out var slots, includeSpellSets: false, [gearSet]);
        return (bonuses.GetValueOrDefault(gearSet) ?? [], slots.GetValueOrDefault(gearSet)?.Count ?? 0);
    }

    public override void UpdateControllerCallouts()
    {
        if (UpgradeScroller != null) base.UpdateControllerCallouts();
        else
        {
            ShowCallout(BumperControllerIconCalloutLeft, CurrentAbilityAreaDisplayIndex >= 1);
            ShowCallout(BumperControllerIconCalloutRight, CurrentAbilityAreaDisplayIndex + 1 != AbilityAreaCycle.ExclusiveMaxValue);
        }
    }

    protected override string GetCollectableTypeText(ICollectable collectable) =>
        LocalizationCodesUtility.GetGearName(collectable.GetBaseData<ItemData>()!.Type);
    protected override string GetAbilityText(ICollectable collectable) => ((ItemDataProgress)collectable).GetAbilityOrFlavour();
    protected override CharacterStats? GetStats(ICollectable? collectable) => (collectable as ItemDataProgress)?.ItemStats;

    protected override void OnCreated() => AbilityAreaCycle.Init(0, AbilityAreaCanvasGroups.Count, 0);

    protected override void UpdateDisplay(ICollectable collectable, CharacterStats? compareStats, ICollectable? compareCollectable)
    {
        var item = (ItemDataProgress)collectable;
        var compareItem = compareCollectable as ItemDataProgress;
        ShowCoreStat(item, compareStats);
        ShowAttributes(item, IsWorn(compareItem) ? compareItem : BetterGear.FindWorn(CollectableProgress!, Member));
        ShowComparison(item, compareItem);
        ShowAbility(item);
        ShowGearSet(item.BaseItemData!.GearSet ?? "");
        FlavourTextLabel.SetLocalizedText(item.Description());
        AbilityAreaCycle.Init(0, CountPages(), 0);
        BeginCycleAbilityAreaDisplay(0, instant: true);
    }

    void ShowCoreStat(ItemDataProgress item, CharacterStats? compareStats)
    {
        var stat = item.GetPrimaryDisplayableStat(compareStats);
        CoreStat.Object.Parent!.SetActive(stat != null);
        if (stat == null) return;
        CoreStat.SetData(TextUtility.ColorTextIfLevelSync(stat.Value, item), $"{stat.LabelCode} {stat.CompareValue}");
        CoreStat.Icon?.SetImageAddress(AssetAddressUtility.GearPrimaryStatIcon(item.BaseItemData!.Type, item.CurrentRarity));
    }

    /// <summary>The two don't add up: one comes off for the other.</summary>
    /// <param name="worn">What the item would replace, or itself.</param>
    void ShowAttributes(ItemDataProgress item, ItemDataProgress? worn)
    {
        var attributes = item.Attributes ?? [];
        var mastery = $"Masteries_{item.ItemElement:00}";
        ElementAttribute.Object.SetActive(item.ItemElement >= 0 && attributes.ContainsKey(mastery));
        if (attributes.TryGetValue(mastery, out var value)) ElementAttribute.SetAttribute(mastery, value, item, worn);
        var others = attributes.Where(attribute => !attribute.Key.Contains("Masteries", StringComparison.Ordinal)).ToArray();
        foreach (var (at, icon) in AttributeIcons.Index())
        {
            icon.Object.SetActive(at < others.Length);
            if (at < others.Length) icon.SetAttribute(others[at].Key, others[at].Value, item, worn);
            else icon.Clear();
        }
    }

    /// <summary>By the measure of the arrows in lists. Another draw of the same piece is a matter of taste.</summary>
    void ShowComparison(ItemDataProgress item, ItemDataProgress? compareItem)
    {
        var gain = compareItem == null || compareItem.Id == item.Id ? 0 : CountGain(item, compareItem) - CountGain(compareItem, item);
        CompareIcon.SetImageAddress(gain == 0 ? "" : AssetAddressUtility.CompareIcon(gain, 0));
    }

    int CountGain(ItemDataProgress item, ItemDataProgress other)
    {
        var level = Member.GetActiveHero()!.Level;
        return item.InHandsOf(level).IsImprovementOn(other.InHandsOf(level), level) ? 1 : 0;
    }

    /// <summary>Gear without a talent has a few words to say there.</summary>
    void ShowAbility(ItemDataProgress item)
    {
        var icon = item.BaseItemData!.UniqueAbilityIconFileBase;
        AbilityIcon.Object.SetActive(!string.IsNullOrEmpty(icon));
        AbilityIcon.SetImageAddress(
            string.IsNullOrEmpty(icon) ? "" : AssetAddressUtility.GearPassiveAbilityIcon(icon, Math.Max(item.ItemElement, 0) + 1));
        AbilityIconLockedEffect.Grey = item.AbilityUnlocked ? 0 : 1;
    }

    void ShowGearSet(string gearSet)
    {
        hasGearSet = gearSet != "";
        GearSetIcon.SetImageAddress(hasGearSet ? AssetAddressUtility.GearSetIcon(gearSet) : "");
        if (!hasGearSet) return;
        var (bonuses, pieces) = GetEquippedGearSetBonuses(gearSet);
        GearSetDisplay.SetData(gearSet, bonuses);
        GearSetNameLabel.SetLocalizedText($"[GEARSET_{gearSet.ToUpperInvariant()}_SET_NAME]");
        GearSetCountLabel.SetLocalizedText("[N_OF_N_PIECES_EQUIPPED]", pieces, ItemDataManager.GearSets[gearSet].Count);
    }

    // The pages.

    /// <summary>What has no talent tells of its past on the first page already.</summary>
    int CountPages() => TextAbility!.Text != FlavourTextLabel.Text ? AbilityAreaCanvasGroups.Count : hasGearSet ? 2 : 1;

    /// <summary>Gear without a set has nothing to tell on the page about it: the way leads past.</summary>
    public void CycleIntSetAbilityAreaDisplay(int index)
    {
        var page = Math.Clamp(index, 0, AbilityAreaCanvasGroups.Count - 1);
        if (page == (int)AbilityAreaDisplayType.GearSet && !hasGearSet) AbilityAreaCycle.Value = 2 - CurrentAbilityAreaDisplayIndex;
        else BeginCycleAbilityAreaDisplay(page, instant: false);
    }

    public TaskHandle BeginCycleAbilityAreaDisplay(int newDisplayIndex, bool instant) =>
        pageSwitch = Engine.Tasks.StartSingle(CycleAbilityAreaDisplayAsync(newDisplayIndex, instant), pageSwitch, under: Object);

    IEnumerator<Wait> CycleAbilityAreaDisplayAsync(int index, bool instant)
    {
        CurrentAbilityAreaDisplayIndex = index;
        var page = AbilityAreaCanvasGroups[index];
        var others = AbilityAreaCanvasGroups.Where((_, at) => at != index).ToArray();
        if (instant) others.SetAlpha(0);
        else
            foreach (var fade in others.Where(other => other.Object.ActiveSelf)
                .Select(other => other.BeginFadeOutByRate(FadeOutRate)).ToArray())
                yield return Wait.For(fade);
        foreach (var other in others) other.Object.SetActive(false);
        page.Object.SetActive(true);
        UpdateControllerCallouts();
        if (instant) page.SetAlpha(1);
        else yield return Wait.For(page.BeginFadeInByRate(FadeInRate));
    }
}
