/*
 * Finds or creates a child record by its type and the start of its period. Apply first turns Date
 * into that start, then the base class calls FindRecord and, if that gives null, CreateRecord.
 * Derived classes supply the type name and the rule for the start.
 */
namespace Ostrevan;

/// <summary>Applies its changes to the record of the period that contains a date.</summary>
public abstract class ChangeNavigatePeriodData : ChangeNavigateOrCreate, INavigateChange
{
    /// <summary>0 for the time of the change set. Once applied, the start of the period.</summary>
    [BlobPack] public long Date;

    protected ChangeNavigatePeriodData() { }

    protected ChangeNavigatePeriodData(long date, ResourceChange[]? then) => (Date, Then) = (date, then);

    protected ChangeNavigatePeriodData(string date, Queue<Token> tokens, RecipeParser parser)
        : this(long.Parse(date, Invariant), parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    ResourceChange[]? INavigateChange.Then
    {
        get => Then;
        set => Then = value;
    }

    protected override string KeyText => string.Create(Invariant, $"\"{Date}\", ");

    public abstract bool SameDestination(ResourceChange? otherChange);

    public override void Apply(ChangeContext context)
    {
        // Must come before the base call: FindRecord compares Date exactly, so a moment in
        // mid-period would match nothing and a record with a wrong date would be created.
        Date = GetStartDate(Date == 0 ? context.Date : Date);
        base.Apply(context);
    }

    protected abstract long GetStartDate(long date);

    public override WrappedResource? FindRecord(WrappedResource parent)
    {
        var hash = ResourceCache.TypeHash[RecordType];
        // The type is checked too, since records of other kinds may carry the same Date.
        return parent.ResourceFields.Find(child => child.Hash == hash && child.GetLong(NameHash.Date) == Date);
    }

    protected override WrappedResource CreateRecord(ChangeContext context)
    {
        var record = base.CreateRecord(context);
        record.CreateLongField(NameHash.Date, Date).SneakySave(context.Storage);
        return record;
    }
}
