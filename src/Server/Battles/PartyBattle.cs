namespace Ostrevan.Server.Battles;

/// <summary>One battle of several players, each at a board of their own. What somebody does to a shared enemy reaches the others' boards
/// when their owners say so: only they know between which of their own moves. Everybody is told of everything, in the order in which it
/// is made here.</summary>
public sealed class PartyBattle : IDisposable
{
    /// <summary>In milliseconds. Clocks differ a little.</summary>
    const int Tolerance = 500;

    const int MostDifferences = 3;

    readonly BattleHost host;
    readonly List<PartyFighter> fighters = [];
    readonly List<StandIn> standIns = [];
    readonly long startDate = Utc.GetDateMs();
    PartyFighter? mover;
    int differences;

    public PartyBattle(BattleData battle, GearScoreData level, ITextAssets scripts, uint seed, int partySize)
    {
        host = new BattleHost(battle, level, scripts, seed, partySize: partySize);
        host.OnDoing += Tell;
        Start = new PuzzleInstanceAction_Reset(host.Instance);
    }

    public IReadOnlyList<PartyFighter> Fighters => fighters;
    public BattleInstance Instance => host.Instance;

    /// <summary>What each player's side begins with.</summary>
    public PuzzleInstanceAction_Reset Start { get; private set; }

    /// <summary>None while the battle goes on.</summary>
    public bool? IsVictory { get; private set; }

    /// <summary>To be told after the rewards.</summary>
    public PuzzleInstanceAction_GameResult? Result { get; private set; }

    /// <summary>The sides differ again and again: nobody can finish this.</summary>
    public bool IsHopeless => differences > MostDifferences;

    /// <summary>Before the battle begins.</summary>
    public PartyFighter Join(
        long memberId, string name, CharacterDataProgress hero, GameplayType gameplay, BattlePlan plan, bool isReal)
    {
        var fighter = new PartyFighter(memberId, plan, new BattleHost(host), isReal);
        host.Join(memberId, name, hero, gameplay);
        fighters.Add(fighter);
        return fighter;
    }

    /// <summary>Scripts remember things that are not packed. So when one side begins anew, all do, and this one with them.</summary>
    public void BeginAnew()
    {
        foreach (var fighter in fighters) fighter.BeginAnew();
        CatchUpAll();
        Start = host.Renew();
        Instance.OnClientActionExecute = action =>
        {
            foreach (var fighter in fighters) fighter.Note(action);
        };
        foreach (var fighter in fighters) fighter.BeginAnew();
        standIns.Clear();
        standIns.AddRange(fighters.Where(fighter => !fighter.IsReal).Select(fighter => new StandIn(fighter.Game)));
    }

    /// <summary>Makes what a player's side has made already.</summary>
    /// <param name="mayCheat">Developers may.</param>
    public void Play(PartyFighter fighter, PuzzleInstanceAction action, bool mayCheat = false)
    {
        if (IsVictory != null) return;
        Try(() =>
        {
            if (!Allows(fighter, action) && !(action.IsCheat && mayCheat))
                throw new InvalidOperationException($"{action.GetType().Name} is no move now: {fighter.Game.GetGameDebugInfo()}");
            mover = fighter;
            Tell(action);
            mover = null;
            host.Follow(action);
            GoOn();
        });
    }

    public bool ChooseAltar(PartyFighter fighter, DungeonAltarType altar)
    {
        if (IsVictory != null || fighter.ChosenAltar != null || fighter.Game.AvaliableAltars?.Contains(altar) != true) return false;
        fighter.ChosenAltar = altar;
        Try(GoOn);
        return true;
    }

    /// <summary>Lets those play for whom the server does.</summary>
    public void Update()
    {
        if (IsVictory == null && fighters.Exists(fighter => fighter.IsPresent)) Try(() =>
        {
            foreach (var standIn in standIns)
                if (standIn.FindMove() is { } move) host.Do(move);
            GoOn();
        });
    }

    /// <summary>The others fight on.</summary>
    public void Leave(PartyFighter fighter)
    {
        if (!fighters.Remove(fighter) || IsVictory != null) return;
        Try(() =>
        {
            host.Do(new BattleInstanceAction_DestroyBattleGame(Instance, fighter.Game.PuzzleGameId));
            GoOn();
        });
    }

    /// <summary>The sides do not play the same battle any more.</summary>
    public void NoteDifference()
    {
        differences++;
        BeginAnew();
    }

    public void Dispose() => host.Dispose();

