using System.Numerics;

namespace Ostrevan;

/// <summary>Adds an amount to one element of an array field.</summary>
public abstract class ChangeArrayAdd<T> : ChangeArrayElement<T> where T : struct, INumber<T>
{
    protected ChangeArrayAdd() { }

    protected ChangeArrayAdd(ResourceName type, int index, T value) : base(type, index, value) { }

    protected override void CheckValue() => Amounts.RequireAtLeast(T.Zero, Value);

    protected override T NewElement(T current) => unchecked(current + Value);
}
