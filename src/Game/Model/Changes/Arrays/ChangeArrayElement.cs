namespace Ostrevan;

/// <summary>Changes one element of an array field, in place.</summary>
public abstract class ChangeArrayElement<T> : ChangeArrayField<T>
{
    [BlobPack] public int Index;
    [BlobPack] public T? Value;

    /// <summary>The element just before the change was last applied.</summary>
    public T? From;

    protected ChangeArrayElement() { }

    protected ChangeArrayElement(ResourceName type, int index, T value) : base(type) => (Index, Value) = (index, value);

    protected override string Arguments => string.Create(Invariant, $"{Index},{AsText(Value)}");

    protected override string Replaced => From == null ? "" : AsText(From);

    protected override string JsonMembers => string.Create(Invariant, $"\"Index\":{Index},\"Value\":{AsJson(Value)}");

    public override void Apply(ChangeContext context)
    {
        CheckValue();
        var field = context.Parent.GetArrayField<T>(Hash) ?? throw Fault(context.Member, $"{Kind} does not exist!");
        var array = field.Value;
        if (!Index.IsInRange(array)) throw OutOfRange(context.Member, array);
        From = array[Index];
        array[Index] = NewElement(From);
        field.Value = array;
        field.SneakySave(context.Storage);
        base.Apply(context);
    }

    /// <summary>Refuses an amount that this kind cannot apply, before anything is touched.</summary>
    protected virtual void CheckValue() { }

    protected abstract T NewElement(T current);

    IndexOutOfRangeException OutOfRange(Member? member, T[]? array)
    {
        var length = array?.Length.ToString(Invariant) ?? "NULL";
        return new IndexOutOfRangeException(string.Create(
            Invariant,
            $"[MID {member?.MemberId}] Index {Index} is out of Range for {ResourceType} {Kind}. Length: {length}"));
    }
}
