namespace Ostrevan.Client;

/// <summary>One step of a collectable: what gets better, what it costs and what the player has of that, and the button for it.
/// The menu that it stands in knows whether it can be paid, and sends the wish.</summary>
public abstract partial class PanelCollectableUpgradeData<T> : VyrnBehaviour where T : class, ICollectable
{
    int highestHeroLevel;

    public MenuTransition? SlideOnTransition { get; set; }
    public MenuTransition? SlideOffTransition { get; set; }
    public TWImage HeaderImage { get; private set; } = null!;
    public Label CurrentLevelLabel { get; private set; } = null!;
    public Label UpgradeLevelLabel { get; private set; } = null!;
    /// <summary>Only shown when the rarity changes.</summary>
    public Label CurrentRarityLabel { get; private set; } = null!;
    /// <inheritdoc cref="CurrentRarityLabel"/>
    public Label UpgradeRarityLabel { get; private set; } = null!;
    /// <summary>As large as there is room.</summary>
    public TWResourceIcon TargetIcon { get; private set; } = null!;
    public ResourceList UpgradeCostList { get; private set; } = null!;
    /// <summary>Tells which level one of the heroes has to reach first.</summary>
    public Label HeroLevelNotHighEnoughErrorGroup { get; private set; } = null!;
    /// <summary>Above it nothing that he wears or casts gets stronger.</summary>
    public int ActiveHeroLevel { get; set; } = int.MaxValue;
    public TWButton ButtonAction { get; private set; } = null!;
    public ParticleSystem LevelUpEffect { get; private set; } = null!;
    public DissolveEffect PanelDissolveEffect { get; } = new();

    public ResourceChange[] UpgradeResourceChanges { get; private set; } = [];
    public T? CollectableProgress { get; private set; }
    public T? UpgradeTargetCollectableProgress { get; private set; }
    /// <summary>Whose strength the texts of spells reckon with.</summary>
    public CharacterStats? CharacterStats { get; private set; }
    /// <summary>Of the same hero after the step.</summary>
    public CharacterStats? UpgradedCharacterStats { get; private set; }
    public bool IsShowing { get; private set; } = true;
    public UpgradeSacrifices Sacrifices { get; } = new();

    public float DissolveEffectFactor
    {
        set => PanelDissolveEffect.EffectFactor = value;
    }

    public event Action<PanelCollectableUpgradeData<T>>? RequestUpgrade;
    /// <summary>Another step is to be shown; true while the view closes.</summary>
    public event Action<T, bool>? OnUpgradeLevelChanged;
    /// <summary>Leads whoever cannot pay to where there is more. Without one there is no step to take.</summary>
    public VyrnMenu? Menu { get; set; }

    protected virtual string CollectablePickupMenuAddress => AssetAddressConstants.Menu_CollectablePicker;
    protected abstract string CollectablePickerHelperLocalisationCode { get; }

    public void SetActiveStats(CharacterStats stats, CharacterStats upgraded) =>
        (CharacterStats, UpgradedCharacterStats) = (stats, upgraded);
    public void SetHeaderAddress(string collectableType) =>
        HeaderImage.SetImageAddress(AssetAddressUtility.CollectableUpgradeHeader(collectableType));

    /// <param name="highestLevel">Of the player's heroes; 0 leaves what was told before.</param>
    public void SetData(T? current, T? target, int highestLevel)
    {
        CollectableProgress = current;
        UpgradeTargetCollectableProgress = target;
        if (highestLevel > 0) highestHeroLevel = highestLevel;
        if (current == null || target == null)
        {
            Hide(instant: false);
            return;
        }
        var isEvolving = current.RarityIndex != target.RarityIndex;
        ShowStep(current, target, isEvolving);
        ShowCost(current, target, isEvolving);
        UpdateDisplay(current, target, isEvolving);
    }

