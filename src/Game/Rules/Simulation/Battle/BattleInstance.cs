namespace Ostrevan;

/// <summary>The encounter of a battle: what the battles of its members share, above all the enemies.</summary>
public class BattleInstance : PuzzleInstance
{
    /// <summary>Every enemy, with its shared life. Each member fights a copy.</summary>
    public List<PuzzleCharacter> PuzzleCharacters = [];

    /// <summary>The enemy that each member fights; -1 for none yet.</summary>
    public Dictionary<long, int> MemberEnemyCharacterIds = [];

    public BattleData? BattleInformation;
    public GearScoreData? EnemyLevelData;

    /// <summary>Only for a battle of a live event.</summary>
    public LiveEventData? LiveEventData;

    public bool ShowTimeOutWarning;

    public BattleInstance(
        BattleData? battleInformation, GearScoreData? enemyLevelData, LuaManager luaManager, ITextAssets assetManager,
        string gameLuaAddress, MultiplayerModeType multiplayerMode, uint rngSeed)
        : base(luaManager, assetManager, gameLuaAddress, multiplayerMode, rngSeed)
    {
        BattleInformation = battleInformation;
        EnemyLevelData = enemyLevelData;
    }

    public BattleInstance(LuaManager luaManager, ITextAssets assetManager, Blob blob)
        : base(luaManager, assetManager, blob)
    {
    }

    public override PuzzleGame CreateGame(Blob blob) => new BattleGame(this, blob);

    public override void Pack(Blob blob) => throw new NotImplementedException();

    public override void Unpack(Blob blob) => throw new NotImplementedException();

    /// <param name="statusEffectJson">The source of each status effect by its id.</param>
    public void LoadStatusEffectsToGames(string statusEffectJson) => throw new NotImplementedException();

    public PuzzleCharacter GetCharacter(int characterId) => throw new NotImplementedException();

    public int GetEnemyCharacterIdForMember(long memberId) => throw new NotImplementedException();

    public int GetNewEnemyCharacterIdForMember(long memberId) => throw new NotImplementedException();

    public int GetNumEnemies() => throw new NotImplementedException();

    public int GetNumEnemiesRemaining() => throw new NotImplementedException();

    public bool IsGameOverForPlayers(long latestDeathDateMs, long ignoreMemberId) =>
        throw new NotImplementedException();

    public int GetBattleLevel() => EnemyLevelData!.Level;
}
