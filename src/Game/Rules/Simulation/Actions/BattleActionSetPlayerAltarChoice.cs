namespace Ostrevan;

public class BattleActionSetPlayerAltarChoice : BattleAction
{
    [BlobPack] public int DungeonLevel;
    [BlobPack] public DungeonAltarType FirstAltarOption;
    [BlobPack] public DungeonAltarType SecondAltarOption;

    public BattleActionSetPlayerAltarChoice()
    {
    }

    public BattleActionSetPlayerAltarChoice(
        BattleGame battleGame, int dungeonLevel, DungeonAltarType optionOne, DungeonAltarType optionTwo)
        : base(battleGame)
    {
        DungeonLevel = dungeonLevel;
        FirstAltarOption = optionOne;
        SecondAltarOption = optionTwo;
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        battleGame.UpdateAvailableAltars([FirstAltarOption, SecondAltarOption]);
}
