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

    public BattleInstance(
        BattleData? battleInformation, GearScoreData? enemyLevelData, LuaManager luaManager, ITextAssets assetManager,
        string gameLuaAddress, MultiplayerModeType multiplayerMode, uint rngSeed, GameVariables? variables = null)
        : base(luaManager, assetManager, gameLuaAddress, multiplayerMode, rngSeed, variables)
    {
        BattleInformation = battleInformation;
        EnemyLevelData = enemyLevelData;
    }

    public BattleInstance(LuaManager luaManager, ITextAssets assetManager, Blob blob)
        : base(luaManager, assetManager, blob)
    {
    }

    public override PuzzleGame CreateGame(Blob blob) => new BattleGame(this, blob);

    public override void Pack(Blob blob)
    {
        blob.Pack(PuzzleCharacters);
        blob.Pack(MemberEnemyCharacterIds);
        blob.Pack(BattleInformation!);
        blob.Pack(EnemyLevelData!);
        if (BattleInformation!.BattleType == BattleData.Type.LiveEvent) blob.Pack(LiveEventData!);
        base.Pack(blob);
    }

    public override void Unpack(Blob blob)
    {
        PuzzleCharacters = blob.UnpackObject<List<PuzzleCharacter>>();
        MemberEnemyCharacterIds = blob.UnpackObject<Dictionary<long, int>>();
        BattleInformation = blob.UnpackObject<BattleData>();
        EnemyLevelData = blob.UnpackObject<GearScoreData>();
        if (BattleInformation.BattleType == BattleData.Type.LiveEvent)
            LiveEventData = blob.UnpackObject<LiveEventData>();
        base.Unpack(blob);
        AssetManager.BeginLoadTextAsset(
            AssetAddressConstants.LuaStatusEffectDictionaryAddress, LoadStatusEffectsToGames);
    }

    /// <param name="statusEffectJson">The source of each status effect by its id.</param>
    public void LoadStatusEffectsToGames(string statusEffectJson)
    {
        foreach (var game in PuzzleGames.OfType<BattleGame>()) LoadStatusEffects(game, statusEffectJson);
    }

    public PuzzleCharacter GetCharacter(int characterId) =>
        PuzzleCharacters.Find(character => character.CharacterId == characterId)
        ?? PuzzleGames.OfType<BattleGame>().FirstOrDefault(game => game.IsPlayerId(characterId))?.PlayerCharacter
        ?? throw new KeyNotFoundException($"Unknown character id: {characterId}");

    public int GetEnemyCharacterIdForMember(long memberId)
    {
        var enemyId = GetMemberEnemy(memberId);
        return enemyId == -1 ? GetNewEnemyCharacterIdForMember(memberId) : enemyId;
    }

    /// <summary>A boss comes first, then an enemy that nobody else fights.</summary>
    public int GetNewEnemyCharacterIdForMember(long memberId)
    {
        GetMemberEnemy(memberId);
        PuzzleCharacter? shared = null;
        foreach (var enemy in PuzzleCharacters)
        {
            if (enemy.IsPlayer || enemy.IsDead) continue;
            if (enemy.IsMiniBoss || enemy.IsBoss) return enemy.CharacterId;
            if (!MemberEnemyCharacterIds.Any(entry => entry.Key != memberId && entry.Value == enemy.CharacterId))
                return enemy.CharacterId;
            shared ??= enemy;
        }
        if (shared != null) return shared.CharacterId;
        Debug.LogWarning("No more enemies to fight!");
        throw new InvalidOperationException($"There is no enemy left for member {memberId}.");
    }

    public int GetNumEnemies() => PuzzleCharacters.Count(character => !character.IsPlayer);

    public int GetNumEnemiesRemaining() =>
        PuzzleCharacters.Count(character => !character.IsPlayer && !character.IsDead);

    public bool IsGameOverForPlayers(long latestDeathDateMs, long ignoreMemberId) =>
        PuzzleGames.OfType<BattleGame>()
            .All(game => game.MemberId == ignoreMemberId || game.IsGameOverPending(latestDeathDateMs));

    public int GetBattleLevel() => EnemyLevelData!.Level;

    internal void LoadStatusEffects(BattleGame game, string statusEffectJson)
    {
        foreach (var (id, source) in JsonUtility.DeserializeObject<Dictionary<string, string>>(statusEffectJson) ?? [])
            if (!game.LoadedStatusEffectLuaObjects.ContainsKey(id))
                game.LoadedStatusEffectLuaObjects[id] =
                    new BattleStatusEffect(source, id, LuaManager, game.PuzzleGameId);
    }

    int GetMemberEnemy(long memberId) =>
        MemberEnemyCharacterIds.TryGetValue(memberId, out var enemyId)
            ? enemyId
            : throw new KeyNotFoundException($"MemberId {memberId} is not set in PlayerEnemyIds!");
}
