namespace Ostrevan;

/// <summary>Sets one element of an array field.</summary>
public abstract class ChangeArraySet<T> : ChangeArrayElement<T>
{
    protected ChangeArraySet() { }

    protected ChangeArraySet(ResourceName type, int index, T value) : base(type, index, value) { }

    protected override T NewElement(T current) => Value!;
}
