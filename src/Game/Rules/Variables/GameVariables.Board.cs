using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public int BoardRowCount { get; private set; } = 6;
    public int BoardColumnCount { get; private set; } = 8;
    public RNGoddess.Algorithm BoardRNGAlgorithm { get; private set; } = RNGoddess.Algorithm.MersenneTwister;
    public int MatchSize { get; private set; } = 3;
    public int MaxBigGemLevel { get; private set; } = 10;
    public int MaxNaturalBigGemLevel { get; private set; } = 5;
    public int PlayerMoves { get; private set; }
    public int TurnActionPointsMin { get; private set; }
    public int TurnActionPointsMax { get; private set; } = 10;
    public int[] BonusAPMatchSizeRequirements { get; private set; } = [5, 10];
    public int MatchesNeededForHeroicEffect { get; private set; } = 8;
    public bool AllowDiagonalMatches { get; private set; } = true;
    public bool AllowNonMatchMoves { get; private set; }
    public bool UseSmartInput { get; private set; } = true;

    public float MoveTime { get; private set; } = 1; // seconds

    public PuzzleBoardTimed.TimerType PuzzleBoardTimerBehaviour { get; private set; } =
        PuzzleBoardTimed.TimerType.Mechanical;
    public float[] MechanicalMoveTimeBonus { get; private set; } = [0.2f];
    public float ExponentialMoveTimeReductionModifier { get; private set; } = 0.5f;
    public float ControllerMoveTime { get; private set; } = 6;
    public float ControllerMoveTimeReductionModifier { get; private set; } = 0.75f;
    public float EndTurnGracePeriod { get; private set; } = 0.05f; // seconds
    public float EndTurnDraggingGemGracePeriod { get; private set; } = 0.25f; // seconds

    [JsonIgnore]
    public long EndTurnGracePeriodMs { get; private set; } = 50;

    [JsonIgnore]
    public long EndTurnDraggingGemGracePeriodMs { get; private set; } = 250;

    [JsonIgnore]
    public PuzzleBoard.Data DefaultTimedPuzzleBoard { get; private set; } = null!;

    [JsonIgnore]
    public PuzzleBoard.Data DefaultTurnBasedPuzzleBoard { get; private set; } = null!;

    public PuzzleBoard.Data GetDefaultGameplayBoardData(GameplayType type) =>
        type switch
        {
            GameplayType.ActionPoints => DefaultTurnBasedPuzzleBoard,
            GameplayType.Timer => DefaultTimedPuzzleBoard,
            _ => throw new ArgumentException($"Unsupported gameplay type {type}"),
        };

    public int GetAPForMatchSize(MatchData match) => GetAPForMatchSize(match.Size);

    public int GetAPForMatchSize(int gemCount) => BonusAPMatchSizeRequirements.Count(size => gemCount >= size);

    void InitialisePuzzle()
    {
        DefaultTimedPuzzleBoard = DefaultBoard(-1, MoveTime, SubsequentMoveTimes());
        DefaultTurnBasedPuzzleBoard = DefaultBoard(PlayerMoves, -1, [0]);
        EndTurnGracePeriodMs = (long)(EndTurnGracePeriod * 1000);
        EndTurnDraggingGemGracePeriodMs = (long)(EndTurnDraggingGemGracePeriod * 1000);
    }

    float[] SubsequentMoveTimes() =>
        PuzzleBoardTimerBehaviour == PuzzleBoardTimed.TimerType.Exponential
            ? [ExponentialMoveTimeReductionModifier]
            : MechanicalMoveTimeBonus;

    PuzzleBoard.Data DefaultBoard(int moves, float moveTime, float[] subsequentMoveTimes)
    {
        var gemsPerColour = (int)Math.Round((double)(BoardRowCount * BoardColumnCount / 5f));
        return new()
        {
            BoardWidth = BoardColumnCount,
            BoardHeight = BoardRowCount,
            BaseMovesPerTurn = moves,
            PlayerMoveTime = moveTime,
            PlayerSubsequentMoveTimeValues = subsequentMoveTimes,
            HeroicEffortMatchesNeeded = MatchesNeededForHeroicEffect,
            MaxPowerGems = gemsPerColour - 2,
            MaxSingleManaGems = gemsPerColour,
        };
    }
}
