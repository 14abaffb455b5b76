using System.Diagnostics.CodeAnalysis;

namespace Ostrevan.Server.Battles;

/// <summary>One battle of several players, each at a board of their own. What somebody does to a shared enemy reaches the others' boards
/// when their owners say so: only they know between which of their own moves. Everybody is told of everything, in the order in which it
/// is made here.</summary>
public sealed class PartyBattle : IDisposable
{
    /// <summary>In milliseconds. Clocks differ a little.</summary>
    const int Tolerance = 500;

    const int MostFaults = 3;

    readonly BattleHost host;
    readonly List<PartyFighter> fighters = [];
    readonly List<StandIn> standIns = [];
    readonly long startDate = Utc.GetDateMs();

    /// <summary>All that was made since the start, for those who come later.</summary>
    readonly List<Blob> past = [];
    PuzzleInstanceAction_Reset start;
    PartyFighter? mover;
    int faults;

    public PartyBattle(BattleData battle, GearScoreData level, ITextAssets scripts, uint seed, int partySize)
    {
        host = new BattleHost(battle, level, scripts, seed, partySize: partySize);
        host.OnDoing += Tell;
        start = new PuzzleInstanceAction_Reset(host.Instance);
    }

    /// <summary>Goes on with a battle that was packed.</summary>
    public PartyBattle(Blob packed, ITextAssets scripts)
    {
        (startDate, var lastGameId) = (packed.UnpackLong(), packed.UnpackInt());
        host = new BattleHost((PuzzleInstanceAction_Reset)packed.UnpackObject<PuzzleInstanceAction>(), lastGameId, new(), scripts);
        host.OnDoing += Tell;
        for (var count = packed.UnpackInt(); count > 0; count--) fighters.Add(PartyFighter.Unpack(packed, host));
        if (packed.UnpackBool())
        {
            IsVictory = packed.UnpackBool();
            Result = new PuzzleInstanceAction_GameResult(IsVictory.Value, Instance);
        }
        BeginAnew();
    }

    public IReadOnlyList<PartyFighter> Fighters => fighters;
    public BattleInstance Instance => host.Instance;

    /// <summary>None while the battle goes on.</summary>
    public bool? IsVictory { get; private set; }

    /// <summary>To be told after the rewards.</summary>
    public PuzzleInstanceAction_GameResult? Result { get; private set; }

    /// <summary>The rules fail again and again: nobody can finish this.</summary>
    public bool IsHopeless => faults > MostFaults;

    /// <summary>Something has happened that the disk does not know yet.</summary>
    public bool HasChanged { get; set; }

    /// <summary>Before the battle begins.</summary>
    public PartyFighter Join(
        long memberId, string name, CharacterDataProgress hero, GameplayType gameplay, BattlePlan plan, bool isReal,
        string? heroName = null)
    {
        var fighter = new PartyFighter(memberId, plan, new BattleHost(host, new()), isReal);
        host.Join(memberId, name, hero, gameplay, heroName);
        fighters.Add(fighter);
        return fighter;
    }

    /// <summary>The player's side begins with this, and the others notice nothing.</summary>
    public PuzzleInstanceAction_Reset Welcome(PartyFighter fighter)
    {
        fighter.Come();
        HasChanged = true;
        return new PuzzleInstanceAction_Reset(start, past);
    }

    /// <summary>Scripts remember things that are not packed. So when this side begins anew, all do.</summary>
    [MemberNotNull(nameof(start))]
    public void BeginAnew()
    {
        foreach (var fighter in fighters) fighter.Forget();
        // What happens when they step up must reach the other boards, too.
        host.BringEnemies();
        CatchUpAll();
        start = host.Renew();
        past.Clear();
        HasChanged = true;
        Instance.OnClientActionExecute = action =>
        {
            var step = StepReport.Of(action, Instance);
            foreach (var fighter in fighters) fighter.Note(action, step);
        };
        standIns.Clear();
        standIns.AddRange(fighters.Where(fighter => !fighter.IsReal).Select(fighter => new StandIn(fighter.Game)));
    }

    /// <summary>Makes what a player's side has made already.</summary>
    /// <param name="mayCheat">Developers may.</param>
    public void Play(PartyFighter fighter, PuzzleInstanceAction action, bool mayCheat = false)
    {
        if (IsVictory != null) return;
        if (!Allows(fighter, action) && !(action.IsCheat && mayCheat))
        {
            Debug.Log($"{action.GetType().Name} is no move now: {fighter.Game.GetGameDebugInfo()}");
            NoteDifference(fighter);
            return;
        }
        Try(() =>
        {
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
        if (!fighters.Remove(fighter)) return;
        HasChanged = true;
        if (IsVictory != null) return;
        Try(() =>
        {
            host.Do(new BattleInstanceAction_DestroyBattleGame(Instance, fighter.Game.PuzzleGameId));
            GoOn();
        });
    }

    /// <summary>A player's side does not play the same battle any more. What has gone wrong there may do so again when it makes the same
    /// once more; then all begin anew.</summary>
    public void NoteDifference(PartyFighter fighter)
    {
        if (++fighter.Differences % 2 == 0) BeginAnew();
        else fighter.Forget();
    }

    public void Dispose() => host.Dispose();

    public void Pack(Blob blob)
    {
        foreach (var value in new object[] { startDate, Instance.LastPuzzleGameId, new PuzzleInstanceAction_Reset(Instance),
            fighters.Count })
            blob.Pack(value);
        foreach (var fighter in fighters) fighter.Pack(blob);
        blob.Pack(IsVictory != null);
        if (IsVictory is { } isVictory) blob.Pack(isVictory);
    }

    void Tell(PuzzleInstanceAction action)
    {
        // Some change while they are made.
        var packed = Blob.Of(action);
        past.Add(packed);
        HasChanged = true;
        foreach (var fighter in fighters)
            if (fighter != mover) fighter.Hear(packed);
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
            faults++;
            BeginAnew();
        }
    }

    /// <summary>All else that happens on a board follows from these by the rules.</summary>
    bool Allows(PartyFighter fighter, PuzzleInstanceAction action) => action switch
    {
        PuzzleGameAction_SequencedExecute copy => copy.PuzzleGameId == fighter.Game.PuzzleGameId && IsNext(copy, fighter.Game),
        BattleActionRevivePlayer revive => revive.PuzzleGameId == fighter.Game.PuzzleGameId
            && revive.ReviveMode == BattleActionRevivePlayer.ReviveType.Time && CanHaveRested(fighter.Game),
        _ => PlayerMoves.Allow(action, fighter.Game),
    };

    static bool IsNext(PuzzleGameAction_SequencedExecute copy, BattleGame game) =>
        game.SequencedPuzzleGameActions.Cast<PuzzleGameAction>()
            .FirstOrDefault(waiting => waiting.SequencedOriginPuzzleGameId == copy.OriginPuzzleGameId)?.SequentialId
                == copy.OriginSequentialId;

    /// <summary>Who falls often lies longer. News of a fall may have been long on its way, so what counts is whether the battle has lasted
    /// long enough for all rests together.</summary>
    bool CanHaveRested(BattleGame game) => game.PlayerCharacter.IsDead && Utc.GetDateMs() + Tolerance - startDate
        >= game.RespawnTimeMs * (game.DeathCount + 1) / 2;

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
        HasChanged = true;
        foreach (var fighter in fighters) (fighter.Host.Notes.IsOver, fighter.Host.Notes.IsVictory) = (true, isVictory);
    }
}
