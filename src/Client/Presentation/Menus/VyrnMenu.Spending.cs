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

    /// <summary>Sells what a menu shows the price of. Who cannot pay goes to where there is more.</summary>
    protected void Sell(IReadOnlyList<ResourceChange> costs, Action onConfirmed)
    {
        if (CanPay(costs)) ShowResourceSpendConfirmationOrUpsellMenu(costs, onConfirmed);
        else GoToWhatIsMissing(costs);
    }

    /// <summary>Whether a button with the price is of use. Whoever cannot pay is led to where there is more.</summary>
    public bool CanPayOrFindMore(IReadOnlyList<ResourceChange> costs) => CanPay(costs) || CanGetWhatIsMissing(costs);

    /// <summary>Invites whoever can pay. Others the button leads to where there is more.</summary>
    /// <param name="isReady">Nothing but the price is in the way.</param>
    public void OfferFor(IReadOnlyList<ResourceChange> costs, TWButton button, bool isReady = true)
    {
        button.SetInteratable(isReady && CanPayOrFindMore(costs));
        button.Button!.SetCallToAction(isReady && CanPay(costs));
    }

    protected bool CanPay(IReadOnlyList<ResourceChange> costs) => NetMember is { } member
        && member.EvaluateChanges(CrownDistribution.DistributeCrownExpenses(member, costs), member.GetDate());

    /// <summary>Whether the player lacks something for a price, and can get it. Gems and crowns are only there for money, and what
    /// an adventure pays with lies on its way.</summary>
    protected bool CanGetWhatIsMissing(IReadOnlyList<ResourceChange> costs)
    {
        if (NetMember is not { } member) return false;
        var lacksPremium = RewardUtility.GetGemCost(costs) > member.Gems || RewardUtility.GetCrownCost(costs) > member.Crowns;
        return lacksPremium ? !GameVariables.Inst.AreIAPsDisabled()
            : costs.Any(cost => RewardUtility.GetMissingAmount(cost, member.RootResource) > 0 && !IsPaidOnTheWay(cost));
    }

    /// <summary>Of several packs, the price and the goods may stand together in the record that pays.</summary>
    static bool IsPaidOnTheWay(ResourceChange cost) => cost is ChangeIntRemove price
        ? AdventureDataManager.IsAdventureCurrencyHash(price.Hash) : cost.Then?.Any(IsPaidOnTheWay) == true;

    public void ShowResourceSpendConfirmationOrUpsellMenu(ResourceChange? cost, Action? onConfirmed) =>
        ShowResourceSpendConfirmationOrUpsellMenu(cost == null ? [] : [cost], onConfirmed);

    /// <summary>Premium currencies are only spent after a question. What the player cannot pay leads to where there is more, if there
    /// is any; if not, the server has the last word.</summary>
    /// <param name="gemReason">The key of what the shop says to whoever lacks gems, if this purchase has words of its own.</param>
    public void ShowResourceSpendConfirmationOrUpsellMenu(
        IReadOnlyList<ResourceChange>? costs, Action? onConfirmed, string? gemReason = null)
    {
        if (costs is not { Count: > 0 } || NetMember == null)
        {
            onConfirmed?.Invoke();
            return;
        }
        var canPay = CanPay(costs);
        if (!canPay && CanGetWhatIsMissing(costs))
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
