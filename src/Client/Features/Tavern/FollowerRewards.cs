namespace Ostrevan.Client;

/// <summary>Shows what followers have given.</summary>
static class FollowerRewards
{
    /// <summary>Money flies to where it is counted; anything else is looked at.</summary>
    /// <param name="source">Where it comes from.</param>
    public static void Show(IReadOnlyList<ResourceChange> changes, RectTransform? source)
    {
        // Where they lead to is the building, with its clock.
        var rewards = RewardUtility.GetDisplayResourceChangeRewards(changes.Where(change => change is not ChangeNavigate));
        if (rewards.All(reward => reward.As<ChangeIntAdd>() is { } gain && ResourceCache.IsCurrencyHash(gain.Hash)))
            StructureController.UpdateDisplayedCurrenciesWithRewards(rewards, source?.GetWorldArea());
        else
            MenuSystem.BeginPushChildMenu(
                MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay, new RewardListData(rewards));
    }
}
