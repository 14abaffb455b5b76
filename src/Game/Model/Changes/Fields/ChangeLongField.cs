namespace Ostrevan;

/// <summary>Changes one long field of the record it is applied to.</summary>
public abstract class ChangeLongField : ChangeField<long>
{
    protected ChangeLongField() { }

    protected ChangeLongField(string type, long value) : base(type, value) { }

    protected ChangeLongField(int hash, long value) : base(hash, value) { }

    protected ChangeLongField(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectLong(tokens)) => From = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        ApplyLongChange(member, kingdom, parentWrappedResource, rng, date, sneakyObject);
        base.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
    }

    protected virtual void ApplyLongChange(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        object? sneakyObject)
    {
        CheckValue();
        var field = parentWrappedResource.GetLongField(Hash);
        From = field?.Value ?? 0;
        var value = NewValue(From);
        if (field == null) field = parentWrappedResource.CreateLongField(Hash, value);
        else field.Value = value;
        field.SneakySave(sneakyObject);
    }

    /// <param name="current">0 when the record lacks the field.</param>
    protected abstract long NewValue(long current);
}
