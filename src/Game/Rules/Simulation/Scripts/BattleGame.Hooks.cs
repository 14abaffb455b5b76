namespace Ostrevan;

// The functions of the game's script that battles have besides those of every game.
public partial class BattleGame
{
    protected LuaFunction? OnCharacterTakesDamage { get; set; }
    protected LuaFunction? OnEnemySpawns { get; set; }

    public PuzzleBattleDamageData InvokeOnCharacterTakesDamage(
        int characterId, int attackingCharacterId, PuzzleBattleDamageData damageData) =>
        OnCharacterTakesDamage == null
            ? damageData
            : CallHook(OnCharacterTakesDamage, characterId, attackingCharacterId, damageData.ToLuaObject())
                .ToDamageData();

    public void InvokeOnEnemySpawns(int characterId)
    {
        if (OnEnemySpawns != null) CallEventHook(OnEnemySpawns, characterId);
    }
}
