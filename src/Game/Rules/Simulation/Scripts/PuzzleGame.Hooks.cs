namespace Ostrevan;

// The functions of the game's script that shape the board. An error in one that only reacts is logged and play goes on.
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

    public int[]? InvokeGetGemTypes() => GetGemTypes == null ? null : CallHook(GetGemTypes).ToIntArray();

    public int[]? InvokeGetGemColors() => GetGemColors == null ? null : CallHook(GetGemColors).ToIntArray();

    /// <summary>Makes the gem for a cell. A type of -1 leaves the choice to the game.</summary>
    public PuzzleGemData InvokeCreateGem(
        int boardX, int boardY, int gemType, int gemLevel, byte gemMultiplier, bool isBoardInitialisation)
    {
        if (CreateGem != null)
        {
            var gem = CallHook(CreateGem, boardX, boardY, gemType, gemLevel, gemMultiplier, isBoardInitialisation)
                .ToHostObject<PuzzleGemData>();
            if (gem != null) return gem;
        }

        // The generator can give exactly 1.
        const int TypeCount = (int)GemColor.BaseGemTypeCount;
        if (gemType == (int)GemColor.None)
            gemType = Math.Min((int)MathF.Floor(GameRNGoddess.rand() * TypeCount), TypeCount - 1);
        return new PuzzleGemData(
            (GemColor)gemType, gemType, gemLevel, boardX, boardY, PuzzleBoard.GetGemId(boardX, boardY),
            damageMultiplier: 1);
    }

    public void InvokeOnMatchesResolved(MatchData[] matches) => React(OnMatchesResolved, matches);

    public GemDestroyedData? InvokeOnGemDestroyed(PuzzleGemData gem)
    {
        if (OnGemDestroyed == null) return null;
        try
        {
            return CallHook(OnGemDestroyed, gem.ToLuaObject()).ToHostObject<GemDestroyedData>();
        }
        catch (Exception e)
        {
            Debug.LogException(e);
            return null;
        }
    }

    public void InvokeOnGemCreated(PuzzleGemData gem) => React(OnGemCreated, gem);

    public void InvokeOnGemRemoved(PuzzleGemData gem) => React(OnGemRemoved, gem);

    public void InvokeOnGemDropped(PuzzleGemData[] gemsMoved) => React(OnGemsDropped, gemsMoved);

    /// <param name="clientGem">The gem as the client shows it.</param>
    public void InvokeOnGemClicked(PuzzleGemData gem, object? clientGem) => React(OnGemClicked, gem, clientGem);

    public void InvokeOnGemActivated(PuzzleGemData gem) => React(OnGemActivated, gem);

    public bool InvokeCanGemActivate(PuzzleGemData gem) => CanGemActivate != null && Ask(CanGemActivate, gem.ToLuaObject());

    public bool InvokeOnHeroicEffort(int characterId) => OnHeroicEffort != null && Ask(OnHeroicEffort, characterId);

    public void InvokeOnMatchColumn(MatchData matchData) => React(OnMatchColumn, matchData);

    public void InvokeOnMatchRow(MatchData matchData) => React(OnMatchRow, matchData);

    void React(LuaFunction? hook, object subject)
    {
        if (hook == null) return;
        try
        {
            CallEventHook(hook, subject.ToLuaObject());
        }
        catch (Exception e)
        {
            Debug.LogException(e);
        }
    }

    void React(LuaFunction? hook, object subject, object? other)
    {
        if (hook == null) return;
        try
        {
            CallEventHook(hook, subject.ToLuaObject(), other.ToLuaObject());
        }
        catch (Exception e)
        {
            Debug.LogException(e);
        }
    }

    /// <summary>Everything but nil and false is a yes, also 0.</summary>
    bool Ask(LuaFunction question, LuaValue subject)
    {
        try
        {
            return CallHook(question, subject).ToBoolean();
        }
        catch (Exception e)
        {
            Debug.LogException(e);
            return false;
        }
    }
}
