namespace Ostrevan;

public class PuzzleBoardActionEndTurn : PuzzleBoardAction
{
    [BlobPack] public int CharacterId;

    // For the statistics of the battle.
    [BlobPack] public PerformanceStatsData? StatsData;
    [BlobPack] public bool AutoBattleEnabled;
    [BlobPack] public float BattleSpeed = 1;
    [BlobPack] public bool PlayerSkipped;

    public PuzzleBoardActionEndTurn()
    {
    }

    public PuzzleBoardActionEndTurn(int characterId, PuzzleBoard board) : base(board) => CharacterId = characterId;

    public PuzzleBoardActionEndTurn(
        int characterId, PuzzleBoard board, PerformanceStatsData? performanceStats, bool autoBattleEnabled,
        float battleSpeed, bool playerSkipped)
        : this(characterId, board)
    {
        StatsData = performanceStats;
        AutoBattleEnabled = autoBattleEnabled;
        BattleSpeed = battleSpeed;
        PlayerSkipped = playerSkipped;
    }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        PuzzleBoardActionDestroyMatches.FindAndDestroyMatches(
            CharacterId, puzzleBoard, resolvingTurn: true, puzzleGame.GetActiveCharacterMatches(), matchesMade: null,
            cascadeCount: 0);
}
