namespace Ostrevan;

/// <summary>Adds an element at the end of an array field that does not hold it yet.</summary>
public abstract class ChangeArrayAppendIfUnique<T, TArrayField> : ChangeArrayAppend<T, TArrayField>
    where TArrayField : ArrayField<T>
{
    protected ChangeArrayAppendIfUnique() { }

    protected ChangeArrayAppendIfUnique(string type, T value) : base(type, value) { }

    protected ChangeArrayAppendIfUnique(int hash, T value) : base(hash, value) { }

    protected override void DoAppend(
        TArrayField arrayField, Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource,
        RNGoddess? rng, long date, bool capResource, object? sneakyObject) => throw new NotImplementedException();
}
