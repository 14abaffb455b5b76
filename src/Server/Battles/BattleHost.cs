namespace Ostrevan.Server.Battles;

/// <summary>The server's side of a battle: it makes the enemies, brings one after the other, and ends the battle.
/// </summary>
public sealed class BattleHost : IDisposable
{
    readonly LuaManager luaManager = new();

    /// <param name="level">The row of enemy levels to play against.</param>
    /// <param name="seed">0 for one from the clock.</param>
    public BattleHost(BattleData battle, GearScoreData level, ITextAssets scripts, uint seed)
    {
        Instance = new BattleInstance(
            battle, level, luaManager, scripts, battle.BattleLuaScript!,
            PuzzleInstance.MultiplayerModeType.SinglePlayer, seed);
        var enemyIds = battle.GetAllEnemyIds();
        for (var i = 0; i < enemyIds.Length; i++)
        {
            var enemy = CreateEnemy(
                enemyIds[i], level.GetEnemyLevel(i, enemyIds.Length, battle.BattleType),
                level.GetEnemyGearScore(battle));
            Do(new BattleInstanceAction_CreateCharacter(Instance, enemy, isPlayer: false, null));
        }
    }

    /// <summary>Learns of each action before it is made, to send it to the players.</summary>
    public event Action<PuzzleInstanceAction>? OnDoing;

    public BattleInstance Instance { get; }

    /// <summary>Whether the players bring the next enemy themselves once they have heard of it.</summary>
    public bool PlayersBringEnemies { get; init; }

    /// <summary>None while the battle goes on.</summary>
    public bool? IsVictory { get; private set; }

    public BattleGame Join(long memberId, string name, CharacterDataProgress hero, GameplayType gameplay)
    {
        var gameId = ++Instance.LastPuzzleGameId;
        Do(
            new BattleInstanceAction_CreateBattleGame(
                Instance, gameId, memberId, name, name, hero,
                GameVariables.Inst.GetDefaultGameplayBoardData(gameplay), new PlayerSocialData(name, 0), [],
                ElementType.None, initialiseEnemyStartingValues: false));
        return (BattleGame)Instance.GetPuzzleGame(gameId)!;
    }

    /// <summary>Makes an action and all that follows from it.</summary>
    public void Do(PuzzleInstanceAction action)
    {
        OnDoing?.Invoke(action);
        Follow(action);
    }

    /// <summary>Makes an action that its player has made already.</summary>
    public void Follow(PuzzleInstanceAction action)
    {
        Instance.QueueAction(action);
        Instance.PopAllActions();
    }

    /// <summary>Looks after a game whose actions are done: a dead enemy is followed by the next one or by the result.
    /// </summary>
    public void Advance(BattleGame game)
    {
        if (IsVictory != null) return;
        if (game.PlayerCharacter.IsDead) End(isVictory: false);
        else if (Instance.GetNumEnemiesRemaining() == 0) End(isVictory: true);
        else if (game.EnemyCharacter.IsDead && game.QueuedEnemyCharacters.Count == 0)
        {
            BringNextEnemy(game);
            if (PlayersBringEnemies) return;

            // Poison may decide the fight before the hero's next move.
            Advance(game);
        }
    }

    public void Dispose()
    {
        Instance.CleanUpGames();
        luaManager.DestroyAllVMs();
        luaManager.CleanUp();
    }

    static CharacterDataProgress CreateEnemy(int characterId, int level, int gearScore)
    {
        var record = DataManager<CharacterData>.Get(characterId)
            ?? throw new KeyNotFoundException($"There is no enemy {characterId}.");
        var enemy = new CharacterDataProgress(record, level, gearScore, ignoreSpells: false);
        enemy.CalculateStats(addSpellSetBonuses: false);
        return enemy;
    }

    void BringNextEnemy(BattleGame game)
    {
        var next = Instance.GetCharacter(Instance.GetNewEnemyCharacterIdForMember(game.MemberId));
        Do(new BattleActionQueuePlayerEnemy(next, game, currentChestStars: -1));
        if (!PlayersBringEnemies) Do(new BattleActionSetPlayerEnemy(game));
    }

    void End(bool isVictory)
    {
        IsVictory = isVictory;
        Do(new PuzzleInstanceAction_GameResult(isVictory, Instance));
    }
}
