namespace Ostrevan;

/// <summary>Sets one element of an array field.</summary>
public abstract class ChangeArraySet<T> : ChangeArrayElement<T>
{
    protected ChangeArraySet() { }

    protected ChangeArraySet(string type, int index, T value) : base(type, index, value) { }

    protected ChangeArraySet(int hash, int index, T value) : base(hash, index, value) { }

    protected override T NewElement(T current) => Value!;
}
