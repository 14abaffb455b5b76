using System.Text;

namespace Ostrevan;

/// <summary>Adds to an int field: a reward.</summary>
public class ChangeIntAdd : ChangeIntField
{
    /// <summary>Fields that share their name with a capped resource stop at the owner's cap.</summary>
    static readonly Dictionary<int, ResourceCapType> CapTypes =
        Enum.GetValues<ResourceCapType>().ToDictionary(type => Crypto.DumbHash(type.ToString()));

    static readonly int Crests = Crypto.DumbHash(nameof(Crests));
    static readonly int BazaarPurchases = Crypto.DumbHash(nameof(BazaarPurchases));

    public ChangeIntAdd() { }

    public ChangeIntAdd(ResourceName type, int value) : base(type, value) { }

    public ChangeIntAdd(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    /// <summary>The same addition to the record of the week, for what is counted weekly.</summary>
    public ResourceChange? WeeklyChange { get; set; }

    /// <summary>For each weekly record that the changes have created, the change that creates it under the same id.</summary>
    public static IEnumerable<ResourceChange> FindNewWeeklyRecords(IEnumerable<ResourceChange> changes)
    {
        foreach (var change in changes)
        {
            if (change is ChangeIntAdd { WeeklyChange: ChangeNavigateMemberWeeklyData { ResourceId: > 0 } booking })
                yield return new ChangeNavigateMemberWeeklyData(booking.Date, []) { ResourceId = booking.ResourceId };
            foreach (var record in FindNewWeeklyRecords(change.Then ?? [])) yield return record;
        }
    }

    protected override string TextName => nameof(ChangeIntAdd);

    public override void Apply(ChangeContext context)
    {
        if (context.CapResource) CapValue(context.Parent);
        base.Apply(context);
    }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        base.Stringify(sb, forLogs);
        if (forLogs) StringifyBooking(sb, WeeklyChange);
    }

    protected static void StringifyBooking(StringBuilder sb, ResourceChange? booking)
    {
        if (booking == null) return;
        sb.Append(',');
        booking.Stringify(sb, forLogs: true);
    }

    protected override void ApplyIntChange(ChangeContext context)
    {
        base.ApplyIntChange(context);
        if (!IsCountedWeekly(context.Parent)) return;

        var addition = new ChangeIntAdd(Hash, Value);
        WeeklyChange = context.Member != null
            ? new ChangeNavigateMemberWeeklyData(context.Date, addition)
            : new ChangeNavigateKingdomWeeklyData(context.Date, addition);
        WeeklyChange.Apply(context);
    }

    protected override int NewValue(int? current) => unchecked((current ?? 0) + Value);

    /// <summary>A cap may leave nothing to add.</summary>
    protected override void CheckValue() => Amounts.RequireAtLeast(0, Value);

    void CapValue(WrappedResource owner)
    {
        if (owner is not ICappedResourceParent capped || !CapTypes.TryGetValue(Hash, out var type)) return;
        // Wraps around for a debt below an unlimited cap, as it does on the server.
        var room = unchecked(capped.GetResourceCap(type) - owner.GetInt(Hash));
        Value = Math.Max(Math.Min(Value, room), 0);
    }

    bool IsCountedWeekly(WrappedResource owner) =>
        (Hash == Crests || Hash == BazaarPurchases) && owner is RootResource or KingdomResource;
}
