namespace Ostrevan;

/// <summary>Crowns lie in one balance for each store that sells them, and a generic one. Costs are written against
/// the generic balance; this splits them over all of them.</summary>
public static class CrownDistribution
{
    public const string CROWN_GENERIC = "Crown";
    public const string CROWN_MICROSOFT = "CrownMicrosoft";
    public const string CROWN_SONY = "CrownSony";
    public const string CROWN_VALVE = "CrownValve";
    public const string CROWN_AMAZON = "CrownAmazon";
    public const string CROWN_GOOGLE = "CrownGoogle";
    public const string CROWN_APPLE = "CrownApple";

    public static readonly string[] CROWN_TYPES =
        [CROWN_GENERIC, CROWN_MICROSOFT, CROWN_SONY, CROWN_VALVE, CROWN_AMAZON, CROWN_GOOGLE, CROWN_APPLE];

    public static string PlatformToCrownType(PlatformType platformType) => platformType switch
    {
        PlatformType.PS4 or PlatformType.PS5 => CROWN_SONY,
        PlatformType.XboxOne or PlatformType.XboxSeries => CROWN_MICROSOFT,
        _ => CROWN_GENERIC,
    };

    /// <summary>All balances, in the order in which an account on its platform spends them.</summary>
    public static string[] GetEligibleCrowns(Member member) => PlatformToCrownType(member.GetCurrentPlatform()) switch
    {
        CROWN_SONY =>
            [CROWN_SONY, CROWN_GENERIC, CROWN_VALVE, CROWN_AMAZON, CROWN_GOOGLE, CROWN_APPLE, CROWN_MICROSOFT],
        CROWN_MICROSOFT =>
            [CROWN_MICROSOFT, CROWN_GENERIC, CROWN_VALVE, CROWN_AMAZON, CROWN_GOOGLE, CROWN_APPLE, CROWN_SONY],
        _ =>
            [CROWN_VALVE, CROWN_AMAZON, CROWN_GOOGLE, CROWN_APPLE, CROWN_GENERIC, CROWN_MICROSOFT, CROWN_SONY],
    };

    public static bool IsGenericCrownExpense(ResourceChange? change) =>
        change is ChangeIntRemove removal && removal.Hash == ResourceCache.TypeHash[CROWN_GENERIC];

    /// <summary>The same changes, with the generic crown expenses replaced by expenses against single balances.
    /// The spent balances also pay the debts of the others.</summary>
    public static ResourceChange[] DistributeCrownExpenses(Member member, IEnumerable<ResourceChange> changes)
    {
        var expense = changes.Where(IsGenericCrownExpense).Sum(change => ((ChangeIntRemove)change).Value);
        if (expense == 0) return [.. changes];

        var balances = GetEligibleCrowns(member)
            .Select(crown => (Crown: crown, Amount: member.RootResource.GetInt(crown))).ToArray();
        var debts = balances.Where(balance => balance.Amount < 0).ToArray();
        var removals = Spend(balances, expense + debts.Sum(debt => debt.Amount));
        var additions = debts.Select(debt => new ChangeIntAdd(debt.Crown, -debt.Amount));
        return
        [
            .. changes.Where(change => !IsGenericCrownExpense(change)).Distinct(),
            .. removals,
            .. additions,
        ];
    }

    /// <summary>Labels bought crowns with the store that sold them.</summary>
    public static void AllocatePurchasedCrowns(IEnumerable<ResourceChange?> changes, string crownTypeSubstitute)
    {
        if (!CROWN_TYPES.Contains(crownTypeSubstitute)) return;
        var generic = ResourceCache.TypeHash[CROWN_GENERIC];
        foreach (var gain in changes.OfType<ChangeIntAdd>().Where(gain => gain.Hash == generic))
            gain.Hash = ResourceCache.TypeHash[crownTypeSubstitute];
    }

    /// <summary>Takes what each balance holds until the expense (a negative number) is placed; the last balance is
    /// charged the unpaid rest.</summary>
    static List<ChangeIntRemove> Spend((string Crown, int Amount)[] balances, int expense)
    {
        List<ChangeIntRemove> removals = [];
        foreach (var (crown, amount) in balances.Where(balance => balance.Amount > 0))
        {
            if (expense == 0) return removals;
            var take = Math.Max(expense, -amount);
            removals.Add(new ChangeIntRemove(crown, take));
            expense -= take;
        }
        if (expense == 0) return removals;

        var last = balances[^1];
        if (last.Amount > 0) removals[^1].Value += expense;
        else removals.Add(new ChangeIntRemove(last.Crown, expense));
        return removals;
    }
}
