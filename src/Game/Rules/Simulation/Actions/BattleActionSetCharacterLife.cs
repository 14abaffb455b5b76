namespace Ostrevan;

public class BattleActionSetCharacterLife : BattleAction
{
    [BlobPack] public int CharacterId;
    [BlobPack] public int Life;

    public BattleActionSetCharacterLife()
    {
    }

    public BattleActionSetCharacterLife(int characterId, int life, BattleGame battleGame) : base(battleGame)
    {
        CharacterId = characterId;
        Life = life;
    }

    public override bool Sequenced => true;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
