namespace Ostrevan.Server.Battles;

/// <summary>The server's side of a battle: it makes the enemies, brings one after the other, and ends the battle.
/// </summary>
public sealed class BattleHost : IDisposable
{
    readonly LuaManager luaManager;
    readonly ITextAssets scripts;
    readonly BattleHost? shared;

    /// <param name="level">The row of enemy levels to play against.</param>
    /// <param name="seed">0 for one from the clock.</param>
    /// <param name="liveEvent">None for a battle of an event that is only practised.</param>
    /// <param name="enemyLife">0 for the usual life.</param>
    /// <param name="partySize">0 for somebody who fights alone.</param>
    public BattleHost(
        BattleData battle, GearScoreData level, ITextAssets scripts, uint seed, LiveEventData? liveEvent = null, int enemyLife = 0,
        int partySize = 0)
    {
        (this.scripts, luaManager) = (scripts, new LuaManager());
        Instance = new BattleInstance(
            battle, level, luaManager, scripts, battle.BattleLuaScript!,
            partySize > 0 ? PuzzleInstance.MultiplayerModeType.CoOp : PuzzleInstance.MultiplayerModeType.SinglePlayer, seed);
        if (battle.BattleType == BattleData.Type.LiveEvent)
            Instance.LiveEventData = liveEvent ?? new LiveEventData { BattleId = battle.Id };
        var random = new RNGoddess(RNGoddess.Algorithm.Platform, reseed: false);
        if (seed != 0) random.seed(seed);
        var enemyIds = liveEvent == null ? EnemyLineUp.Draw(battle, random, partySize) : EnemyLineUp.Draw(battle, liveEvent, random);
        for (var i = 0; i < enemyIds.Length; i++)
        {
            var enemyLevel = partySize > 0
                ? level.GetCoOpEnemyLevel(i, enemyIds.Length, battle.BattleType, partySize, partyVariables: null)
                : level.GetEnemyLevel(i, enemyIds.Length, battle.BattleType);
            var enemy = BattleEnemy.Create(battle, level, enemyIds[i], enemyLevel);
            if (enemyLife > 0)
                enemy.CurrentStats!.LifeBonus = 100f * enemyLife / enemy.CurrentStats.GetMaxLife(applyLifeBonus: false) - 100;
            Do(new BattleInstanceAction_CreateCharacter(Instance, enemy, isPlayer: false, null));
        }
    }

    /// <summary>Goes on with a battle that was packed.</summary>
    public BattleHost(PuzzleInstanceAction_Reset packed, int lastGameId, BattleNotes notes, ITextAssets scripts)
    {
        (this.scripts, luaManager, Notes) = (scripts, new LuaManager(), notes);
        Instance = Unpack(packed, lastGameId);
    }

    /// <summary>For another player of the same battle, of whom other things have to be remembered.</summary>
    public BattleHost(BattleHost shared, BattleNotes notes)
    {
        (this.shared, scripts, luaManager, AsksPlayer, Notes) = (shared, shared.scripts, shared.luaManager, true, notes);
        OnDoing += action => shared.OnDoing?.Invoke(action);
    }

    /// <summary>Learns of each action before it is made, to send it to the players.</summary>
    public event Action<PuzzleInstanceAction>? OnDoing;

    public BattleInstance Instance
    {
        get => shared?.Instance ?? field!;
        private set;
    }
    public BattleNotes Notes { get; } = new();

    /// <summary>Whether a player brings the next enemy, chooses at altars and decides about a revive. Without one the battle goes
    /// on by itself.</summary>
    public bool AsksPlayer { get; init; }

    /// <summary>What holds for whoever joins.</summary>
    public BattleData.BattleMod[] Modifiers { get; init; } = [];

    /// <summary>None while the battle goes on.</summary>
    public bool? IsVictory => Notes.IsOver ? Notes.IsVictory : null;

