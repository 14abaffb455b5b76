namespace Ostrevan;

public partial class PuzzleInstance
{
    /// <summary>Makes a game for a member and fills its board when the game's script has loaded.</summary>
    public void CreateGame(long memberId, string memberName, PuzzleBoard.Data puzzleBoardInitData)
    {
        if (GetPuzzleGameByMemberId(memberId) != null) throw new InvalidOperationException("game already exists!");

        var id = ++LastPuzzleGameId;
        var seed = (uint)InstanceRNG.Range(1000000000, 1999999999);
        var game = new PuzzleGame(this, id, puzzleBoardInitData, memberId, memberName, seed);
        BeginLoadGameScript(game, _ => game.PuzzleBoard.InitialiseBoard());
        AddPuzzleGame(game);
    }

    /// <summary>Reads a game back.</summary>
    public virtual PuzzleGame CreateGame(Blob blob) => new(blob, this);

    public void AddPuzzleGame(PuzzleGame puzzleGame) => PuzzleGames.Add(puzzleGame);

    public PuzzleGame? GetPuzzleGame(int puzzleGameId) => PuzzleGames.Find(game => game?.PuzzleGameId == puzzleGameId);

    public PuzzleGame? GetPuzzleGameByMemberId(long memberId) => PuzzleGames.Find(game => game?.MemberId == memberId);

    /// <summary>The number of games when there is no such game.</summary>
    public int GetPuzzleGameIndex(int puzzleGameId) => IndexOf(game => game?.PuzzleGameId == puzzleGameId);

    /// <inheritdoc cref="GetPuzzleGameIndex"/>
    public int GetPuzzleGameIndexByMemberId(int memberId) => IndexOf(game => game?.MemberId == memberId);

    /// <summary>Ends the encounter. Actions that still arrive are dropped.</summary>
    public virtual void CleanUpGames()
    {
        for (var i = 0; i < PuzzleGames.Count; i++)
        {
            PuzzleGames[i]?.Dispose();
            PuzzleGames[i] = null;
        }
        CleanUpActions();
    }

    int IndexOf(Predicate<PuzzleGame?> isWanted)
    {
        var index = PuzzleGames.FindIndex(isWanted);
        return index < 0 ? PuzzleGames.Count : index;
    }

    internal void BeginLoadGameScript(PuzzleGame game, Action<ILuaObject?>? onComplete) =>
        game.BeginLoadLuaFile(GameLuaAddress, LuaManager, game.PuzzleGameId, game.Texts, onComplete);
}
