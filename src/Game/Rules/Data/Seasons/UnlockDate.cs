namespace Ostrevan;

/// <summary>When a chapter or a difficulty of a season opens.</summary>
[BlobPack]
public class UnlockDate
{
    [BlobPack] public long Date;

    /// <summary>The id of a chapter, or a difficulty.</summary>
    [BlobPack] public int Data;
}
