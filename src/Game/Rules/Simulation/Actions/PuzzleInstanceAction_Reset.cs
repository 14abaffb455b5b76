namespace Ostrevan;

/// <summary>Carries a whole encounter to the other side.</summary>
public class PuzzleInstanceAction_Reset : PuzzleInstanceAction
{
    [BlobPack] public Blob Blob = new(1024);

    public PuzzleInstanceAction_Reset()
    {
    }

    public PuzzleInstanceAction_Reset(PuzzleInstance instance) : base(instance) => instance.Pack(Blob);

    /// <summary>A state, and what has happened since: scripts remember things that are not packed.</summary>
    /// <param name="past">Each packed before it was made.</param>
    public PuzzleInstanceAction_Reset(PuzzleInstanceAction_Reset start, IEnumerable<Blob> past)
    {
        Blob.Pack(start.Blob.GetBuffer(), 0, start.Blob.GetSize());
        foreach (var action in past) Blob.Pack(action);
    }

    public override void Execute(PuzzleInstance instance)
    {
        Blob.SetOffset(0);
        instance.Unpack(Blob);
        instance.CatchUpWith(ReadPast());
    }

    IEnumerable<PuzzleInstanceAction> ReadPast()
    {
        while (Blob.GetOffset() < Blob.GetSize()) yield return Blob.UnpackBlob().UnpackObject<PuzzleInstanceAction>();
    }
}
