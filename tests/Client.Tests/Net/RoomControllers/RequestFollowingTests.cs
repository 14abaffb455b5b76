namespace Ostrevan.Client.Tests.Net.RoomControllers;

public sealed class RequestFollowingTests(ServerContentFixture fixture) : IDisposable
{
    readonly RoomBench bench = new(fixture);

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Input_is_off_until_the_answer_has_been_taken(bool takerFails)
    {
        List<int> heard = [];
        bench.Room.Ask((ClientRoom_Anchor room) => room.Do_SkipMinionRest(7), changes =>
        {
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
    public void A_refusal_is_read_before_anybody_hears_of_it()
    {
        var isRefused = false;
        bench.Room.Ask((ClientRoom_Anchor room) => room.Do_SkipMinionRest(7), _ => { }, () => isRefused = true);
        bench.Server.Refuse("The minion snores.");
        bench.Frames();
        Assert.Equal((false, (1, 1)), (isRefused, bench.Blocks));

        Assert.Equal("The minion snores.", bench.ReadDialog());
        Assert.Equal((true, (0, 0)), (isRefused, bench.Blocks));
    }

    [Fact]
    public void Input_comes_back_when_the_room_has_been_left_meanwhile()
    {
        bench.Room.OnControllerEvent(null, "SkipMinionRest", 7L);
        Assert.Equal((1, 1), bench.Blocks);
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
    public void Who_asks_hears_the_answer_whatever_happens_meanwhile(string happening)
    {
        List<string> heard = [];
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
        Assert.Equal([happening is "answered" or "left" ? "0" : "refused"], heard);
        Assert.Equal((0, 0), bench.Blocks);
    }

    [Fact]
    public void A_restarted_client_hears_nothing_of_old_requests()
    {
        bench.Room.OnControllerEvent(null, "SkipMinionRest", 7L);
        bench.Shell.Destroy();
        bench.Frames();
        bench.Server.Reply(ChangeSet.Of(0));
        bench.Frames();
        Assert.Equal((1, 1), bench.Blocks);
    }

    [Fact]
    public void Nobody_waits_while_there_is_no_connection()
    {
        bench.Server.Client.CleanUp();
        bench.Room.OnControllerEvent(null, "SkipMinionRest", 7L);
        bench.Frames();
        Assert.Equal((0, 0), bench.Blocks);
    }
}
