/*
 * Pins down the order in which an encounter executes its queued actions, and what remains of them
 * afterwards. Step objects write their names into a shared log as they run, so most tests queue a
 * few of them, pop one or all, and compare the log. An action may queue others while it executes,
 * and those go directly behind it rather than at the end. The remaining tests cover the history,
 * the limit on the queue, the end of an encounter and the transfer of its state.
 */
namespace Ostrevan.Game.Tests.Simulation;

public class ActionQueueTests : IDisposable
{
    /// <summary>
    /// Children are queued before the failure is thrown, so a failing Step still leaves its
    /// children in the queue. Cleanup writes the name with a minus sign, which tells it apart from
    /// an execution in the same log.
    /// </summary>
    sealed class Step(string name, List<string> log, params PuzzleInstanceAction[] children) : PuzzleInstanceAction
    {
        public string Name => name;
        public bool Fails { get; init; }

        public override void Execute(PuzzleInstance instance)
        {
            log.Add(name);
            foreach (var child in children) instance.QueueAction(child);
            if (Fails) throw new InvalidOperationException(name);
        }

        public override void Cleanup() => log.Add($"-{name}");
    }

    readonly TestEncounter instance = new();
    readonly List<string> log = [];

    public void Dispose() => instance.Dispose();

    Step Action(string name, params PuzzleInstanceAction[] children) => new(name, log, children);

    [Fact]
    public void WhatAnActionQueuesComesDirectlyBehindIt()
    {
        // The order is depth first: B's children B1 and B2 run before C, and X, queued from
        // outside, waits for the whole family of A. What the handler queues during A comes ahead
        // of A's own children.
        instance.QueueAction(Action("A", Action("B", Action("B1"), Action("B2")), Action("C")));
        instance.QueueAction(Action("X"));
        instance.OnClientActionExecute = action =>
        {
            if (action is Step { Name: "A" }) instance.QueueAction(Action("handler"));
        };

        instance.PopAllActions();

        Assert.Equal(["A", "handler", "B", "B1", "B2", "C", "X"], log);
    }

    [Fact]
    public void AnActionThatFailsCountsAsExecutedAndDoesNotDisturbTheOrder()
    {
        instance.QueueAction(new Step("bad", log, Action("child")) { Fails = true });
        instance.QueueAction(Action("X"));

        // The exception reaches the caller of PopAction, yet the queue has already moved past
        // "bad". Y must land behind X, so the place for insertions has to return to the end even
        // when Execute throws.
        Assert.Equal("bad", Assert.Throws<InvalidOperationException>(instance.PopAction).Message);
        instance.QueueAction(Action("Y"));
        instance.PopAllActions();

        Assert.Equal(["bad", "child", "X", "Y"], log);
    }

    [Fact]
    public void TheQueueKeepsItsHistory()
    {
        Assert.Null(instance.PeekAction());
        Assert.Null(instance.PopAction());
        PuzzleInstanceAction done = Action("done"), next = new PuzzleInstanceAction_GameResult();
        instance.QueueAction(done);
        instance.QueueAction(next);

        Assert.Same(done, instance.PopAction());

        Assert.Same(next, instance.PeekAction());
        // Executed actions stay in the list, and current is the index of the next one to run.
        // GetExecutedAction therefore gives null for index 1, which still waits, just as for
        // indexes outside the list.
        Assert.Equal([done, next], instance.GetActionQueue(out var current));
        Assert.Equal(1, current);
        Assert.Equal(
            [null, done, null, null], new[] { -1, 0, 1, 2 }.Select(index => instance.GetExecutedAction(index)));
        // The question concerns waiting actions of exactly the given type: Step has already run,
        // and asking for the base class does not find the waiting GameResult.
        Assert.False(instance.HasActionQueued<Step>());
        Assert.False(instance.HasActionQueued<PuzzleInstanceAction>());
        Assert.True(instance.HasActionQueued<PuzzleInstanceAction_GameResult>());
    }

    [Fact]
    public void AnEndlessChainIsStopped()
    {
        var action = Action("again");
        // The loop includes 500000 and so queues 500001 actions without complaint. The next one is
        // refused before it is added, which leaves the count unchanged.
        for (var i = 0; i <= 500000; i++) instance.QueueAction(action);

        var error = Assert.Throws<InvalidOperationException>(() => instance.QueueAction(action));

        Assert.Equal("Over 500000 actions queued, I think you are stick in a loop! Step", error.Message);
        Assert.Equal(500001, instance.GetActionQueue(out _).Count);
    }

    [Fact]
    public void AfterTheEndActionsAreDropped()
    {
        instance.QueueAction(Action("A"));
        instance.QueueAction(Action("B"));
        instance.PopAction();

        // Cleanup reaches A, which has run, as well as B, which has not, in queue order. Whatever
        // is queued later is dropped silently and leaves no trace in the log.
        instance.CleanUpGames();
        instance.QueueAction(Action("late"));

        Assert.Null(instance.PopAction());
        Assert.Equal(["A", "-A", "-B"], log);
    }

    [Fact]
    public void TheResultIsDecidedOnce()
    {
        instance.QueueAction(new PuzzleInstanceAction_GameResult(true, instance));
        instance.QueueAction(new PuzzleInstanceAction_GameResult(false, instance));

        // Both results may be queued; the second fails only when it is executed, because the first
        // has completed the encounter.
        instance.PopAction();

        Assert.True(instance.Complete);
        Assert.Equal("Already complete!", Assert.Throws<InvalidOperationException>(instance.PopAction).Message);
    }

    [Fact]
    public void AResetCarriesTheEncounterToTheOtherSide()
    {
        instance.LastCharacterId = 700;
        instance.LastPuzzleGameId = 400;
        instance.Complete = true;
        // One draw moves the generator on, so equal next draws prove that its current state is
        // carried over. LastPuzzleGameId is not: 400 here, but 356 in the mirror.
        instance.InstanceRNG.rand();
        var blob = Blob.Of(new PuzzleInstanceAction_Reset(instance));
        blob.SetOffset(0);
        using var mirror = new TestEncounter(9);
        mirror.QueueAction(blob.UnpackObject<PuzzleInstanceAction>());

        mirror.PopAllActions();

        Assert.Equal((700, 356, true), (mirror.LastCharacterId, mirror.LastPuzzleGameId, mirror.Complete));
        Assert.Equal(instance.InstanceRNG.rand(), mirror.InstanceRNG.rand());
    }

    [Fact]
    public void TheDeepLogKeepsEveryAction()
    {
        // Logging has to be switched on before the action runs. Text, object list and blob are
        // then filled together, and with a single action each equals what that action yields
        // alone.
        instance.DeepActionLogging = true;
        var action = new PuzzleInstanceAction_GameResult(true, instance);
        instance.QueueAction(action);

        instance.PopAllActions();

        Assert.Equal(action.Stringify(0), instance.DeepActionLogging_Log.ToString());
        Assert.Same(action, Assert.Single(instance.DeepActionLogging_Actions));
        Assert.True(instance.DeepActionLogging_Blob.DataEquals(Blob.Of(action)));
    }
}
