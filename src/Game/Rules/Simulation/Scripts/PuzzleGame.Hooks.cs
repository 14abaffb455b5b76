namespace Ostrevan;

// The functions of the game's script that shape the board.
public partial class PuzzleGame
{
    protected LuaFunction? GetGemTypes { get; set; }
    protected LuaFunction? GetGemColors { get; set; }
    protected LuaFunction? CreateGem { get; set; }
    protected LuaFunction? OnMatchesResolved { get; set; }
    protected LuaFunction? OnGemDestroyed { get; set; }
    protected LuaFunction? OnGemCreated { get; set; }
    protected LuaFunction? OnGemRemoved { get; set; }
    protected LuaFunction? OnGemsDropped { get; set; }
    protected LuaFunction? OnGemClicked { get; set; }
    protected LuaFunction? OnGemActivated { get; set; }
    protected LuaFunction? CanGemActivate { get; set; }
    protected LuaFunction? OnHeroicEffort { get; set; }
    protected LuaFunction? OnMatchColumn { get; set; }
    protected LuaFunction? OnMatchRow { get; set; }

    protected override void ClearLuaReferences()
    {
        base.ClearLuaReferences();
        CreateGem = null;
    }

    public int[]? InvokeGetGemTypes() => throw new NotImplementedException();

    public int[]? InvokeGetGemColors() => throw new NotImplementedException();

    /// <summary>Makes the gem for a cell. A type of -1 leaves the choice to the game.</summary>
    public PuzzleGemData InvokeCreateGem(
        int boardX, int boardY, int gemType, int gemLevel, byte gemMultiplier, bool isBoardInitialisation) =>
        throw new NotImplementedException();

    public void InvokeOnMatchesResolved(MatchData[] matches) => throw new NotImplementedException();

    public GemDestroyedData? InvokeOnGemDestroyed(PuzzleGemData gem) => throw new NotImplementedException();

    public void InvokeOnGemCreated(PuzzleGemData gem) => throw new NotImplementedException();

    public void InvokeOnGemRemoved(PuzzleGemData gem) => throw new NotImplementedException();

    public void InvokeOnGemDropped(PuzzleGemData[] gemsMoved) => throw new NotImplementedException();

    /// <param name="clientGem">The gem as the client shows it.</param>
    public void InvokeOnGemClicked(PuzzleGemData gem, object? clientGem) => throw new NotImplementedException();

    public void InvokeOnGemActivated(PuzzleGemData gem) => throw new NotImplementedException();

    public bool InvokeCanGemActivate(PuzzleGemData gem) => throw new NotImplementedException();

    public bool InvokeOnHeroicEffort(int characterId) => throw new NotImplementedException();

    public void InvokeOnMatchColumn(MatchData matchData) => throw new NotImplementedException();

    public void InvokeOnMatchRow(MatchData matchData) => throw new NotImplementedException();
}
