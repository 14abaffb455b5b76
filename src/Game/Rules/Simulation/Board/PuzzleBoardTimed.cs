namespace Ostrevan;

/// <summary>A board on which the player plays against the clock; enemies still count moves.</summary>
public class PuzzleBoardTimed : PuzzleBoard
{
    /// <summary>How later moves of a turn extend its time.</summary>
    public enum TimerType
    {
        Mechanical = 0,
        Exponential = 1,
    }

    public PuzzleBoardTimed(PuzzleGame puzzleGame) : base(puzzleGame)
    {
    }

    public PuzzleBoardTimed(PuzzleGame puzzleGame, Data gameData) : base(puzzleGame, gameData)
    {
    }

    /// <summary>The player's deadline in milliseconds since 1970; the largest number while it is open.</summary>
    public long EndTurnDateMs { get; private set; } = long.MaxValue;

    public long EndTurnGracePeriod { get; private set; }

    public float GetBasePlayerMoveTime(float characterSpeedValue) => BasePlayerMoveTime + characterSpeedValue;

    public override bool ShouldTurnEnd(int characterId, bool ignoreHasPotentialMatch) =>
        throw new NotImplementedException();

    public override void ResetMoveCounter(int characterId, int characterSpeed)
    {
        if (!PuzzleGame.IsPlayerId(characterId))
        {
            base.ResetMoveCounter(characterId, characterSpeed);
            return;
        }
        MoveCounters[characterId] = 0;
        EndTurnGracePeriod = Variables.EndTurnGracePeriodMs;
        EndTurnDateMs = long.MaxValue - EndTurnGracePeriod;
    }

    public override void AddExtraMoves(int characterId, int extraMoveCount) => throw new NotImplementedException();

    public override void UseAction(int characterId, int actionCost, float characterSpeedValue) =>
        throw new NotImplementedException();

    public override void UseAIAction(int characterId, int actionCost, float characterSpeedValue) =>
        throw new NotImplementedException();

    public override void UndoLastSwap(out PuzzleBoardActionSwapGems? lastSwap, out List<int>? newLockedGemIds) =>
        throw new NotSupportedException("Undoing gem swaps is not supported in Timed PuzzleBoards!");
}
