namespace Ostrevan;

/// <summary>Gems of one colour that the board removes together.</summary>
[BlobPack]
public class MatchData
{
    [BlobPack] public List<GemInfo>? Gems;
    [BlobPack] public GemColor MatchColor;

    /// <summary>Where a big gem is created; for a possible move, the cell that the moving gem swaps into.</summary>
    [BlobPack] public Point OriginBoardLocation;

    /// <summary>For a possible move, the cell of the gem that moves.</summary>
    [BlobPack] public Point ToMatchGemLocation;

    public int Size => Gems?.Count ?? 0;

    /// <summary>A snapshot of one matched gem.</summary>
    [BlobPack]
    public struct GemInfo : IPuzzleGemInfo
    {
        [BlobPack] public int Id;
        [BlobPack] public Point BoardPoint;
        [BlobPack] public int BigLevel;
        [BlobPack] public int Color;
        [BlobPack] public int Type;
        [BlobPack] public byte DamageMultiplier;

        readonly int IPuzzleGemInfo.Id => Id;
        readonly int IPuzzleGemInfo.BigLevel => BigLevel;
        readonly int IPuzzleGemInfo.Color => Color;
        readonly int IPuzzleGemInfo.Type => Type;
        readonly byte IPuzzleGemInfo.DamageMultiplier => DamageMultiplier;
    }
}
