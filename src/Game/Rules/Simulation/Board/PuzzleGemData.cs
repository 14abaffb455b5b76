namespace Ostrevan;

/// <summary>A gem on the board.</summary>
[BlobPack]
public sealed class PuzzleGemData : IPuzzleGemInfo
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

    public PuzzleGemData(PuzzleGemData other)
    {
        Color = other.Color;
        SetBigGemLevel(other.GemLevel);
        Id = other.Id;
        Type = other.Type;
        DamageMultiplier = other.DamageMultiplier;
        IsLockedForMatch = other.IsLockedForMatch;
        LastId = other.LastId;
        BoardPosition = other.BoardPosition;
        MarkedForDestroy = other.MarkedForDestroy;
        IsSwappable = other.IsSwappable;
    }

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
        GemColor color, int type, int gemLevel, int boardX, int boardY, int id, byte damageMultiplier)
    {
        Color = color;
        Type = type;
        SetBigGemLevel(gemLevel);
        BoardPosition = new Point(boardX, boardY);
        Id = id;
        DamageMultiplier = damageMultiplier;
        IsLockedForMatch = MarkedForDestroy = false;
        IsSwappable = true;
        LastId = -1;
    }

    public void SetBoardPosition(int boardX, int boardY, int newId, bool forceUpdateId) =>
        SetBoardPosition(new Point(boardX, boardY), newId, forceUpdateId);

    public void SetBoardPosition(Point boardPoint, int newId, bool forceUpdateId)
    {
        BoardPosition = boardPoint;
        if (newId == Id && !forceUpdateId) return;
        LastId = Id;
        Id = newId;
    }

    public void SetBigGemLevel(int newLevel) => GemLevel = Math.Min(GameVariables.Inst.MaxBigGemLevel, newLevel);

    public void SetDamageMultiplier(byte newMultiplier) => DamageMultiplier = newMultiplier;

    public bool MatchesColor(GemColor otherColor) => Color.Matches(otherColor);

    /// <summary>Whether the gem passes a filter. One that asks for big and for small gems asks for neither.</summary>
    public bool CanTarget(TargetGemType targetType)
    {
        const TargetGemType Sizes = TargetGemType.OnlyBigGems | TargetGemType.OnlySmallGems;
        var size = GemLevel > 0 ? TargetGemType.OnlyBigGems : TargetGemType.OnlySmallGems;
        return HasColor(targetType)
            && (!IsLockedForMatch || targetType.HasFlag(TargetGemType.LockedGems))
            && (Type < (int)GemColor.BaseGemTypeCount || targetType.HasFlag(TargetGemType.UltimateGems))
            && ((targetType & Sizes) is 0 or Sizes || targetType.HasFlag(size));
    }

    /// <summary>Each colour has its bit; none has the last one, which every filter of the kind "not red" contains.
    /// </summary>
    bool HasColor(TargetGemType targetType) =>
        ((int)targetType & 1 << (int)Color) != 0
        || Color == GemColor.None && targetType.HasFlag(TargetGemType.NoColorGems);

    public override string ToString() => $"{Color} : {Type} : {CanSwap}";
}
