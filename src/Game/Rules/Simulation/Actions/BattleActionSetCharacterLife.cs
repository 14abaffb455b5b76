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

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var character = battleGame.GetCharacter(CharacterId);
        if (SequencedOriginPuzzleGameId != 0)
        {
            if (character != null) SetLife(character);
            return;
        }
        if (character == null)
            throw new InvalidOperationException($"gameCharacter (Id: {CharacterId}) is null!");
        SetLife(character);
        if (!character.IsPlayer) SetLife(battleInstance.GetCharacter(CharacterId));
    }

    void SetLife(PuzzleCharacter character) =>
        character.LifePoints.Current = Math.Min(character.LifePoints.CurrentMax, Life);
}
