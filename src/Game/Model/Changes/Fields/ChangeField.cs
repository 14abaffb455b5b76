using System.Text;

namespace Ostrevan;

/// <summary>Changes one single-valued field of the record it is applied to.</summary>
public abstract class ChangeField<T> : NamedChange
{
    [BlobPack] public T Value = default!;

    /// <summary>The value just before the change was last applied.</summary>
    public T From = default!;

    protected ChangeField() { }

    protected ChangeField(ResourceName type, T value) : base(type) => Value = value;

    /// <summary>The name under which the change is written as text.</summary>
    protected virtual string TextName => ChangeType;

    protected virtual string ValueSeparator => ",";

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{TextName},\"{ResourceType}\"{ValueSeparator}{AsText(Value)}");
        if (forLogs) sb.Append(Invariant, $"(,{AsText(From)})");
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ResourceType\":\"{ResourceType}\",\"Value\":{AsJson(Value)}");
        return false;
    }

    protected virtual object? AsText(T value) => value;

    protected virtual object? AsJson(T value) => value;

    /// <summary>Refuses an amount that this kind cannot apply, before anything is touched.</summary>
    protected virtual void CheckValue() { }
}
