using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to a child record that it finds by a key.</summary>
public abstract class ChangeNavigateRecord : ResourceChange
{
    /// <summary>The id of the record; below 1 for none.</summary>
    [BlobPack] public long ResourceId;

    /// <summary>What stands between the name of the kind and its changes in a text.</summary>
    protected abstract string KeyText { get; }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{ChangeType},{KeyText}");
        StringifyThen(sb, forLogs);
        if (forLogs) sb.Append(Invariant, $"(,{ResourceId})");
        sb.Append('}');
    }

    public abstract WrappedResource? FindRecord(WrappedResource parent);
}
