using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the record of the period that contains a date; it is created when missing.</summary>
public abstract class ChangeNavigateWeeklyData : ResourceChange, INavigateChange
{
    /// <summary>0 for the time of the change set. Once applied, the start of the period.</summary>
    [BlobPack] public long Date;

    /// <summary>The id for a new record; below 1 for none.</summary>
    [BlobPack] public long ResourceId;

    protected ChangeNavigateWeeklyData() { }

    protected ChangeNavigateWeeklyData(long date, ResourceChange[]? then) => (Date, Then) = (date, then);

    protected ChangeNavigateWeeklyData(string date, Queue<Token> tokens, RecipeParser parser)
        : this(long.Parse(date, Invariant), parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    ResourceChange[]? INavigateChange.Then
    {
        get => Then;
        set => Then = value;
    }

    public bool SameDestination(ResourceChange? otherChange) =>
        otherChange is ChangeNavigateWeeklyData other && other.Date == Date;

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        Date = GetStartDate(Date == 0 ? date : Date);
        var record = FindResource(GetHash(), parentWrappedResource);
        var isNew = record == null;
        if (record == null)
        {
            record = parentWrappedResource.CreateChild(GetHash(), ResourceId, sneakyObject);
            ResourceId = record.ResourceId;
            record.CreateLongField(NameHash.Date, Date).SneakySave(sneakyObject);
        }
        base.Apply(member, kingdom, record, rng, date, capResource, sneakyObject);
        if (isNew) record.OnAdd(member, kingdom, false, parentWrappedResource);
    }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{GetStringifyType()},\"{Date}\", ");
        StringifyThen(sb, forLogs);
        if (forLogs) sb.Append(Invariant, $"(,{ResourceId})");
        sb.Append('}');
    }

    protected abstract string GetStringifyType();

    protected abstract int GetHash();

    protected virtual WrappedResource? FindResource(int hash, WrappedResource parentWrappedResource) =>
        parentWrappedResource.ResourceFields.Find(child => child.Hash == hash && child.GetLong(NameHash.Date) == Date);

    protected virtual long GetStartDate(long date) => GameVariables.GetLastWeeklyReset(date);
}
