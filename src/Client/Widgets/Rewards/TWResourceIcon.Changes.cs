using System.Numerics;

namespace Ostrevan.Client;

// The picture of a reward or a price, or of several in turn.
public sealed partial class TWResourceIcon
{
    const float ShowSeconds = 5, FadeSeconds = 0.15f;
    static readonly Vector2 framedMin = new(0.05f), framedMax = new(0.95f);

    public TaskHandle CycleResourcesHandle { get; private set; }
    public IReadOnlyList<ResourceChange?>? CyclingResourceChanges { get; private set; }
    /// <summary>Names the currencies while rewards take turns.</summary>
    public IResourceCurrencyParent? ParentResource { get; private set; }
    /// <summary>Told which of several rewards is shown from now on.</summary>
    public Action<ResourceChange>? TurnBegan { get; set; }

    /// <summary>False when the change has no picture, or stands for several.</summary>
    /// <param name="parent">Has names of its own for some currencies.</param>
    public bool SetImage(ResourceChange? change, IResourceCurrencyParent? parent = null)
    {
        if (CycleResourcesHandle.IsRunning && !IsInCycle(change))
        {
            StopCyclingRewards();
            CyclingResourceChanges = null;
            ParentResource = null;
        }
        return Show(change, parent);
    }

    /// <summary>Shows the rewards in turn, at the latest when the icon becomes active.</summary>
    public void QueueCyclingResourceChanges(IReadOnlyList<ResourceChange?>? changes, IResourceCurrencyParent? parent = null)
    {
        if (changes is null or { Count: 0 }) ClearImage();
        else if (Object.ActiveInHierarchy) CycleRewards(changes, ShowSeconds, FadeSeconds, parent);
        else (CyclingResourceChanges, ParentResource) = (changes, parent);
    }

    public TaskHandle CycleRewards(
        IReadOnlyList<ResourceChange?>? changes, float showSeconds = ShowSeconds, float fadeSeconds = FadeSeconds,
        IResourceCurrencyParent? parent = null)
    {
        StopCyclingRewards();
        CyclingResourceChanges = null;
        ParentResource = null;
        if (changes is null or { Count: 0 }) ClearImage();
        else if (changes is [var only]) Show(only, parent);
        else
        {
            CyclingResourceChanges = changes;
            ParentResource = parent;
            CycleResourcesHandle = Engine.Tasks.Start(
                RewardCycle.RunAsync(changes, AlphaGroup, ShowNext, showSeconds, fadeSeconds), under: Object);
        }
        return CycleResourcesHandle;

        Wait ShowNext(ResourceChange change)
        {
            Show(change, parent);
            TurnBegan?.Invoke(change);
            return Wait.For(default(TaskHandle));
        }
    }

    /// <summary>What takes turns is remembered.</summary>
    public void StopCyclingRewards()
    {
        if (!CycleResourcesHandle.IsRunning) return;
        CycleResourcesHandle.Kill();
        Alpha = 1;
    }

    protected override void OnEnabled()
    {
        if (CyclingResourceChanges != null) CycleRewards(CyclingResourceChanges, parent: ParentResource);
    }

    protected override void OnDisabled() => StopCyclingRewards();

    bool IsInCycle(ResourceChange? change) =>
        CyclingResourceChanges?.Any(shown => shown == change || shown?.Then?.Contains(change) == true) == true;

    bool Show(ResourceChange? change, IResourceCurrencyParent? parent)
    {
        MainIconMask?.ClearImage();
        switch (change)
        {
            case ChangeIntAddEnergy energy:
                SetIconAddress(AssetAddressUtility.EnergyIcon(energy.TokenType, !ShouldUseLargeIcon));
                ToolTipButton?.SetData(energy);
                return true;
            case ChangeIntAddSeasonCurrency currency:
                SetIconAddress(AssetAddressUtility.SeasonCurrencyIcon(currency.SeasonType ?? "", !ShouldUseLargeIcon));
                ToolTipButton?.SetData(currency);
                return true;
            case ChangeIntAdd or ChangeIntRemove:
                if (CurrencyAddress(change, parent) is { } address) SetIconAddress(address);
                else SetBaseResourceIcon(((NamedChange)change).Hash);
                return true;
            case ChangeIntAddWithChoice or ChangeIntAddFollowerCrystal:
                SetBaseResourceIcon(((NamedChange)change).Hash);
                return true;
            case ChangeIntAddRandomFromPool pool:
                SetBaseResourceIcon(pool.Hash);
                return false;
            case ChangeObjectRemoveCollectable removal:
                SetCollectableIcon(removal.CollectableId, removal.RarityIndex, removal.ElementIndex);
                return true;
            case ChangeBitArrayFlagAdd flag:
                SetBaseResourceIcon(RewardUtility.GetFlagFamilyHash(flag), flag.Value);
                return true;
            case ChangeObjectAdd added:
                ShowObject(added);
                return true;
            case ChangeItemObjectAddWithChoice choice:
                SetIconAddress(AssetAddressUtility.ResourceIcon(RewardUtility.GetChoiceName(choice) + choice.Rarity, !ShouldUseLargeIcon));
                return true;
            case ChangeSkinGroupAdd skin:
                SetIconAddress(OwnLook.PictureOf(skin));
                return true;
            case ChangeSkinGroupAddWithChoice { PossibleSkins: [var first, ..] }:
                SetIconAddress(AssetAddressUtility.SkinIcon(first.Profession, first.SkinIndex));
                return true;
            case ChangeApplySelected selected:
                return Show(selected.ChosenChange ?? selected.DisplayChange, null);
            case ChangeNavigate or ChangeNavigateSeasonProgress:
                return change.Then?.Any(then => Show(then, parent)) == true;
            case not null when change.GetBattleModifier() is { } modifier:
                ShowModifier(modifier);
                return false;
            case ChangeStringArrayAppendIfUnique append:
                throw new ArgumentException($"{nameof(ChangeStringArrayAppendIfUnique)}.{append.ResourceType} what do we display here??");
            default:
                return false;
        }
    }

    void ShowObject(ChangeObjectAdd added)
    {
        if (!added.IsCollectable())
        {
            SetBaseResourceIcon(added.Hash, added.GetChestTier());
            return;
        }
        added.GetCollectableVariables(out var level, out var rarity, out var element, out var collectableId);
        if (collectableId != 0) SetCollectableIcon(collectableId, rarity, element);
        else SetIconAddress(AssetAddressUtility.ResourceIcon(added.ResourceType + rarity, !ShouldUseLargeIcon));
        ToolTipButton?.Level = level;
    }

    /// <summary>An effect that is known stands in the frame of its kind.</summary>
    void ShowModifier(BattleData.BattleMod modifier)
    {
        if (MenuStatusEffectLoader.Find(modifier.StatusEffectBaseId) is not { } effect)
        {
            SetIconAddress(AssetAddressUtility.StatusEffectIcon(modifier.StatusEffectBaseId));
            return;
        }
        var isDebuff = effect.InvokeIsDebuff();
        SetIconAddress(effect.IconAddress(), framedMin, framedMax,
            AssetAddressUtility.StatusEffectIconFrame(isDebuff), AssetAddressUtility.StatusEffectIconFrameMask(isDebuff));
    }

    /// <summary>Null for a currency that has no name of its own with this parent.</summary>
    string? CurrencyAddress(ResourceChange change, IResourceCurrencyParent? parent) =>
        RewardUtility.GetCurrencyFileBase(change.GetResourceHash(), parent) is { } name
            ? AssetAddressUtility.ResourceIcon(name, !ShouldUseLargeIcon)
            : null;
}
