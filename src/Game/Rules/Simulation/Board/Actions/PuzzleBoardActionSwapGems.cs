using System.Globalization;
using System.Text;

namespace Ostrevan;

public class PuzzleBoardActionSwapGems : PuzzleBoardAction
{
    /// <summary>The gems that the swap has locked, because they now make a match.</summary>
    [BlobPack] public List<int>? LockedGemIds;

    public PuzzleBoard.SwapCode SwapResultCode;
    public bool EndTurn;

    public PuzzleBoardActionSwapGems()
    {
    }

    public PuzzleBoardActionSwapGems(
        int activeTurnCharacterId, PuzzleBoard board, Point originPoint, Point swapPoint)
        : base(board)
    {
        if (Math.Abs(originPoint.X - swapPoint.X) > 1)
            throw new ArgumentException($"Invalid horizontal swap! {originPoint.X} -> {swapPoint.X}");
        if (Math.Abs(originPoint.Y - swapPoint.Y) > 1)
            throw new ArgumentException($"Invalid vertical swap! {originPoint.Y} -> {swapPoint.Y}");
        if (originPoint == swapPoint)
            throw new ArgumentException(
                $"Invalid swap! {originPoint.X}, {originPoint.Y} -> {swapPoint.X}, {swapPoint.Y}");
        ActiveTurnCharacterId = activeTurnCharacterId;
        OriginPoint = originPoint;
        SwapPoint = swapPoint;
        ActionDateMs = Utc.GetDateMs();
        SwapResultCode = PuzzleBoard.SwapCode.Error;
    }

    [BlobPack] public int ActiveTurnCharacterId { get; private set; }
    [BlobPack] public Point OriginPoint { get; private set; }
    [BlobPack] public Point SwapPoint { get; private set; }
    [BlobPack] public long ActionDateMs { get; private set; }

    public PuzzleBoard.MatchDirections GetDirection =>
        (OriginPoint.X != SwapPoint.X ? PuzzleBoard.MatchDirections.Horizontal : PuzzleBoard.MatchDirections.None)
        | (OriginPoint.Y != SwapPoint.Y ? PuzzleBoard.MatchDirections.Vertical : PuzzleBoard.MatchDirections.None);

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard)
    {
        var character = (puzzleGame as BattleGame)?.ActiveCharacter;
        if (character is { IsDead: true }) throw new InvalidOperationException("can't move gems when dead!");
        SwapResultCode = puzzleBoard.SwapGemsAction(
            puzzleGame.ActiveCharacterId, OriginPoint, SwapPoint, lockGemsIfValid: true, character, freeAction: false,
            out LockedGemIds);
        if (SwapResultCode == PuzzleBoard.SwapCode.Valid) puzzleBoard.PushSwapAction(this);
    }

    public override void StringifyInner(int indent, StringBuilder text) =>
        text.Append(CultureInfo.InvariantCulture, $"{OriginPoint} -> {SwapPoint} {SwapResultCode}\n");
}
