namespace Ostrevan;

// The functions of the game's script that battles have besides those of every game.
public partial class BattleGame
{
    protected LuaFunction? OnCharacterTakesDamage { get; set; }
    protected LuaFunction? OnEnemySpawns { get; set; }

    public PuzzleBattleDamageData InvokeOnCharacterTakesDamage(
        int characterId, int attackingCharacterId, PuzzleBattleDamageData damageData) =>
        throw new NotImplementedException();

    public void InvokeOnEnemySpawns(int characterId) => throw new NotImplementedException();
}
