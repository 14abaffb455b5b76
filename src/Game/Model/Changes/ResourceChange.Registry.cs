namespace Ostrevan;

// Which kind to build for the class that a sender names.
public abstract partial class ResourceChange
{
    public delegate ResourceChange CreateCallback();

    [ThreadStatic] static Dictionary<int, CreateCallback>? _createCallbacks;

    static Dictionary<int, CreateCallback> CreateCallbacks => _createCallbacks ??= ChangeKinds.BuildRegistry();

    /// <summary>Makes the empty change that the binary reader fills.</summary>
    public static ResourceChange BlobPackCreate(int typeHash) => CreateCallbacks[typeHash]();
}
