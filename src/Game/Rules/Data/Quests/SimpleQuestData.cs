namespace Ostrevan;

[BlobPack]
public class SimpleQuestData
{
    [BlobPack] public int Id;
    [BlobPack] public string? FileBase;
}
