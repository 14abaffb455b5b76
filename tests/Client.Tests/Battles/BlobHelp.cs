namespace Ostrevan.Client.Tests.Battles;

static class BlobHelp
{
    public static Blob Packed(this PuzzleInstance instance)
    {
        var blob = new Blob();
        instance.Pack(blob);
        blob.SetOffset(0);
        return blob;
    }
}
