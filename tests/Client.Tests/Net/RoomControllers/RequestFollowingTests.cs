/*
 * Checks how a room controller follows a request from sending to answer. Blocks goes to (1, 1)
 * when the wait begins and must return to (0, 0) once the answer has been taken or the refusal
 * read. Ask gets one callback for the changes and one for a refusal. The tests vary what happens
 * in between: a failing callback, a destroyed room, a lost connection or a destroyed shell.
 */
namespace Ostrevan.Client.Tests.Net.RoomControllers;

public sealed class RequestFollowingTests(ServerContentFixture fixture) : IDisposable
{
    readonly RoomBench bench = new(fixture);

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void InputIsOffUntilTheAnswerHasBeenTaken(bool takerFails)
    {
        List<int> heard = [];
        bench.Room.Ask((ClientRoom_Anchor room) => room.Do_SkipMinionRest(7), changes =>
        {
            // Noting 1 here proves that input is still off while the answer is being taken. The
            // throw that may follow must not keep it off.
            heard.Add(bench.Blocks.Input);
            if (takerFails) throw new InvalidOperationException("the menu fails");
        }, () => { });
        bench.Frames();
        Assert.Equal((1, 1), bench.Blocks);
        Assert.Empty(heard);

        bench.Server.Reply(ChangeSet.Of(0));
        bench.Frames();
        Assert.Equal((0, 0), bench.Blocks);
        Assert.Equal([1], heard);
    }

    [Fact]
    public void ARefusalIsReadBeforeAnybodyHearsOfIt()
    {
        var isRefused = false;
        bench.Room.Ask((ClientRoom_Anchor room) => room.Do_SkipMinionRest(7), _ => { }, () => isRefused = true);
        bench.Server.Refuse("The minion snores.");
        bench.Frames();
        // The dialog is still up, so the asker has heard nothing and both blocks remain.
        Assert.Equal((false, (1, 1)), (isRefused, bench.Blocks));

        Assert.Equal("The minion snores.", bench.ReadDialog());
        Assert.Equal((true, (0, 0)), (isRefused, bench.Blocks));
    }

    [Fact]
    public void InputComesBackWhenTheRoomHasBeenLeftMeanwhile()
    {
        bench.Room.OnControllerEvent(null, "SkipMinionRest", 7L);
        Assert.Equal((1, 1), bench.Blocks);
        // Only the room goes and the shell stays, so the refusal is still shown and the blocks are
        // still given back.
        bench.Room.Object.Destroy();
        bench.Frames();
        bench.Server.Refuse("Too late.");
        bench.ReadDialog();
        Assert.Equal((0, 0), bench.Blocks);
    }

    [Theory]
    [InlineData("answered")]
    [InlineData("refused")]
    [InlineData("left")]
    [InlineData("disconnected")]
    public void WhoAsksHearsTheAnswerWhateverHappensMeanwhile(string happening)
    {
        List<string> heard = [];
        // The connection ends before the request is made, so the asker hears a refusal without any
        // dialog and no block remains.
        if (happening == "disconnected") bench.Server.Client.CleanUp();
        bench.Room.Ask((ClientRoom_Anchor room) => room.Do_SkipMinionRest(7), changes =>
            heard.Add($"{changes.Count}"), () => heard.Add("refused"));
        bench.Frames();
        Assert.Equal(happening == "disconnected" ? (0, 0) : (1, 1), bench.Blocks);
        if (happening == "left") bench.Room.Object.Destroy();
        if (happening is "answered" or "left") bench.Server.Reply(ChangeSet.Of(0));
        if (happening == "refused") bench.Server.Refuse("The minion snores.");
        bench.Frames();
        if (happening == "refused") bench.ReadDialog();
        // "0" is the count of the empty change set. A room that has been left still hands its
        // answer to the asker.
        Assert.Equal([happening is "answered" or "left" ? "0" : "refused"], heard);
        Assert.Equal((0, 0), bench.Blocks);
    }

    [Fact]
    public void ARestartedClientHearsNothingOfOldRequests()
    {
        bench.Room.OnControllerEvent(null, "SkipMinionRest", 7L);
        // Destroying the shell ends the following itself, unlike destroying the room alone. The
        // late answer then changes nothing, and the blocks stay at (1, 1).
        bench.Shell.Destroy();
        bench.Frames();
        bench.Server.Reply(ChangeSet.Of(0));
        bench.Frames();
        Assert.Equal((1, 1), bench.Blocks);
    }

    [Fact]
    public void NobodyWaitsWhileThereIsNoConnection()
    {
        bench.Server.Client.CleanUp();
        bench.Room.OnControllerEvent(null, "SkipMinionRest", 7L);
        bench.Frames();
        Assert.Equal((0, 0), bench.Blocks);
    }
}
