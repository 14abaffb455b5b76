namespace Ostrevan;

public class MinigameInstanceAction_DestroyMinigameGame : MinigameInstanceAction
{
    [BlobPack] public int MinigameGameId;

    // Who has left, for the display.
    public long PlayerMemberId;
    public int PlayerCharacterId;
    public string PlayerName = "";

    public MinigameInstanceAction_DestroyMinigameGame()
    {
    }

    public MinigameInstanceAction_DestroyMinigameGame(MinigameInstance minigameInstance, int minigameGameId)
        : base(minigameInstance) =>
        MinigameGameId = minigameGameId;

    public override void Execute(MinigameInstance minigameInstance)
    {
        if (minigameInstance.GetPuzzleGame(MinigameGameId) is not MinigameGame game)
            throw new InvalidOperationException("already destroyed game?");
        PlayerName = game.MemberName;
        PlayerMemberId = game.MemberId;
        game.Dispose();
        minigameInstance.PuzzleGames.Remove(game);
    }
}
