using System.Text;

namespace Ostrevan;

public class BattleActionCharacterDied(BattleGame battleGame, int characterId, long deathDateMs)
    : BattleAction(battleGame)
{
    public int CharacterId { get; } = characterId;
    public long DeathDateMs { get; } = deathDateMs;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        if (CharacterId == battleGame.PlayerCharacter.CharacterId)
        {
            battleGame.RegisterPlayerDeath(DeathDateMs);
            if (battleInstance.MultiplayerMode == PuzzleInstance.MultiplayerModeType.CoOp)
                battleGame.PlayerCharacter.SetAllManaPools(0);
        }
        else if (CharacterId == battleGame.EnemyCharacter.CharacterId)
        {
            battleGame.RegisterEnemyDeath();
            var killCount = battleGame.EnemyKillCount;
            battleGame.EnemyCharacter.InvokeOnEndBattle(
                CharacterId, killCount, battleInstance.GetNumEnemiesRemaining() == 0);
            battleGame.PlayerCharacter.InvokeOnEndBattle(
                CharacterId, killCount, battleInstance.GetNumEnemiesRemaining() == 0);
        }
    }

    public override void StringifyInner(int indent, StringBuilder text) => text.Append(CharacterId).Append('\n');
}
