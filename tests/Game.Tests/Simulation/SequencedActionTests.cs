namespace Ostrevan.Game.Tests.Simulation;

[Collection(GameServicesCollection.Name)]
public sealed class SequencedActionTests : IDisposable
{
    /// <summary>Travels as an action that every game plays, and has no effect itself.</summary>
    [BlobPack("Ostrevan.BattleActionSetCharacterLife")]
    sealed class SetLife(PuzzleGame game) : PuzzleGameAction(game)
    {
        [BlobPack] public int CharacterId = 3;
        [BlobPack] public int Life = 40;

        public override bool Sequenced => true;

        public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame) { }
    }

    sealed class WaitingCopy(PuzzleGame game) : PuzzleGameAction(game)
    {
        public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame) => instance.Complete = true;
    }

    sealed class CrashFiles : ICrashFiles
    {
        public readonly List<string> Names = [];

        public void Write(string fileName, ReadOnlySpan<byte> content) => Names.Add(fileName);
    }

    readonly TestEncounter instance = new();
    readonly CrashFiles crashFiles = new();

    public SequencedActionTests() => GameServices.CrashFiles = crashFiles;

    public void Dispose()
    {
        GameServices.CrashFiles = new DataFolderCrashFiles();
        instance.CleanUpGames();
    }

    PuzzleGame JoinWithCopies(int originId, params int[] sequentialIds)
    {
        var game = instance.Join(1);
        foreach (var id in sequentialIds)
            game.SequencedPuzzleGameActions.Add(
                new WaitingCopy(game) { SequencedOriginPuzzleGameId = originId, SequentialId = id });
        return game;
    }

    [Fact]
    public void EveryOtherGameGetsACopy()
    {
        PuzzleGame[] games = [instance.Join(1), instance.Join(2), instance.Join(3)];
        var told = 0;
        instance.OnClientSequencedActionExecute = _ => ++told;
        instance.QueueAction(new SetLife(games[1]));

        instance.PopAllActions();

        Assert.Equal(1, told);
        Assert.Empty(games[1].SequencedPuzzleGameActions);
        foreach (var game in new[] { games[0], games[2] })
        {
            var copy = Assert.IsType<BattleActionSetCharacterLife>(Assert.Single(game.SequencedPuzzleGameActions));
            Assert.Equal(
                (game.PuzzleGameId, games[1].PuzzleGameId, 1, 3, 40),
                (copy.PuzzleGameId, copy.SequencedOriginPuzzleGameId, copy.SequentialId, copy.CharacterId, copy.Life));
        }
    }

    [Fact]
    public void ACopyIsPlayedInTheOrderOfItsOrigin()
    {
        var game = JoinWithCopies(900, 5, 6);
        var action = new PuzzleGameAction_SequencedExecute(game, 900, 5);
        instance.QueueAction(action);

        instance.PopAllActions();

        Assert.True(instance.Complete);
        Assert.Equal([5], game.ExecutedSequencedActionIds);
        Assert.Equal(6, Assert.IsType<WaitingCopy>(Assert.Single(game.SequencedPuzzleGameActions)).SequentialId);

        // The copy takes a number of its own in this game.
        Assert.Equal((1, 2), (action.SequentialId, action.ExecutedAction?.SequentialId));
        Assert.Equal(
            "{357}   [1] PuzzleGameAction_SequencedExecute  iRng: 0 gRng: 0{900} [5 = 5]\n"
            + "\t{357}   [2] WaitingCopy                        iRng: 0 gRng: 0\n",
            action.Stringify(0));
    }

    [Fact]
    public void ADifferentOrderIsReported()
    {
        var game = JoinWithCopies(900, 5, 6);
        instance.QueueAction(new PuzzleGameAction_SequencedExecute(game, 900, 6));

        var message = Assert.Throws<InvalidOperationException>(instance.PopAction).Message;

        Assert.StartsWith(
            "bad sequential id? 5 != 6\nDeep log starts here:\nenable DeepActionLogging for better logs!!!!\n",
            message);
        Assert.EndsWith($"action dump saved to:{Assert.Single(crashFiles.Names)}", message);
        Assert.Equal(2, game.SequencedPuzzleGameActions.Count);
    }

    [Fact]
    public void AnActionThatNeverHappenedCannotBePlayed()
    {
        var game = JoinWithCopies(900, 5);
        instance.QueueAction(new PuzzleGameAction_SequencedExecute(game, 901, 5));

        var error = Assert.Throws<InvalidOperationException>(instance.PopAction);

        Assert.Equal("origin game not found: 901", error.Message);
    }
}
