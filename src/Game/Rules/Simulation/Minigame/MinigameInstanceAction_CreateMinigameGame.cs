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

    public override void Execute(MinigameInstance minigameInstance) => throw new NotImplementedException();
}
