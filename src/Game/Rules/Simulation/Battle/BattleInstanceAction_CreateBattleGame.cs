namespace Ostrevan;

public class BattleInstanceAction_CreateBattleGame : BattleInstanceAction
{
    [BlobPack] public int PuzzleGameId;
    [BlobPack] public long MemberId;
    [BlobPack] public string? MemberName;
    [BlobPack] public string? HeroName;
    [BlobPack] public CharacterDataProgress? PlayerProgress;
    [BlobPack] public PuzzleBoard.Data? PuzzleBoardInitData;
    [BlobPack] public PlayerSocialData? OwnerSocialData;
    [BlobPack] public BattleData.BattleMod[]? BattleModifiers;
    [BlobPack] public ElementType BattleModifierElement;
    [BlobPack] public bool InitialiseEnemyStartingValues;

    public BattleInstanceAction_CreateBattleGame()
    {
    }

    public BattleInstanceAction_CreateBattleGame(
        BattleInstance battleInstance, int puzzleGameId, long memberId, string memberName, string heroName,
        CharacterDataProgress playerProgress, PuzzleBoard.Data puzzleBoardInitData, PlayerSocialData ownerSocialData,
        BattleData.BattleMod[] battleModifiers, ElementType battleModifierElement, bool initialiseEnemyStartingValues)
        : base(battleInstance)
    {
        PuzzleGameId = puzzleGameId;
        MemberId = memberId;
        MemberName = memberName;
        HeroName = heroName;
        PlayerProgress = playerProgress;
        PuzzleBoardInitData = puzzleBoardInitData;
        OwnerSocialData = ownerSocialData;
        BattleModifiers = battleModifiers;
        BattleModifierElement = battleModifierElement;
        InitialiseEnemyStartingValues = initialiseEnemyStartingValues;
    }

    public BattleGame? BattleGame { get; private set; }

    public override void Execute(BattleInstance battleInstance) => throw new NotImplementedException();
}
