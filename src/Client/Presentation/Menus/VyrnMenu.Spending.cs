namespace Ostrevan.Client;

// Between a button with a price and the purchase.
public partial class VyrnMenu
{
    Action? showPrices;

    /// <summary>Shows what things cost: now, and whenever the purse has changed, also behind other menus.</summary>
    protected void ShowPrices(Action show) => (showPrices = show)();

    /// <summary>Leads to where there is more of what the player lacks. Popups would lie over it.</summary>
    protected void GoToWhatIsMissing(IReadOnlyList<ResourceChange> costs)
    {
        Send(MenuMessages.ShowWhatIsMissing, costs);
        if (Owner is not { Layer: MenuSystem.LayerType.Primary }) CloseMenu();
    }

    /// <summary>The wait for a minion costs what the shop does not sell. Whoever lacks it is told where there is more.</summary>
    public void EndWaiting(ResourceChange? cost, Action onConfirmed)
    {
        if (RewardUtility.GetMissingAmount(cost, NetMember!.RootResource) > 0) Send(MenuMessages.ShowMissingResource, cost!);
        else ShowResourceSpendConfirmationOrUpsellMenu(cost, onConfirmed);
    }

    public void ShowResourceSpendConfirmationOrUpsellMenu(ResourceChange? cost, Action? onConfirmed) =>
        ShowResourceSpendConfirmationOrUpsellMenu(cost == null ? [] : [cost], onConfirmed);

    /// <summary>Premium currencies are only spent after a question. What the player cannot pay leads to the shop, if that can
    /// help; if not, the server has the last word.</summary>
    /// <param name="gemReason">The key of what the shop says to whoever lacks gems, if this purchase has words of its own.</param>
    public void ShowResourceSpendConfirmationOrUpsellMenu(
        IReadOnlyList<ResourceChange>? costs, Action? onConfirmed, string? gemReason = null)
    {
        if (costs is not { Count: > 0 } || NetMember is not { } member)
        {
            onConfirmed?.Invoke();
            return;
        }
        var canPay = member.EvaluateChanges(CrownDistribution.DistributeCrownExpenses(member, costs), member.GetDate(), out var showUpsell);
        if (!canPay && showUpsell)
        {
            if (gemReason == null) Send(MenuMessages.ShowWhatIsMissing, costs);
            else Send(MenuMessages.ShowWhatIsMissingFor, (costs, gemReason));
        }
        else if (canPay && RewardUtility.GetPremiumResourceCost(costs).Length > 0)
            MessageDialog.ShowSpendResourcesConfirmation(costs, result =>
            {
                // What was offered may have ended while the player read the price.
                if (result == MessageDialog.Result.Accept && this.Exists()) onConfirmed?.Invoke();
            });
        else onConfirmed?.Invoke();
    }
}
