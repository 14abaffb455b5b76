/*
 * Compares a field with a fixed Value in two steps left to subclasses: Current reads the number
 * from the parent, and Holds judges it.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Tests one number of a record. Applying it tests and changes nothing.</summary>
public abstract class CheckField<T> : NamedChange where T : struct
{
    [BlobPack] public T Value;

    protected CheckField() { }

    protected CheckField(ResourceName type, T value) : base(type) => Value = value;

    /// <summary>
    /// The base is asked only once the own test has passed, because &amp;&amp; stops at the first
    /// false.
    /// </summary>
    public override bool Evaluate(ChangeContext context) => Holds(Current(context.Parent)) && base.Evaluate(context);

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        sb.Append(Invariant, $"{{{ChangeType},\"{ResourceType}\", {Value}}}");

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ResourceType\":\"{ResourceType}\",\"Value\":{Value}");
        return false;
    }

    /// <summary>
    /// The field's number is the left operand and Value the right, so "greater" means current &gt;
    /// Value.
    /// </summary>
    public abstract bool Holds(T current);

    protected abstract T Current(WrappedResource owner);
}
