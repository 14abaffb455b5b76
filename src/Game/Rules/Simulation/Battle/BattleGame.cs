using System.Reflection;

namespace Ostrevan;

/// <summary>One member's battle: a board whose turns drive the duel between the hero and one enemy at a time.</summary>
public partial class BattleGame : PuzzleGame
{
    /// <summary>By the id of the status effect.</summary>
    public readonly Dictionary<string, BattleStatusEffect> LoadedStatusEffectLuaObjects = [];

    /// <summary>The enemies that will replace the current one, in the order of their arrival.</summary>
    public readonly List<PuzzleCharacter> QueuedEnemyCharacters = [];

    static readonly Lazy<Dictionary<string, EventInfo>> _BattleGameLuaEventLinks =
        new(() => LuaUtility.CreateLuaEventSubscriptionDictionary(typeof(BattleGame)));

    /// <summary>Whether the scripts have been told that the battle begins.</summary>
    bool StartBattleCalled;

    public BattleGame(
        BattleInstance battleInstance, int puzzleGameId, PuzzleBoard.Data puzzleBoardInitData,
        CharacterDataProgress playerProgress, PuzzleCharacter enemyCharacter, long memberId, string memberName,
        string heroName, PlayerSocialData ownerSocialData, BattleData.BattleMod[] battleModifiers,
        ElementType battleModifierElement, bool initialiseEnemyStartingValues, uint rngSeed)
        : base(battleInstance, puzzleGameId, puzzleBoardInitData, memberId, memberName, rngSeed)
    {
        BattleInstance = battleInstance;
        OwnerSocialData = ownerSocialData;
        BattleModifiers = battleModifiers;
        BattleModifierElement = battleModifierElement;
        var player = new PuzzleCharacter(
            playerProgress, ++battleInstance.LastCharacterId, isPlayer: true, this, heroName, initialise: false);

        // Every member fights a copy of the enemy that all share.
        InitialisePuzzleCharacters(
            player, enemyCharacter.DeepCopy(), initialiseStartingValues: true, initialiseEnemyStartingValues);
        ActiveCharacter = PlayerCharacter;
        ActiveOpponentCharacter = EnemyCharacter;
    }

    public BattleGame(BattleInstance battleInstance, Blob blob) : base(blob, battleInstance)
    {
        BattleInstance = battleInstance;
        var player = blob.UnpackObject<PuzzleCharacter>();
        var enemy = blob.UnpackObject<PuzzleCharacter>();
        InitialisePuzzleCharacters(
            player, enemy, initialiseStartingValues: false, initialiseEnemyStartingValues: false);
        QueuedEnemyCharacters = blob.UnpackObject<List<PuzzleCharacter>>();
        OwnerSocialData = blob.UnpackObject<PlayerSocialData>();
        PlayerRevivesAvailable = blob.UnpackInt();
        PlayerRevivesUsed = blob.UnpackInt();
        DeathCount = blob.UnpackInt();
        EnemyKillCount = blob.UnpackInt();
        StartBattleCalled = blob.UnpackBool();
        if (blob.UnpackBool()) AvaliableAltars = blob.UnpackObject<DungeonAltarType[]>();
        BattleModifiers = blob.UnpackObject<BattleData.BattleMod[]>();
        BattleModifierElement = (ElementType)blob.UnpackInt();

        // Before the first turn nobody is active yet.
        ActiveCharacter = GetCharacter(ActiveCharacterId) ?? PlayerCharacter;
        ActiveOpponentCharacter = GetOpponentForCharacter(ActiveCharacter.CharacterId)!;
    }

    public PuzzleCharacter PlayerCharacter { get; private set; }
    public PuzzleCharacter EnemyCharacter { get; private set; }

    /// <summary>The one whose turn it is.</summary>
    public PuzzleCharacter ActiveCharacter { get; private set; }
    public PuzzleCharacter ActiveOpponentCharacter { get; private set; }
    public BattleInstance BattleInstance { get; }

    public int PlayerRevivesAvailable { get; private set; }
    public int PlayerRevivesUsed { get; private set; }
    public int DeathCount { get; private set; }

    /// <summary>The date of the last death in milliseconds, 0 until the first.</summary>
    public long DeathDateMs { get; private set; }

    public int EnemySkipTurnCounter { get; private set; }
    public int EnemyKillCount { get; private set; }

    /// <summary>The altar powers on offer; none while no choice is pending.</summary>
    public DungeonAltarType[]? AvaliableAltars { get; private set; }

    public PlayerSocialData OwnerSocialData { get; private set; }

    /// <summary>The status effects that the battle imposes.</summary>
    public BattleData.BattleMod[] BattleModifiers { get; private set; }

    public ElementType BattleModifierElement { get; private set; } = ElementType.None;

    /// <summary>The cells that the hero's essences have changed since the last turn.</summary>
    public HashSet<int> EssenceGemIds { get; } = [];

    public bool CharacterLuaLoaded => PlayerCharacter.FullLuaLoaded && EnemyCharacter.FullLuaLoaded;

    protected override Dictionary<string, EventInfo> LuaEventSubscriptionDictionary => _BattleGameLuaEventLinks.Value;

    public override void Pack(Blob blob)
    {
        base.Pack(blob);
        blob.Pack(PlayerCharacter);
        blob.Pack(EnemyCharacter);
        blob.Pack(QueuedEnemyCharacters);
        blob.Pack(OwnerSocialData);
        blob.Pack(PlayerRevivesAvailable);
        blob.Pack(PlayerRevivesUsed);
        blob.Pack(DeathCount);
        blob.Pack(EnemyKillCount);
        blob.Pack(StartBattleCalled);
        blob.Pack(AvaliableAltars != null);
        if (AvaliableAltars != null) blob.Pack(AvaliableAltars);
        blob.Pack(BattleModifiers);
        blob.Pack((int)BattleModifierElement);
    }

    public override string GetGameDebugInfo()
    {
        var enemy = EnemyCharacter.CharacterProgress!;
        return $"[{MemberId}] Battle Game. Hero Id: {PlayerCharacter.CharacterProgress!.Id}. "
            + $"Enemy {EnemyCharacter.CharacterId}: {enemy.Name()} ({enemy.Id})";
    }

    protected override void CleanUp()
    {
        PlayerCharacter.UnloadCharacterLua();
        EnemyCharacter.UnloadCharacterLua();
        foreach (var effect in LoadedStatusEffectLuaObjects.Values) effect.UnloadLuaFile();
        LoadedStatusEffectLuaObjects.Clear();
        base.CleanUp();
    }
}
