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

    public override void Execute(BattleInstance battleInstance)
    {
        if (battleInstance.GetPuzzleGameByMemberId(MemberId) != null)
            throw new InvalidOperationException("already in game?");

        // Members take the enemies in turn.
        var enemies = battleInstance.PuzzleCharacters.FindAll(character => !character.IsPlayer);
        if (enemies.Count == 0) throw new InvalidOperationException("The battle has no enemies.");
        var enemy = enemies[battleInstance.PuzzleGames.Count % enemies.Count];
        battleInstance.MemberEnemyCharacterIds.Add(MemberId, enemy.CharacterId);

        var seed = (uint)battleInstance.InstanceRNG.RangeInclusive(0, int.MaxValue);
        var game = BattleGame = new BattleGame(
            battleInstance, PuzzleGameId, PuzzleBoardInitData!, PlayerProgress!, enemy, MemberId, MemberName ?? "",
            HeroName ?? "", OwnerSocialData!, BattleModifiers ?? [], BattleModifierElement,
            InitialiseEnemyStartingValues, seed);
        game.Texts.BeginLoadTextAsset(
            AssetAddressConstants.LuaStatusEffectDictionaryAddress,
            effects => battleInstance.LoadStatusEffects(game, effects));
        battleInstance.BeginLoadGameScript(game, _ => game.PuzzleBoard.InitialiseBoard());
        battleInstance.AddPuzzleGame(game);

        foreach (var modifier in game.BattleModifiers) QueueModifier(modifier, game);
        battleInstance.QueueAction(
            new PuzzleBoardActionStartTurn(game.PlayerCharacter.CharacterId, game.PuzzleBoard));
    }

    static void QueueModifier(BattleData.BattleMod modifier, BattleGame game)
    {
        if (modifier.Target is BattleData.BattleMod.TargetType.Player or BattleData.BattleMod.TargetType.Both)
            game.QueueModifier(modifier, game.PlayerCharacter);
        if (modifier.Target is BattleData.BattleMod.TargetType.Enemy or BattleData.BattleMod.TargetType.Both)
            game.QueueModifier(modifier, game.EnemyCharacter);
    }
}
