namespace Ostrevan.Client;

/// <summary>Shows what an event has given: things on a screen of their own, currencies where they are counted.</summary>
static class EventRewards
{
    /// <param name="rarity">In whose colour the screen opens.</param>
    /// <param name="source">What they come out of.</param>
    public static void Show(IReadOnlyList<ResourceChange> changes, int rarity = 0, Rect? source = null)
    {
        var rewards = RewardUtility.GetDisplayResourceChangeRewards(changes);
        if (rewards.Any(reward => reward.As<ChangeObjectAdd>() != null))
        {
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay,
                new RewardListData(rewards) { OpenRarityColor = rarity });
            return;
        }
        StructureController.UpdateDisplayedCurrenciesWithRewards(rewards, source);
        CollectedNotice.Tell(rewards, source);
    }
}
