namespace Ostrevan;

/// <summary>A gem on the board.</summary>
[BlobPack]
public class PuzzleGemData : IPuzzleGemInfo
{
    /// <summary>Whether it belongs to a match that waits to be destroyed.</summary>
    [BlobPack] public bool IsLockedForMatch;

    /// <summary>The id before the last move, -1 when not known.</summary>
    public int LastId = -1;

    public Point BoardPosition;

    /// <summary>Only scripts set it.</summary>
    public bool MarkedForDestroy;

    public bool IsSwappable = true;

    public PuzzleGemData()
    {
    }

    public PuzzleGemData(PuzzleGemData other) => throw new NotImplementedException();

    public PuzzleGemData(
        GemColor color, int type, int gemLevel, int boardX, int boardY, int id, byte damageMultiplier) =>
        SetData(color, type, gemLevel, boardX, boardY, id, damageMultiplier);

    [BlobPack] public GemColor Color { get; set; }

    /// <summary>0 for an ordinary gem.</summary>
    [BlobPack] public int GemLevel { get; set; }

    [BlobPack] public int Id { get; set; }

    /// <summary>The number of the colour, or a special gem from <see cref="GemColor.BaseGemTypeCount"/> on.</summary>
    [BlobPack] public int Type { get; set; }

    [BlobPack] public byte DamageMultiplier { get; set; } = 1;

    public bool CanSwap => IsSwappable && !IsLockedForMatch && !MarkedForDestroy;

    int IPuzzleGemInfo.BigLevel => GemLevel;
    int IPuzzleGemInfo.Color => (int)Color;

    public void SetData(
        GemColor color, int type, int gemLevel, int boardX, int boardY, int id, byte damageMultiplier) =>
        throw new NotImplementedException();

    public void SetBoardPosition(int boardX, int boardY, int newId, bool forceUpdateId) =>
        SetBoardPosition(new Point(boardX, boardY), newId, forceUpdateId);

    public void SetBoardPosition(Point boardPoint, int newId, bool forceUpdateId) =>
        throw new NotImplementedException();

    public void SetBigGemLevel(int newLevel) => GemLevel = Math.Min(GameVariables.Inst.MaxBigGemLevel, newLevel);

    public void SetDamageMultiplier(byte newMultiplier) => DamageMultiplier = newMultiplier;

    public bool MatchesColor(GemColor otherColor) => Color.Matches(otherColor);

    public bool CanTarget(TargetGemType targetType) => throw new NotImplementedException();

    public override string ToString() => $"{Color} : {Type} : {CanSwap}";
}
