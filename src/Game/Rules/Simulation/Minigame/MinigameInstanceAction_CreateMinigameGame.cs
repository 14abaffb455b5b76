namespace Ostrevan;

public class MinigameInstanceAction_CreateMinigameGame : MinigameInstanceAction
{
    [BlobPack] public int PuzzleGameId;
    [BlobPack] public long MemberId;
    [BlobPack] public string? MemberName;
    [BlobPack] public string? HeroName;
    [BlobPack] public PuzzleBoard.Data? PuzzleBoardInitData;
    [BlobPack] public PlayerSocialData? OwnerSocialData;

    public MinigameInstanceAction_CreateMinigameGame()
    {
    }

    public MinigameInstanceAction_CreateMinigameGame(
        MinigameInstance battleInstance, int puzzleGameId, long memberId, string memberName, string? heroName,
        PuzzleBoard.Data puzzleBoardInitData, PlayerSocialData? ownerSocialData)
        : base(battleInstance)
    {
        PuzzleGameId = puzzleGameId;
        MemberId = memberId;
        MemberName = memberName;
        HeroName = heroName;
        PuzzleBoardInitData = puzzleBoardInitData;
        OwnerSocialData = ownerSocialData;
    }

    public MinigameGame? MinigameGame { get; private set; }

    public override void Execute(MinigameInstance minigameInstance)
    {
        if (minigameInstance.GetPuzzleGameByMemberId(MemberId) != null)
            throw new InvalidOperationException("already in game?");
        var seed = (uint)minigameInstance.InstanceRNG.RangeInclusive(0, int.MaxValue);
        var game = MinigameGame = new MinigameGame(
            minigameInstance, PuzzleGameId, PuzzleBoardInitData!, MemberId, MemberName ?? "", HeroName, OwnerSocialData,
            seed);
        minigameInstance.BeginLoadGameScript(game, _ => game.PuzzleBoard.InitialiseBoard());
        minigameInstance.AddPuzzleGame(game);
        minigameInstance.QueueAction(new PuzzleBoardActionStartTurn(game.ActiveCharacterId, game.PuzzleBoard));
    }
}
