namespace Ostrevan;

/// <summary>Adds an element at the end of an array field, which is created when it is missing.</summary>
public abstract class ChangeArrayAppend<T> : ChangeArrayField<T>
{
    [BlobPack] public T? Value;

    protected ChangeArrayAppend() { }

    protected ChangeArrayAppend(ResourceName type, T value) : base(type) => Value = value;

    protected override string Arguments => AsText(Value);

    protected override string JsonMembers => $"\"Value\":{AsJson(Value)}";

    public override void Apply(ChangeContext context)
    {
        var field = context.Parent.GetArrayField<T>(Hash)
            ?? context.Parent.CreateArrayField<T>(Hash, []);
        DoAppend(field);
        field.SneakySave(context.Storage);
        base.Apply(context);
    }

    protected virtual void DoAppend(ArrayField<T> arrayField) => arrayField.Value = arrayField.Value.Append(Value!);
}
