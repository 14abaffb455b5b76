namespace Ostrevan;

/// <summary>Adds an element at the end of an array field that does not hold it yet.</summary>
public abstract class ChangeArrayAppendIfUnique<T> : ChangeArrayAppend<T>
{
    protected ChangeArrayAppendIfUnique() { }

    protected ChangeArrayAppendIfUnique(ResourceName type, T value) : base(type, value) { }

    protected override void DoAppend(ArrayField<T> arrayField)
    {
        if (Array.IndexOf(arrayField.Value!, Value) < 0) base.DoAppend(arrayField);
    }
}
