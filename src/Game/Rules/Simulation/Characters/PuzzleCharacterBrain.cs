namespace Ostrevan;

/// <summary>The script that plays for a character.</summary>
public class PuzzleCharacterBrain : BattleEventLuaObjectBase
{
    protected LuaFunction? OnDoTurn { get; set; }
    protected LuaFunction? OnPostDoTurn { get; set; }
    protected LuaFunction? DoesNeedSkullMatchesToAttack { get; set; }

    protected override void ClearLuaReferences()
    {
        base.ClearLuaReferences();
        OnDoTurn = OnPostDoTurn = DoesNeedSkullMatchesToAttack = null;
    }

    /// <summary>Whether the character has finished; none when the script does not say.</summary>
    public bool? InvokeOnDoTurn(int characterId, int opponentCharacterId) => throw new NotImplementedException();

    public void InvokeOnPostDoTurn(int characterId, int opponentCharacterId) => throw new NotImplementedException();

    public bool InvokeDoesNeedSkullMatchesToAttack() => throw new NotImplementedException();
}
