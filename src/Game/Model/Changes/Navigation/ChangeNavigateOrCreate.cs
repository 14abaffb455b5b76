namespace Ostrevan;

/// <summary>Applies its changes to a child record, which is created when it is missing. A new record takes the id that
/// the sender gave it.</summary>
public abstract class ChangeNavigateOrCreate : ChangeNavigateRecord
{
    protected abstract string RecordType { get; }

    public override void Apply(ChangeContext context)
    {
        if (FindRecord(context.Parent) is { } record)
        {
            base.Apply(context.At(record));
            return;
        }
        var newRecord = CreateRecord(context);
        context.Parent.Complete(
            newRecord, context.Storage,
            () => base.Apply(context.At(newRecord)),
            () => Announce(newRecord, context));
    }

    protected virtual WrappedResource CreateRecord(ChangeContext context)
    {
        var record = context.Parent.CreateChild(ResourceCache.TypeHash[RecordType], ResourceId, context.Storage);
        ResourceId = record.ResourceId;
        return record;
    }

    protected virtual void Announce(WrappedResource record, ChangeContext context) =>
        record.OnAdd(context.Member, context.Kingdom, recursive: false, context.Parent);
}
