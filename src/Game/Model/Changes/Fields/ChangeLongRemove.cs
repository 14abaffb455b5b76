using System.Text;

namespace Ostrevan;

/// <summary>Takes an amount from a long field. The amount is negative; the change has no text or JSON form.</summary>
public class ChangeLongRemove : ChangeLongField
{
    public ChangeLongRemove() { }

    public ChangeLongRemove(ResourceName type, long value) : base(type, value) { }

    public override bool Evaluate(ChangeContext context) => context.Parent.GetLong(Hash) >= -Value && base.Evaluate(context);

    public override void Stringify(StringBuilder sb, bool forLogs) => throw NoWriter();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw NoWriter();

    protected override long NewValue(long current) => unchecked(current + Value);

    protected override void CheckValue() => Amounts.RequireNegative(Value);
}
