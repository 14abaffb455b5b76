using System.Text;

namespace Ostrevan;

/// <summary>One step of an encounter: the only way in which it changes. Its packed members and the name of its class
/// are what client and server exchange.</summary>
[BlobPack]
public abstract partial class PuzzleInstanceAction
{
    protected PuzzleInstanceAction()
    {
    }

    protected PuzzleInstanceAction(PuzzleInstance instance) => ExecuteTimeMs = Utc.GetDateMs();

    /// <summary>Drawn at random; no rule reads it.</summary>
    [BlobPack] public int UniqueId { get; private set; }

    /// <summary>When it was made; 0 for one that has arrived from elsewhere.</summary>
    public long ExecuteTimeMs { get; private set; }

    /// <summary>The hash of the name of its class.</summary>
    public int ActionType { get; private set; }

    public virtual bool IsCheat => false;

    /// <summary>Releases what the action holds, when the encounter has ended.</summary>
    public virtual void Cleanup() { }

    public abstract void Execute(PuzzleInstance instance);

    /// <summary>The line that the log has about it.</summary>
    public virtual string Stringify(int indent) => throw new NotImplementedException();

    public virtual void StringifyInner(int indent, StringBuilder text) => text.Append('\n');

    public static string GetActionTypeFromHash(int hash) => throw new NotImplementedException();
}
