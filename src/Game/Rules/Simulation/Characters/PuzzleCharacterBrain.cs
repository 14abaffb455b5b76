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
    public bool? InvokeOnDoTurn(int characterId, int opponentCharacterId) =>
        OnDoTurn == null ? null : ReadsTrue(CallHook(OnDoTurn, characterId, opponentCharacterId));

    public void InvokeOnPostDoTurn(int characterId, int opponentCharacterId)
    {
        if (OnPostDoTurn != null) CallEventHook(OnPostDoTurn, characterId, opponentCharacterId);
    }

    public bool InvokeDoesNeedSkullMatchesToAttack() =>
        DoesNeedSkullMatchesToAttack == null
            ? GameVariables.Inst.EnemyRequiresSkullsToAttack
            : ReadsTrue(CallHook(DoesNeedSkullMatchesToAttack));

    /// <summary>A brain says yes with true or with any number but 0.</summary>
    static bool ReadsTrue(LuaValue answer) =>
        answer.TryRead<bool>(out var yes) ? yes : answer.TryRead<double>(out var number) && number != 0;
}
