namespace Ostrevan;

/// <summary>Creates an array field.</summary>
public abstract class ChangeArrayCreate<T> : ChangeArrayField<T>
{
    /// <summary>The field takes this very array.</summary>
    [BlobPack] public T[]? Value;

    protected ChangeArrayCreate() { }

    protected ChangeArrayCreate(ResourceName type, T[]? value) : base(type) => Value = value;

    protected override string Arguments => AsList(Value!, AsText);

    protected override string JsonMembers => $"\"Value\":{AsList(Value!, AsJson)}";

    public override void Apply(ChangeContext context)
    {
        if (Value == null) throw new InvalidOperationException("Value is null!");
        if (context.Parent.GetArrayField<T>(Hash) != null) throw Fault(context.Member, $"{Kind} already exists!");
        context.Parent.CreateArrayField(Hash, Value).SneakySave(context.Storage);
        base.Apply(context);
    }
}
