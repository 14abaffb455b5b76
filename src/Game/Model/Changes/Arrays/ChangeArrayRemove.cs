using System.Numerics;

namespace Ostrevan;

/// <summary>Takes an amount, given as a negative number, from one element of an array field.</summary>
public abstract class ChangeArrayRemove<T> : ChangeArrayElement<T> where T : struct, INumber<T>
{
    protected ChangeArrayRemove() { }

    protected ChangeArrayRemove(ResourceName type, int index, T value) : base(type, index, value) { }

    public override bool Evaluate(ChangeContext context) =>
        context.Parent.GetArrayField<T>(Hash)?.Value is { } array && Index.IsInRange(array)
        && array[Index] >= unchecked(-Value)
        && base.Evaluate(context);

    protected override void CheckValue() => Amounts.RequireNegative(Value);

    protected override T NewElement(T current) => unchecked(current + Value);
}
