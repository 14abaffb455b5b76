namespace Ostrevan.Client.Tests.Net.RoomControllers;

public sealed class RequestFollowingTests(ServerContentFixture fixture) : IDisposable
{
    readonly RoomBench bench = new(fixture);

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Input_is_off_until_the_menu_has_heard_of_the_answer(bool menuFails)
    {
        var menu = AskingMenu.Create(menuFails);
        bench.Room.OnControllerEvent(menu, "SkipMinionRest", 7L);
        bench.Frames();
        Assert.Equal((1, 1), bench.Blocks);
        Assert.Equal(["started"], menu.Heard);

        bench.Server.Reply(ChangeSet.Of(0));
        bench.Frames();
        Assert.Equal((0, 0), bench.Blocks);
        Assert.Equal(["started", "done"], menu.Heard);
    }

    [Fact]
    public void A_refusal_is_read_before_anybody_hears_of_it()
    {
        var menu = AskingMenu.Create();
        bench.Room.OnControllerEvent(menu, "SkipMinionRest", 7L);
        bench.Server.Refuse("The minion snores.");
        bench.Frames();
        Assert.Equal(["started"], menu.Heard);
        Assert.Equal((1, 1), bench.Blocks);

        Assert.Equal("The minion snores.", bench.ReadDialog());
        Assert.Equal(["started", "refused"], menu.Heard);
        Assert.Equal((0, 0), bench.Blocks);
    }

    [Fact]
    public void Input_comes_back_when_the_room_has_been_left_meanwhile()
    {
        var menu = AskingMenu.Create();
        bench.Room.OnControllerEvent(menu, "SkipMinionRest", 7L);
        bench.Room.Object.Destroy();
        bench.Frames();
        bench.Server.Refuse("Too late.");
        bench.ReadDialog();
        Assert.Equal((0, 0), bench.Blocks);
        Assert.Equal(["started"], menu.Heard);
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
        bench.Room.Ask((ClientRoom_Anchor room) => room.Do_SkipMinionRest(7), changes => heard.Add($"{changes.Count}"), () => heard.Add("refused"));
        bench.Frames();
        Assert.Equal((1, 1), bench.Blocks);
        if (happening == "left") bench.Room.Object.Destroy();
        if (happening is "answered" or "left") bench.Server.Reply(ChangeSet.Of(0));
        if (happening == "refused") bench.Server.Refuse("The minion snores.");
        bench.Frames();
        if (happening is "refused" or "disconnected") bench.ReadDialog();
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
        var menu = AskingMenu.Create();
        bench.Server.Client.CleanUp();
        bench.Room.OnControllerEvent(menu, "SkipMinionRest", 7L);
        bench.Frames();
        Assert.Equal((0, 0), bench.Blocks);
        Assert.Empty(menu.Heard);
    }
}
