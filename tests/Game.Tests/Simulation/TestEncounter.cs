namespace Ostrevan.Game.Tests.Simulation;

/// <summary>An encounter whose games run without scripts, on boards filled by hand.</summary>
sealed class TestEncounter(uint seed = 1, GameVariables? variables = null)
    : PuzzleInstance(new LuaManager(), new NoTexts(), "Game.lua", MultiplayerModeType.SinglePlayer, seed, variables), IDisposable
{
    public override PuzzleGame CreateGame(Blob blob) => new PlainGame(blob, this);

    public void Dispose() => CleanUpGames();

    public override void CleanUpGames()
    {
        base.CleanUpGames();
        LuaManager.CleanUp();
    }

    /// <summary>Adds a game on a board of 8 × 6 gems of all colours in turn.</summary>
    public PuzzleGame Join(long memberId, float moveTime = -1)
    {
        var board = new PuzzleBoard.Data { BoardWidth = 8, BoardHeight = 6, PlayerMoveTime = moveTime };
        var game = new PlainGame(this, ++LastPuzzleGameId, board, memberId);
        for (var id = 0; id < 48; id++)
        {
            game.GetBoardPositionFromId(id, out var x, out var y);
            game.PuzzleBoard.SetGemPosition(new PuzzleGemData((GemColor)(id % 6), id % 6, 0, x, y, id, 1), x, y);
        }
        AddPuzzleGame(game);
        return game;
    }

    /// <summary>What the encounter would send to the other side.</summary>
    public Blob Packed()
    {
        var blob = new Blob();
        Pack(blob);
        blob.SetOffset(0);
        return blob;
    }

    sealed class PlainGame : PuzzleGame
    {
        public PlainGame(PuzzleInstance instance, int id, PuzzleBoard.Data board, long memberId)
            : base(instance, id, board, memberId, $"Member {memberId}", 1)
        {
        }

        public PlainGame(Blob blob, PuzzleInstance instance) : base(blob, instance)
        {
        }

        /// <summary>The character with the member's own number is the player.</summary>
        public override bool IsPlayerId(int characterId) => characterId == MemberId;

        public override void BeginLoadLuaFile(
            string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete)
        {
        }

        protected override void SubscribeToLuaEvents(LuaManager? luaManager) { }

        protected override void CleanUp() { }
    }

    sealed class NoTexts : ITextAssets
    {
        public void BeginLoadTextAsset(string address, Action<string> onComplete) { }
    }
}
