namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    readonly MatchBuffer horizontalMatchBuffer;
    readonly MatchBuffer verticalMatchBuffer;

    /// <summary>Collects the gems of one run while matches are searched.</summary>
    public class MatchBuffer(PuzzleBoard gameBoard)
    {
        public readonly List<MatchData.GemInfo> MatchGemInfo = [];
        public readonly PuzzleBoard GameBoard = gameBoard;

        public int Count => MatchGemInfo.Count;

        public void Clear() => MatchGemInfo.Clear();

        public void AddGemToMatchIds(int x, int y) => AddGemToMatchIds(GameBoard.GetGem(x, y), x, y);

        public void AddGemToMatchIds(PuzzleGemData? gem, int x, int y)
        {
            if (gem == null) return;
            var info = new MatchData.GemInfo();
            info.SetData(GameBoard.GetGemId(x, y), x, y, gem);
            MatchGemInfo.Add(info);
        }
    }
}