    void Tell(PuzzleInstanceAction action)
    {
        foreach (var fighter in fighters)
            if (fighter.IsReal && fighter != mover) fighter.Hear(action);
    }

    void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            Debug.LogException(exception);
            mover = null;
            NoteDifference();
        }
    }

    /// <summary>All else that happens on a board follows from these by the rules.</summary>
    bool Allows(PartyFighter fighter, PuzzleInstanceAction action) => action switch
    {
        PuzzleGameAction_SequencedExecute copy => copy.PuzzleGameId == fighter.Game.PuzzleGameId,
        BattleActionRevivePlayer revive => revive.PuzzleGameId == fighter.Game.PuzzleGameId
            && revive.ReviveMode == BattleActionRevivePlayer.ReviveType.Time && CanHaveRested(fighter.Game),
        _ => PlayerMoves.Allow(action, fighter.Game),
    };

    /// <summary>Who falls often lies longer. News of a fall may have been long on its way, so what counts is whether the battle has lasted
    /// long enough for all rests together.</summary>
    bool CanHaveRested(BattleGame game) => game.PlayerCharacter.IsDead && Utc.GetDateMs() + Tolerance - startDate
        >= GameVariables.Inst.BattleGameRespawnTimePerDeathMs * game.DeathCount * (game.DeathCount + 1) / 2;

    void GoOn()
    {
        foreach (var fighter in fighters)
        {
            if (!fighter.IsReal) CatchUp(fighter);
            if (Instance.GetNumEnemiesRemaining() == 0 || IsLost())
            {
                End(Instance.GetNumEnemiesRemaining() == 0);
                return;
            }
            LookAfter(fighter);
        }
    }

    /// <summary>Brings to a board whatever the others have done.</summary>
    void CatchUp(PartyFighter fighter)
    {
        while (fighter.Game.SequencedPuzzleGameActions is [PuzzleGameAction copy, ..])
            host.Do(Execute(fighter, copy));
    }

    /// <summary>Nobody is asked any more. What still fails is lost: it must not keep a board waiting for ever.</summary>
    void CatchUpAll()
    {
        foreach (var fighter in fighters)
        {
            foreach (var copy in fighter.Game.SequencedPuzzleGameActions.Cast<PuzzleGameAction>())
                Instance.QueueAction(Execute(fighter, copy));
            host.Settle();
        }
        foreach (var fighter in fighters) fighter.Game.SequencedPuzzleGameActions.Clear();
    }

    static PuzzleGameAction_SequencedExecute Execute(PartyFighter fighter, PuzzleGameAction copy) =>
        new(fighter.Game, copy.SequencedOriginPuzzleGameId, copy.SequentialId);

    /// <summary>Nobody stands, and nobody will rise soon enough.</summary>
    bool IsLost()
    {
        var games = fighters.ConvertAll(fighter => fighter.Game);
        if (games.Count == 0 || !games.TrueForAll(game => game.PlayerCharacter.IsDead)) return false;
        var last = games.Max(game => game.DeathDateMs);
        // A battle that has begun anew has forgotten the dates; there everybody rises at once.
        return last > 0 && games.TrueForAll(game => game.IsGameOverPending(last));
    }

    /// <summary>Whoever has not caught up would hear of the next enemy too early, or strike it twice. A fallen hero rises by a clock of
    /// their own, which must not cross it.</summary>
    void LookAfter(PartyFighter fighter)
    {
        var game = fighter.Game;
        if (!game.EnemyCharacter.IsDead || game.PlayerCharacter.IsDead || game.SequencedPuzzleGameActions.Count > 0) return;
        if (fighter.ChosenAltar is { } altar)
        {
            fighter.ChosenAltar = null;
            fighter.Host.TakePower(game, altar);
        }
        // Healing is capped on each board by itself: who has fallen on one has fallen.
        if (!Instance.GetCharacter(game.EnemyCharacter.CharacterId).IsDead)
            host.Do(new BattleActionSetCharacterLife(game.EnemyCharacter.CharacterId, 0, game));
        if (Instance.GetNumEnemiesRemaining() > 0) fighter.Host.FollowEnemy(game);
    }

    void End(bool isVictory)
    {
        (IsVictory, Result) = (isVictory, new PuzzleInstanceAction_GameResult(isVictory, Instance));
        host.Follow(Result);
        foreach (var fighter in fighters) (fighter.Host.Notes.IsOver, fighter.Host.Notes.IsVictory) = (true, isVictory);
    }
}
