namespace Ostrevan.Client;

/// <summary>A buff or debuff: its picture, the turns that are left, and its stacks.</summary>
public sealed partial class StatusEffectIcon : VyrnScrollListCellView
{
    public required VyrnButton Button { get; init; }
    public required TWImage Icon { get; init; }
    public required Label TurnsRemainingLabel { get; init; }
    public Label? StackCountLabel { get; init; }
    public TWSoftMask? IconMask { get; init; }
    public TWImage? Frame { get; init; }
    /// <summary>Who the effect is for.</summary>
    public TWImage? TargetImage { get; init; }
    /// <summary>What takes the hits.</summary>
    public Image? InteractionImage { get; init; }

    public bool HideStackCount { get; set; }

    /// <param name="updateFrame">Whether frame and mask come from the effect and not from the template.</param>
    public void SetData(BattleStatusEffect statusEffect, int turnsRemaining, int stackCount, int elementIndex, bool updateFrame)
    {
        Icon.SetImageAddress(statusEffect.IconAddress(elementIndex));
        if (updateFrame)
        {
            var isDebuff = statusEffect.InvokeIsDebuff();
            Frame?.SetImageAddress(AssetAddressUtility.StatusEffectIconFrame(isDebuff));
            IconMask?.SetMaskAddress(AssetAddressUtility.StatusEffectIconFrameMask(isDebuff));
        }
        UpdateTurnsRemaining(turnsRemaining);
        HideStackCount = statusEffect.InvokeHideStackCount();
        StackCountLabel?.Object.SetActive(false);
        UpdateStackCount(stackCount);
    }

    /// <param name="turnsRemaining">0 for what ends with this turn, below 0 for what has no end.</param>
    public void UpdateTurnsRemaining(int turnsRemaining)
    {
        TurnsRemainingLabel.Text = turnsRemaining.Localize();
        TurnsRemainingLabel.Object.SetActive(turnsRemaining >= 0);
    }

    public void UpdateStackCount(int stackCount)
    {
        if (HideStackCount || StackCountLabel == null) return;
        StackCountLabel.SetLocalizedText("[TIMES_N]", stackCount.Localize());
        StackCountLabel.Object.SetActive(stackCount > 1);
    }

    public void SetTarget(BattleData.BattleMod.TargetType target) =>
        TargetImage?.SetImageAddress(target == BattleData.BattleMod.TargetType.None ? "" : AssetAddressUtility.EffectTargetIcon(target));

    public void SetInteractable(bool interactable)
    {
        Button.Interactable = interactable;
        if (InteractionImage != null) InteractionImage.RaycastTarget = interactable;
    }
}