    /// <summary>Another step of the same collectable.</summary>
    /// <returns>False when there is nothing to show.</returns>
    public bool SetUpgradeData(T? target)
    {
        if (target == null || CollectableProgress == null) return false;
        OnUpgradeLevelChanged?.Invoke(target, false);
        SetData(CollectableProgress, target, highestLevel: 0);
        return true;
    }

    /// <summary>What gets better.</summary>
    protected abstract void UpdateDisplay(T current, T target, bool isEvolving);

    /// <summary>For steps of which no single number tells enough. Empty when a hero of the level gains nothing.</summary>
    protected string DescribeScore(T current, T target, int heroLevel)
    {
        var before = current.GetGearScore(heroLevel);
        var score = target.GetGearScore(heroLevel);
        var gain = Menu?.NetMember?.GetActiveHero()?.GetGearScoreGain(current.ResourceId, before, score)
            ?? MathUtility.Round(score - before);
        return gain > 0 ? "[ITEM_UPGRADE_STAT]".Localize(gain.Localize(), "[GEAR_SCORE]".Localize()) : "";
    }

    void ShowStep(T current, T target, bool isEvolving)
    {
        TargetIcon.SetCollectableIcon(target);
        CurrentLevelLabel.SetLocalizedText("[LV_N]", current.ActualLevel);
        UpgradeLevelLabel.SetLocalizedText("[LV_N]", target.ActualLevel);
        foreach (var (label, rarity) in new[] { (CurrentRarityLabel, current.RarityIndex), (UpgradeRarityLabel, target.RarityIndex) })
        {
            label.Object.SetActive(isEvolving);
            label.SetLocalizedText(LocalizationCodesUtility.GetRarityName(rarity, inCapsLock: true));
            label.SetRGB(ColorPaletteManager.GetColorForRarity(rarity));
        }
    }

    void ShowCost(T current, T target, bool isEvolving)
    {
        UpgradeResourceChanges = GameVariables.Inst.GetCollectableUpgradeCost(
            current, target.ActualLevel, target.RarityIndex, out var sacrifices);
        Sacrifices.Require(sacrifices, isEvolving);
        var isAllowed = GameVariables.Inst.CanUpgradeCollectable(highestHeroLevel, target.ActualLevel);
        HeroLevelNote.Show(
            HeroLevelNotHighEnoughErrorGroup, current, target.ActualLevel, target.RarityIndex, ActiveHeroLevel, highestHeroLevel);
        UpgradeCostList.SetResources(UpgradeResourceChanges, resetScrollPosition: null, showPlayerResources: true);
        if (Menu == null) ButtonAction.SetInteratable(false);
        else Menu.OfferFor(UpgradeResourceChanges, ButtonAction, isReady: isAllowed);
    }

    public void OnActionEvent() => Menu!.ShowResourceSpendConfirmationOrUpsellMenu(UpgradeResourceChanges, TakeStep);

    /// <summary>First the player chooses what it uses up, if it does.</summary>
    void TakeStep()
    {
        if (UpgradeTargetCollectableProgress?.RarityIndex > CollectableProgress?.RarityIndex && !Sacrifices.AreChosen)
        {
            MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, CollectablePickupMenuAddress, new CollectablePickerMenu.InitData(
                CollectableProgress, Sacrifices.Required, OnCollectablesSelected, CollectablePickerHelperLocalisationCode));
            return;
        }
        RequestUpgrade?.Invoke(this);
        LevelUpEffect.Play();
    }

    public void OnCollectablesSelected(bool confirmed, long[] resourceIds, int[] fluxHashes)
    {
        if (!confirmed) return;
        Sacrifices.Choose(resourceIds, fluxHashes);
        TakeStep();
    }

    public void Show(bool instant)
    {
        if (IsShowing) return;
        IsShowing = true;
        SlideOnTransition.DoTransition(instant);
    }

    public TaskHandle Hide(bool instant)
    {
        IsShowing = false;
        return SlideOffTransition.DoTransition(instant);
    }
}
