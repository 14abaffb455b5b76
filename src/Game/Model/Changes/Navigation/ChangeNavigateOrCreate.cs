namespace Ostrevan;

/// <summary>Applies its changes to a child record, which is created when it is missing. A new record takes the id that
/// the sender gave it.</summary>
public abstract class ChangeNavigateOrCreate : ChangeNavigateRecord
{
    protected abstract string RecordType { get; }

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        if (FindRecord(parentWrappedResource) is { } record)
        {
            base.Apply(member, kingdom, record, rng, date, capResource, sneakyObject);
            return;
        }
        var newRecord = CreateRecord(parentWrappedResource, date, sneakyObject);
        parentWrappedResource.Complete(
            newRecord, sneakyObject,
            () => base.Apply(member, kingdom, newRecord, rng, date, capResource, sneakyObject),
            () => Announce(newRecord, member, kingdom, parentWrappedResource));
    }

    protected virtual WrappedResource CreateRecord(WrappedResource parent, long date, object? sneakyObject)
    {
        var record = parent.CreateChild(ResourceCache.TypeHash[RecordType], ResourceId, sneakyObject);
        ResourceId = record.ResourceId;
        return record;
    }

    protected virtual void Announce(WrappedResource record, Member? member, Kingdom? kingdom, WrappedResource parent) =>
        record.OnAdd(member, kingdom, false, parent);
}
