namespace Ostrevan;

public abstract partial class PuzzleInstanceAction
{
    public delegate PuzzleInstanceAction CreateCallback();

    /// <summary>The kinds that may arrive from elsewhere, by the hash of their names.</summary>
    public static IReadOnlyDictionary<int, CreateCallback> CreateCallbacks => throw new NotImplementedException();

    public static PuzzleInstanceAction BlobPackCreate(int typeHash) => throw new NotImplementedException();
}
