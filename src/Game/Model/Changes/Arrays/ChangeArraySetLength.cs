namespace Ostrevan;

/// <summary>Shortens an array field, or lengthens it with empty elements.</summary>
public abstract class ChangeArraySetLength<T> : ChangeArrayField<T>
{
    /// <summary>Far more than any field holds.</summary>
    const int MostElements = 1 << 16;

    [BlobPack] public int Length;

    /// <summary>The length just before the change was last applied.</summary>
    public int From;

    protected ChangeArraySetLength() { }

    protected ChangeArraySetLength(ResourceName type, int length) : base(type) => Length = length;

    protected override string Arguments => Length.ToString(Invariant);

    protected override string Replaced => From.ToString(Invariant);

    protected override string JsonMembers => string.Create(Invariant, $"\"Length\":{Length}");

    public override void Apply(ChangeContext context)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(Length, MostElements);
        // The server says "Int Array" for every type of element.
        var field = context.Parent.GetArrayField<T>(Hash) ?? throw Fault(context.Member, "Int Array does not exist!");
        var array = field.Value;
        From = array?.Length ?? 0;
        Array.Resize(ref array, Length);
        field.Value = array;
        field.SneakySave(context.Storage);
        base.Apply(context);
    }
}
