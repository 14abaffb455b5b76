namespace Ostrevan;

/// <summary>Gems of one colour that the board removes together. Copies are made of the public fields.</summary>
[BlobPack]
public class MatchData
{
    /// <summary>In the order in which they were found.</summary>
    [BlobPack] public List<GemInfo>? Gems;

    /// <summary>Where a big gem is created; for a possible move, the cell that the moving gem swaps into.</summary>
    [BlobPack] public Point OriginBoardLocation;

    /// <summary>For a possible move, the cell of the gem that moves.</summary>
    [BlobPack] public Point ToMatchGemLocation;

    /// <summary>For a possible move, the number of the step in <see cref="PuzzleBoard.MoveDirections"/>.</summary>
    [BlobPack] public PuzzleBoard.MatchDirections MatchDirection;

    [BlobPack] public PuzzleBoard.MoveDirections MoveDirection;
    [BlobPack] public bool ConvertToBigGem;
    [BlobPack] public int BigGemLevel;

    /// <summary>How much the scripts changed the level of the big gem.</summary>
    [BlobPack] public int BigGemLevelModifier;

    /// <summary>The row that the match fills, -1 for none.</summary>
    [BlobPack] public int CompleteRowIndex = -1;

    /// <summary>The column that the match fills, -1 for none.</summary>
    [BlobPack] public int CompleteColumnIndex = -1;

    [BlobPack] public int CompleteRowCount;
    [BlobPack] public int CompleteColumnCount;
    [BlobPack] public GemColor MatchColor;

    /// <summary>What the destruction of the match destroyed besides.</summary>
    [BlobPack] public GemDestroyedData? ExtraDestroyedGemData;

    [BlobPack] public List<GemInfo>? ExtraDestroyedGemInfo;

    public MatchData()
    {
    }

    /// <param name="size">Not kept: the gems are counted.</param>
    public MatchData(
        Point originGridLocation, PuzzleBoard.MatchDirections directions, int size, GemColor matchColor,
        List<GemInfo> gemInfo, int completeRowIndex, int completeColumnIndex) =>
        SetMatchData(originGridLocation, directions, size, matchColor, gemInfo, completeRowIndex, completeColumnIndex);

    /// <summary>A match of one gem, that others may join.</summary>
    public MatchData(PuzzleGemData gemData)
        : this(
            gemData.BoardPosition, PuzzleBoard.MatchDirections.Horizontal, 1, gemData.Color, [new GemInfo(gemData)], -1,
            -1)
    {
    }

    public int Size => Gems?.Count ?? 0;
    public int OriginalBigGemLevel => BigGemLevel - BigGemLevelModifier;
    public bool HasCompleteRow => CompleteRowIndex >= 0;
    public bool HasCompleteColumn => CompleteColumnIndex >= 0;

    public void SetMatchData(
        Point originGridLocation, PuzzleBoard.MatchDirections directions, int size, GemColor matchColor,
        List<GemInfo> gemInfo, int completeRowIndex, int completeColumnIndex)
    {
        Gems = gemInfo;
        OriginBoardLocation = originGridLocation;
        MatchDirection = directions;
        MatchColor = matchColor;
        CompleteRowIndex = completeRowIndex;
        CompleteColumnIndex = completeColumnIndex;
        if (HasCompleteRow) CompleteRowCount = 1;
        if (HasCompleteColumn) CompleteColumnCount = 1;
    }

    /// <summary>Makes a record that is to be filled again like a new one, but for the memory that its gems take.
    /// </summary>
    internal void Reset()
    {
        (Gems ??= []).Clear();
        ToMatchGemLocation = default;
        MoveDirection = default;
        ConvertToBigGem = false;
        BigGemLevel = BigGemLevelModifier = 0;
        CompleteRowCount = CompleteColumnCount = 0;
        ExtraDestroyedGemData = null;
        ExtraDestroyedGemInfo = null;
    }

    public void AddToMatch(MatchData otherMatch)
    {
        if (!HasCompleteColumn) CompleteColumnIndex = otherMatch.CompleteColumnIndex;
        if (!HasCompleteRow) CompleteRowIndex = otherMatch.CompleteRowIndex;
        CompleteRowCount += otherMatch.CompleteRowCount;
        CompleteColumnCount += otherMatch.CompleteColumnCount;
        foreach (var gem in otherMatch.Gems ?? [])
            if (!HasGemId(gem.Id)) (Gems ??= []).Add(gem);
    }

    public void AddToMatch(PuzzleGemData newGem)
    {
        if (!HasGemId(newGem.Id)) (Gems ??= []).Add(new GemInfo(newGem));
    }

    /// <summary>Remembers where the gem comes from that the match has in the cell of the swap.</summary>
    public void ReplaceOriginalGrid(int originalBoardX, int originalBoardY, int swappedBoardX, int swappedBoardY)
    {
        var swapped = new Point(swappedBoardX, swappedBoardY);
        foreach (var gem in Gems ?? [])
            if (gem.BoardPoint == swapped) ToMatchGemLocation = new Point(originalBoardX, originalBoardY);
    }

    public bool HasGemId(int gemId) => Gems?.ContainsGemId(gemId) ?? false;

    public int GetGemValue() => Gems.GetGemValue();

    public int GetGemValue(out int damageMultiplier) => Gems.GetGemValue(out damageMultiplier);

    public void SetExtraDestroyedGemData(GemDestroyedData extraGemData, PuzzleGemData?[] destroyedGems)
    {
        if (ExtraDestroyedGemData != null)
            Debug.LogWarning("MatchData: We're overwriting existing data, is this right??");
        ExtraDestroyedGemData = extraGemData;
        ExtraDestroyedGemInfo = [];
        foreach (var gem in destroyedGems)
            if (gem != null) ExtraDestroyedGemInfo.Add(new GemInfo(gem));
    }

    /// <summary>A snapshot of one gem.</summary>
    [BlobPack]
    public struct GemInfo : IPuzzleGemInfo
    {
        [BlobPack] public int Id;
        [BlobPack] public Point BoardPoint;
        [BlobPack] public int BigLevel;
        [BlobPack] public int Color;
        [BlobPack] public int Type;
        [BlobPack] public byte DamageMultiplier;

        public GemInfo(int id, Point boardPoint, int bigLevel, int color, int type, byte damageMultiplier)
        {
            Id = id;
            BoardPoint = boardPoint;
            BigLevel = bigLevel;
            Color = color;
            Type = type;
            DamageMultiplier = damageMultiplier;
        }

        public GemInfo(GemInfo other) => this = other;

        public GemInfo(PuzzleGemData gem)
            : this(gem.Id, gem.BoardPosition, gem.GemLevel, (int)gem.Color, gem.Type, gem.DamageMultiplier)
        {
        }

        readonly int IPuzzleGemInfo.Id => Id;
        readonly int IPuzzleGemInfo.BigLevel => BigLevel;
        readonly int IPuzzleGemInfo.Color => Color;
        readonly int IPuzzleGemInfo.Type => Type;
        readonly byte IPuzzleGemInfo.DamageMultiplier => DamageMultiplier;

        public void SetData(int id, int x, int y, PuzzleGemData gem) =>
            SetData(id, x, y, gem.GemLevel, (int)gem.Color, gem.Type, gem.DamageMultiplier);

        public void SetData(int id, int x, int y, int bigLevel, int color, int type, byte damageMultiplier) =>
            this = new GemInfo(id, new Point(x, y), bigLevel, color, type, damageMultiplier);

        public void SetBoardPoint(Point boardPoint) => BoardPoint = boardPoint;
    }
}
