using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>One player's side of a party's battle. What it tells the server, and what it hears, is on its way for a while.</summary>
sealed class PartySide : IDisposable
{
    readonly LuaManager luaManager = new();
    readonly PartyBattle party;
    readonly PartyFighter fighter;
    readonly Queue<Blob> heard = [];
    readonly Queue<Action> told = [];
    readonly long begun = Utc.GetDateMs();

    public PartySide(PartyBattle party, PartyFighter fighter, ITextAssets scripts)
    {
        this.party = party;
        this.fighter = fighter;
        Instance = new BattleInstance(null, null, luaManager, scripts, "", PuzzleInstance.MultiplayerModeType.Invalid, rngSeed: 0)
        {
            OnClientSequencedActionExecute = PlayCopy,
            OnCaughtUp = GoOn,
        };
        Instance.OnClientActionExecute = Report;
        Instance.QueueAction(Read(Blob.Of((PuzzleInstanceAction)party.Welcome(fighter))));
        Instance.PopAllActions();
        fighter.Listen(heard.Enqueue, () => IsReset = true);
    }

    public BattleInstance Instance { get; }

    /// <summary>The server wants it to begin anew.</summary>
    public bool IsReset { get; private set; }
    public long MemberId => fighter.MemberId;
    BattleGame Game => (BattleGame)Instance.GetPuzzleGameByMemberId(MemberId)!;

    /// <summary>Does one thing, of whatever kind.</summary>
    public void Step(Random random)
    {
        switch (random.Next(8))
        {
            case 0: TellAll(); break;
            case 1: HearAll(); break;
            case 2: Instance.PopAllActions(); break;
            case 3 when Instance.PeekAction() == null: Move(random); break;
            default: Instance.PopAction(); break;
        }
    }

    /// <returns>Whether anything was still under way.</returns>
    public bool Settle()
    {
        var isBusy = told.Count + heard.Count > 0 || Instance.PeekAction() != null;
        Instance.PopAllActions();
        TellAll();
        HearAll();
        return isBusy;
    }

    public void Dispose()
    {
        Instance.CleanUpGames();
        luaManager.DestroyAllVMs();
        luaManager.CleanUp();
    }

    void TellAll()
    {
        while (!IsReset && told.TryDequeue(out var tell)) tell();
    }

    void HearAll()
    {
        while (heard.TryDequeue(out var message))
        {
            var action = Read(message);
            Instance.QueueAction(action);
            if (action is BattleActionQueuePlayerEnemy next && next.PuzzleGameId == Game.PuzzleGameId)
                Do(new BattleActionSetPlayerEnemy(Game));
        }
    }

    void Move(Random random)
    {
        var game = Game;
        var rest = Game.RespawnTimeMs;
        if (game.AvaliableAltars is [var altar, ..]) told.Enqueue(() => party.ChooseAltar(fighter, altar));
        else if (game.PlayerCharacter.IsDead)
        {
            // Whoever comes back begins to rest anew.
            if (Utc.GetDateMs() >= Math.Max(game.DeathDateMs, begun) + rest)
                Do(new BattleActionRevivePlayer(BattleActionRevivePlayer.ReviveType.Time, game));
        }
        else if (!game.EnemyCharacter.IsDead) Do(RandomBattles.DrawMove(random, game));
    }

    void Do(PuzzleInstanceAction action)
    {
        Tell(action);
        Instance.QueueAction(action);
    }

    void Tell(PuzzleInstanceAction action)
    {
        var packed = Blob.Of(action);
        told.Enqueue(() => party.Play(fighter, Read(packed)));
    }

    void Report(PuzzleInstanceAction action)
    {
        if (StepReport.Of(action, Instance) is { } step)
            told.Enqueue(() => Assert.Null(party.IsVictory == null ? fighter.FindDifference(step) : null));
    }

    void GoOn()
    {
        Game.TimedPuzzleBoard?.OpenTurn();
        foreach (var copy in Game.SequencedPuzzleGameActions.Cast<PuzzleGameAction>())
            PlayCopy(copy.SequencedOriginPuzzleGameId, copy.SequentialId);
    }

    int PlayCopy(PuzzleGameAction action)
    {
        if (action.PuzzleGameId != Game.PuzzleGameId) PlayCopy(action.PuzzleGameId, action.SequentialId);
        return Game.PuzzleGameId;
    }

    void PlayCopy(int origin, int sequentialId)
    {
        var copy = new PuzzleGameAction_SequencedExecute(Game, origin, sequentialId);
        Tell(copy);
        Instance.QueueActionLast(copy);
    }

    static PuzzleInstanceAction Read(Blob packed)
    {
        packed.SetOffset(0);
        return packed.UnpackObject<PuzzleInstanceAction>();
    }
}