    /// <param name="heroName">The player's when none is given.</param>
    public BattleGame Join(long memberId, string name, CharacterDataProgress hero, GameplayType gameplay, string? heroName = null)
    {
        var gameId = ++Instance.LastPuzzleGameId;
        Do(
            new BattleInstanceAction_CreateBattleGame(
                Instance, gameId, memberId, name, heroName ?? name, hero,
                GameVariables.Inst.GetDefaultGameplayBoardData(gameplay), new PlayerSocialData(name, 0),
                Instance.LiveEventData?.BattleMods ?? Modifiers,
                Instance.LiveEventData?.Element ?? ElementType.None, initialiseEnemyStartingValues: false));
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

    /// <summary>Looks after a game whose actions are done: a dead enemy is followed by an offer, the next one or the result.
    /// </summary>
    public void Advance(BattleGame game)
    {
        if (IsVictory != null) return;
        if (Instance.GetNumEnemiesRemaining() == 0) End(isVictory: true);
        else if (game.PlayerCharacter.IsDead && !CanRevive(game)) End(isVictory: false);
        else FollowEnemy(game);
    }

    /// <summary>Something comes after a dead enemy, unless it is there already.</summary>
    public void FollowEnemy(BattleGame game)
    {
        if (game.EnemyCharacter.IsDead && game.QueuedEnemyCharacters.Count == 0 && game.AvaliableAltars == null && !Notes.IsResting)
            GoOn(game);
    }

    public void End(bool isVictory)
    {
        Do(new PuzzleInstanceAction_GameResult(isVictory, Instance));
        Notes.IsOver = true;
        Notes.IsVictory = isVictory;
    }

    /// <summary>Goes on with what is packed, as whoever joins does: what scripts have noted, and the order of effects, are not.
    /// </summary>
    public PuzzleInstanceAction_Reset Renew()
    {
        BringEnemies();
        var packed = new PuzzleInstanceAction_Reset(Instance);
        var lastGameId = Instance.LastPuzzleGameId;
        Instance.CleanUpGames();
        Instance = Unpack(packed, lastGameId);
        return packed;
    }

    /// <summary>Whoever is announced steps up, without asking the players.</summary>
    public void BringEnemies()
    {
        Settle();
        foreach (var game in Instance.PuzzleGames.OfType<BattleGame>())
            if (game.QueuedEnemyCharacters.Count > 0) Instance.QueueAction(new BattleActionSetPlayerEnemy(game));
        Settle();
    }

    // What is offered to a player.

    public bool CanRevive(BattleGame game) => AsksPlayer && game.CanBuyRevive;

    public void Revive(BattleGame game)
    {
        Do(new BattleActionAddPlayerRevive(1, game));
        Do(new BattleActionRevivePlayer(BattleActionRevivePlayer.ReviveType.Paid, game));
        Advance(game);
    }

    public void ChooseAltar(BattleGame game, DungeonAltarType altar)
    {
        TakePower(game, altar);
        Advance(game);
    }

    public void TakePower(BattleGame game, DungeonAltarType altar)
    {
        var level = Instance.GetBattleLevel();
        Do(new BattleActionAltarPowerSelected(game, level, altar));
        if (altar == DungeonAltarType.Wealth) Notes.CoinsFound += GameVariables.GetDungeonAltarBoostAmount(altar, level);
    }

    /// <param name="potions">Also none must be told: the player rests until then.</param>
    public void EndRest(BattleGame game, int[] potions)
    {
        Notes.IsResting = false;
        Do(new BattleActionUseConsumablesLiveEvent(potions, expectNewEnemy: game.EnemyCharacter.IsDead, game));
        Advance(game);
    }

    public void Dispose()
    {
        Instance.CleanUpGames();
        luaManager.DestroyAllVMs();
        luaManager.CleanUp();
    }

    BattleInstance Unpack(PuzzleInstanceAction_Reset packed, int lastGameId)
    {
        var instance = new BattleInstance(
            null, null, luaManager, scripts, "", PuzzleInstance.MultiplayerModeType.Invalid, rngSeed: 0);
        packed.Execute(instance);
        instance.LastPuzzleGameId = lastGameId;
        // An earlier version may have left it, whose turns were shorter.
        var current = GameVariables.Inst.DefaultTimedPuzzleBoard;
        foreach (var board in instance.PuzzleGames.Select(game => game?.TimedPuzzleBoard?.GameData).OfType<PuzzleBoard.Data>())
        {
            board.PlayerMoveTime = current.PlayerMoveTime;
            board.PlayerSubsequentMoveTimeValues = current.PlayerSubsequentMoveTimeValues;
        }
        return instance;
    }

    /// <summary>An action that fails counts as made.</summary>
    public void Settle()
    {
        while (Instance.PeekAction() != null)
        {
            try
            {
                Instance.PopAllActions();
            }
            catch (Exception exception) when (exception is not OutOfMemoryException)
            {
                Debug.LogException(exception);
            }
        }
    }

    void GoOn(BattleGame game)
    {
        // While the hero is dead an offer would hide the question of the revive; it comes after the next enemy.
        if (AsksPlayer && !game.PlayerCharacter.IsDead && Notes.OffersMade < CountOffersEarned(game))
        {
            Offer(game);
            return;
        }
        var next = Instance.GetCharacter(Instance.GetNewEnemyCharacterIdForMember(game.MemberId));
        Do(new BattleActionQueuePlayerEnemy(next, game, ChestStars()));
        if (AsksPlayer) return;
        Do(new BattleActionSetPlayerEnemy(game));

        // Poison may decide the fight before the hero's next move.
        Advance(game);
    }

    /// <summary>How near the chest is: each enemy fills a part of its stars.</summary>
    public float ChestStars() => Notes.ChestTier < 0 ? 0
        : GameVariables.Inst.ChestStarsRequiredPerTier[Notes.ChestTier]
            * (float)(Instance.GetNumEnemies() - Instance.GetNumEnemiesRemaining()) / Math.Max(1, Instance.GetNumEnemies());

    int CountOffersEarned(BattleGame game) =>
        new BattleStopRules(Instance.BattleInformation!.BattleType, Notes.KillsForAltars, Notes.HasRests).CountEarned(game.EnemyKillCount);

    void Offer(BattleGame game)
    {
        Notes.OffersMade++;
        if (Instance.LiveEventData != null || Notes.HasRests)
        {
            Notes.IsResting = true;
            Do(new BattleActionShowConsumables(game));
            return;
        }
        var level = Instance.GetBattleLevel();
        DungeonAltarType[] altars =
            [DungeonAltarType.War, DungeonAltarType.Protection, DungeonAltarType.Healing, DungeonAltarType.Magic, DungeonAltarType.Wealth];
        // So that a battle with the same seed goes the same way again.
        var draws = new Random((int)game.GameRNGoddess.GetNextSeed());
        // A foe who falls to spells alone leaves the seed as it was.
        for (var offer = 0; offer < Notes.OffersMade; offer++) draws.Shuffle(altars);
        // Whoever is unhurt may also have something else than healing and still more armour.
        var hero = game.PlayerCharacter;
        if (MendsNothing(altars[0], hero)) altars[1] = Array.Find(altars, altar => !MendsNothing(altar, hero));
        Do(new BattleActionSetPlayerAltarChoice(game, level, altars[0], altars[1]));
    }

    static bool MendsNothing(DungeonAltarType altar, PuzzleCharacter hero) => altar switch
    {
        DungeonAltarType.Healing => IsFull(hero.LifePoints),
        DungeonAltarType.Protection => IsFull(hero.Armor) && IsFull(hero.Resistance),
        DungeonAltarType.Magic => Array.TrueForAll(hero.SpellManaPools, IsFull),
        _ => false,
    };

    static bool IsFull(ProgressMaxValue pool) => pool.Current >= pool.TotalMax;
}
