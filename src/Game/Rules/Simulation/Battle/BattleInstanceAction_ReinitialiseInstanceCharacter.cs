namespace Ostrevan;

/// <summary>Brings a character's values into line in all games but one.</summary>
public class BattleInstanceAction_ReinitialiseInstanceCharacter : BattleInstanceAction
{
    [BlobPack] public int CharacterId;
    [BlobPack] public int Life;
    [BlobPack] public int Armor;
    [BlobPack] public int Resistance;
    [BlobPack] public int OriginGameId;

    public BattleInstanceAction_ReinitialiseInstanceCharacter()
    {
    }

    public BattleInstanceAction_ReinitialiseInstanceCharacter(
        int characterId, int life, int armor, int resistance, int originGameId)
    {
        CharacterId = characterId;
        Life = life;
        Armor = armor;
        Resistance = resistance;
        OriginGameId = originGameId;
    }

    public override void Execute(BattleInstance battleInstance) => throw new NotImplementedException();
}
