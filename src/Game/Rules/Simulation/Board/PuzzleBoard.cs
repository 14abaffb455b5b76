namespace Ostrevan;

/// <summary>The grid of gems that one game is played on. Row 0 is at the bottom. A gem id names a cell, not a gem:
/// a gem that moves takes the id of its new cell.</summary>
[BlobPack]
public abstract partial class PuzzleBoard
{
    public readonly int[] SpeedRequiredPerAP;
    public readonly int MinAPPerTurn;
    public readonly int MaxAPPerTurn;

    [BlobPack] public Data? GameData;

    /// <summary>A board that is about to be read back.</summary>
    protected PuzzleBoard(PuzzleGame puzzleGame)
    {
        PuzzleGame = puzzleGame;
        horizontalMatchBuffer = new MatchBuffer(this);
        verticalMatchBuffer = new MatchBuffer(this);
        Variables = puzzleGame.Variables;
        SpeedRequiredPerAP = Variables.SpeedRequiredPerAP;
        MinAPPerTurn = Variables.TurnActionPointsMin;
        MaxAPPerTurn = Variables.TurnActionPointsMax;
    }

    /// <summary>An empty board.</summary>
    protected PuzzleBoard(PuzzleGame puzzleGame, Data gameData) : this(puzzleGame)
    {
        GameData = gameData ?? throw new InvalidOperationException("No game data wtf");
        BoardGems = new PuzzleGemData?[gameData.BoardWidth, gameData.BoardHeight];
    }

    public PuzzleGame PuzzleGame { get; }

    /// <summary>The cells by column and row. Between actions none is empty.</summary>
    [BlobPack] public PuzzleGemData?[,] BoardGems { get; private set; } = new PuzzleGemData?[0, 0];

    /// <summary>By character: the moves left, or those made by a player against the clock.</summary>
    [BlobPack] public Dictionary<int, int> MoveCounters { get; private set; } = [];

    /// <summary>By character: the moves granted for its next turn.</summary>
    [BlobPack] public Dictionary<int, int> ExtraMoves { get; private set; } = [];

    [BlobPack] public int CascadeCount { get; private set; }

    /// <summary>The swaps of this turn that can be undone, the latest last.</summary>
    [BlobPack] public List<PuzzleBoardActionSwapGems> ActiveTurnSwapStack { get; private set; } = [];

    public bool Initialised { get; private set; }
    protected GameVariables Variables { get; }

    public int BoardWidth => GameData!.BoardWidth;
    public int BoardHeight => GameData!.BoardHeight;
    public int BaseMovesPerTurn => GameData!.BaseMovesPerTurn;
    public float BasePlayerMoveTime => GameData!.PlayerMoveTime;
    public float[]? PlayerSubsequentMoveTimeValues => GameData!.PlayerSubsequentMoveTimeValues;
    public int MatchesNeededForHeroicEffort => GameData?.HeroicEffortMatchesNeeded ?? int.MaxValue;
    public int MaxTotalActionPoints => MaxAPPerTurn;

    public void AddCascadeCount() => CascadeCount++;

    public void ResetCascadeCount() => CascadeCount = 0;
}
