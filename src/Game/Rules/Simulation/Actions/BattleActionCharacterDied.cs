using System.Text;

namespace Ostrevan;

public class BattleActionCharacterDied(BattleGame battleGame, int characterId, long deathDateMs)
    : BattleAction(battleGame)
{
    public int CharacterId { get; } = characterId;
    public long DeathDateMs { get; } = deathDateMs;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();

    public override void StringifyInner(int indent, StringBuilder text) => text.Append(CharacterId).Append('\n');
}
