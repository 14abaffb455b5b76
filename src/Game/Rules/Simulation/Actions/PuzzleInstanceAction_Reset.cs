namespace Ostrevan;

/// <summary>Carries a whole encounter to the other side.</summary>
public class PuzzleInstanceAction_Reset : PuzzleInstanceAction
{
    [BlobPack] public Blob Blob = new(1024);

    public PuzzleInstanceAction_Reset()
    {
    }

    public PuzzleInstanceAction_Reset(PuzzleInstance instance) : base(instance) => instance.Pack(Blob);

    public override void Execute(PuzzleInstance instance)
    {
        Blob.SetOffset(0);
        instance.Unpack(Blob);
    }
}
