using System.Reflection;

namespace Ostrevan;

/// <summary>One member's battle: a board whose turns drive the duel between the hero and one enemy at a time.</summary>
public partial class BattleGame : PuzzleGame
{
    /// <summary>By the id of the status effect.</summary>
    public Dictionary<string, BattleStatusEffect> LoadedStatusEffectLuaObjects = [];

    /// <summary>The enemies that will replace the current one, in the order of their arrival.</summary>
    public List<PuzzleCharacter> QueuedEnemyCharacters = [];

    bool StartBattleCalled { get; set; }

    public BattleGame(
        BattleInstance battleInstance, int puzzleGameId, PuzzleBoard.Data puzzleBoardInitData,
        CharacterDataProgress playerProgress, PuzzleCharacter enemyCharacter, long memberId, string memberName,
        string heroName, PlayerSocialData ownerSocialData, BattleData.BattleMod[] battleModifiers,
        ElementType battleModifierElement, bool initialiseEnemyStartingValues, uint rngSeed)
        : base(battleInstance, puzzleGameId, puzzleBoardInitData, memberId, memberName, rngSeed) =>
        throw new NotImplementedException();

    public BattleGame(BattleInstance battleInstance, Blob blob) : base(blob, battleInstance) =>
        throw new NotImplementedException();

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

    public bool CharacterLuaLoaded => PlayerCharacter.FullLuaLoaded && EnemyCharacter.FullLuaLoaded;

    protected override Dictionary<string, EventInfo>? LuaEventSubscriptionDictionary =>
        throw new NotImplementedException();

    public override void Pack(Blob blob) => throw new NotImplementedException();

    public override string GetGameDebugInfo() => throw new NotImplementedException();

    protected override void CleanUp() => throw new NotImplementedException();
}
