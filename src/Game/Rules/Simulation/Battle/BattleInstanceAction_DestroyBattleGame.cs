namespace Ostrevan;

public class BattleInstanceAction_DestroyBattleGame : BattleInstanceAction
{
    [BlobPack] public int BattleGameId;

    // Who has left, for the display.
    public long PlayerMemberId;
    public int PlayerCharacterId;
    public string PlayerName = "";

    public BattleInstanceAction_DestroyBattleGame()
    {
    }

    public BattleInstanceAction_DestroyBattleGame(BattleInstance battleInstance, int battleGameId)
        : base(battleInstance) =>
        BattleGameId = battleGameId;

    public override void Execute(BattleInstance battleInstance)
    {
        if (battleInstance.GetPuzzleGame(BattleGameId) is not BattleGame game)
            throw new InvalidOperationException("already destroyed game?");
        PlayerName = game.MemberName;
        PlayerMemberId = game.MemberId;
        PlayerCharacterId = game.PlayerCharacter.CharacterId;
        battleInstance.MemberEnemyCharacterIds.Remove(game.MemberId);
        game.Dispose();
        battleInstance.PuzzleGames.Remove(game);
    }
}
