namespace Ostrevan;

// Changes that the server sends, and whether the account could bear them.
public partial class Member
{
    public event Action<ResourceChange, long, object?>? OnResourceChangeAppliedEvent;
    public event Action<ChangeSet, object?>? OnChangeSetAppliedEvent;

    /// <summary>Applies the changes that are not applied yet, in order. A change that fails leaves the ones before it
    /// in place and ends the walk.</summary>
    /// <param name="capResource">Whether additions stop at the account's caps.</param>
    public virtual void ApplyChangeSet(
        ChangeSet changeSet, RNGoddess? rng = null, object? sneakyObject = null, bool capResource = true)
    {
        var context = new ChangeContext(this, null, RootResource, changeSet.Date) { Random = rng, CapResource = capResource, Storage = sneakyObject };
        ChangeSetWalk.Apply(changeSet, RootResource, sneakyObject, change =>
        {
            change.Apply(context);
            OnResourceChangeAppliedEvent?.Invoke(change, changeSet.Date, sneakyObject);
        });
        OnChangeSetAppliedEvent?.Invoke(changeSet, sneakyObject);
        if (ValidateResources)
            RootResource.Validate(null);
    }

    public bool EvaluateChangeSet(ChangeSet changeSet) => EvaluateChanges(changeSet.Changes, changeSet.Date);

    public bool EvaluateChanges(IEnumerable<ResourceChange>? changes, long date) =>
        changes?.All(change => EvaluateChange(change, date)) ?? true;

    public bool EvaluateChange(ResourceChange change, long date) =>
        change.Applied || change.Evaluate(new ChangeContext(this, null, RootResource, date));

    /// <param name="showUpsellShopMenu">The change fails for want of gems or crowns, which the shop sells.</param>
    public bool EvaluateChange(ResourceChange change, long date, out bool showUpsellShopMenu) =>
        EvaluateChanges([change], date, out showUpsellShopMenu);

    /// <param name="canShowUpsellMenu">The changes fail for want of gems or crowns, which the shop sells.</param>
    public bool EvaluateChanges(IReadOnlyList<ResourceChange>? changes, long date, out bool canShowUpsellMenu)
    {
        var canBear = EvaluateChanges(changes, date);
        canShowUpsellMenu = !canBear && !GameVariables.Inst.AreIAPsDisabled()
            && (IsShort(Gems, PremiumCost.InGems(changes!)) || IsShort(Crowns, PremiumCost.InCrowns(changes!)));
        return canBear;
    }

    static bool IsShort(int owned, int cost) => cost > 0 && owned < cost;
}
