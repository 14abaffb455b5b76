namespace Ostrevan;

/// <summary>A swap that makes a match.</summary>
public class MatchAIAction(int characterId, MatchData? boardMatch) : BaseAIAction(characterId)
{
    public MatchData? BoardMatch { get; protected set; } = boardMatch;

    public override ActionType Type => ActionType.GemMatch;

    public override void CalculateWeighting(BattleGame battleGame) =>
        Weighting = BattleGameUtility.GetMatchWeighting(
            BoardMatch, battleGame.GetCharacter(CharacterId)?.CachedManaColorWeightings);

    public override bool PerformAction(BattleInstance battleInstance, BattleGame battleGame)
    {
        QueueSwap(battleGame);
        return true;
    }

    /// <summary>The swap that a character without a player makes; none when the board has no move.</summary>
    /// <param name="rng">Decides between equal moves.</param>
    /// <param name="weigh">Sets the weighting of each move; without it all are alike.</param>
    public static MatchAIAction? Choose(
        PuzzleGame puzzleGame, int characterId, RNGoddess rng, Action<MatchAIAction>? weigh)
    {
        var matches = puzzleGame.PuzzleBoard.GetPossibleMatches(false);
        if (matches is not { Count: > 0 }) return null;
        var moves = new MatchAIAction[matches.Count];
        for (var i = 0; i < moves.Length; i++)
        {
            moves[i] = new MatchAIAction(characterId, matches[i]);
            weigh?.Invoke(moves[i]);
        }
        Array.Sort(moves, SortByWeighting);
        return GetBestMoveFromList(
            moves, AISettings.SearchOptionType.Best, rng, MathUtility.TweenEaseType.None, -1.25f, 1.25f);
    }

    public void QueueSwap(PuzzleGame puzzleGame)
    {
        if (BoardMatch != null)
            puzzleGame.Instance.QueueAction(
                new PuzzleBoardActionSwapGems(
                    CharacterId, puzzleGame.PuzzleBoard, BoardMatch.OriginBoardLocation,
                    BoardMatch.ToMatchGemLocation));
    }
}
