namespace Ostrevan.Client;

/// <summary>What one task of an event gives.</summary>
public sealed partial class HolidayEventRewardEntry : VyrnScrollListCellView
{
    public enum CollectStateType { Uncollected, CollectNow, Collected }

    public required Label RewardTierLabel { get; init; }
    public required TWResourceIcon Icon { get; init; }
    /// <summary>The icon's own fades between several rewards.</summary>
    public required CanvasGroup RewardGroup { get; init; }
    public required Label AmountLabel { get; init; }
    /// <summary>As many as what is given is rare.</summary>
    public required IReadOnlyList<Image> CollectableRarityStars { get; init; }
    public required SceneObject CollectedGroup { get; init; }
    public required SceneObject CollectNowGroup { get; init; }
    public required SceneObject WaitingGroup { get; init; }
    public required SceneObject MailGroup { get; init; }
    public required Image Parchment { get; init; }
    public required Button CollectButton { get; init; }

    public int RewardTierIndex { get; private set; }
    public CollectStateType CollectState { get; private set; }
    public Action<int>? OnRewardSelected { get; set; }
    /// <summary>How a stage stands, and whether its reward is the next to take, or can no longer be taken here.</summary>
    public Func<int, (CollectStateType State, bool IsNext, bool ComesByMail)>? GetState { get; set; }

    public void SetData(IReadOnlyList<ResourceChange> rewards, int rewardTierIndex)
    {
        RewardTierIndex = rewardTierIndex;
        RewardTierLabel.Text = (rewardTierIndex + 1).ToNumeral();
        var shown = RewardUtility.GetDisplayResourceChangeRewards(rewards);
        var thing = shown.OfType<ChangeObjectAdd>().ToArray() is [var one] ? one : null;
        var rarity = thing == null ? -1 : RewardUtility.GetResourceRarityColorIndex(thing);
        SetRarityStars(rarity);
        Icon.TurnBegan = change => SetRarityStars(change == thing ? rarity : -1);
        Icon.QueueCyclingResourceChanges(shown);
        AmountLabel.Text = shown is [{ } only] && only.GetAmount(alwaysPositive: true) is > 1 and var amount ? amount.Localize() : "";
        RefreshCellView();
    }

    /// <param name="rarityIndex">−1 for none.</param>
    public void SetRarityStars(int rarityIndex)
    {
        foreach (var (index, star) in CollectableRarityStars.Index()) star.Object.SetActive(rarityIndex >= index);
    }

    public override void RefreshCellView()
    {
        base.RefreshCellView();
        (CollectState, var isNext, var comesByMail) = GetState?.Invoke(RewardTierIndex) ?? default;
        CollectedGroup.SetActive(CollectState == CollectStateType.Collected);
        CollectNowGroup.SetActive(CollectState == CollectStateType.CollectNow && !comesByMail);
        MailGroup.SetActive(CollectState == CollectStateType.CollectNow && comesByMail);
        WaitingGroup.SetActive(CollectState == CollectStateType.Uncollected);
        CollectButton.SetCallToAction(isNext);
        Parchment.Enabled = CollectState == CollectStateType.CollectNow;
        RewardTierLabel.Color = AmountLabel.Color = Parchment.Enabled ? Palette.Ink : Palette.Cream;
        RewardGroup.Alpha = CollectState == CollectStateType.Collected ? 0.5f : 1;
    }

    void ButtonRewardSelected() => OnRewardSelected?.Invoke(RewardTierIndex);
}
