namespace Ostrevan;

/// <summary>Adds an element at the end of an array field that does not hold it yet.</summary>
public abstract class ChangeArrayAppendIfUnique<T> : ChangeArrayAppend<T>
{
    protected ChangeArrayAppendIfUnique() { }

    protected ChangeArrayAppendIfUnique(string type, T value) : base(type, value) { }

    protected ChangeArrayAppendIfUnique(int hash, T value) : base(hash, value) { }

    protected override void DoAppend(ArrayField<T> arrayField)
    {
        if (Array.IndexOf(arrayField.Value!, Value) < 0) base.DoAppend(arrayField);
    }
}
