using Tabletop;

namespace Ostrevan.Client.Tests.Features.Hub.Menu;

public sealed class HubButtonTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    public void Dispose() => hub.Dispose();

    [Fact]
    public void ChestsLeadToWhatTheyWaitFor()
    {
        var waiting = hub.Member.Chests[1];
        var running = hub.Member.ChestMissions[0];
        Press(0);
        Press(waiting.ResourceId);
        Assert.Empty(hub.Asked);
        var asked = Assert.IsType<ChestActionSingleMenu>(MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu);
        Assert.Same(waiting, asked.Chest);
        asked.CloseMenu();
        hub.Frames(60);

        hub.Change(new ChangeNavigate(waiting.ResourceId, new ChangeIntSet("Flags", ChestResource.FlagTypes.Unlocked)));
        hub.Change(new ChangeNavigate(running.ResourceId, new ChangeNavigate(running.Timer!.ResourceId, new ChangeLongSet("EndDate", 1))));
        Press(waiting.ResourceId);
        Press(running.ChestResourceId);
        Assert.Equal([Requests.OpenChest.Name, Requests.EndMission.Name], hub.Asked);
    }

    [Fact]
    public void TheBackButtonOfADeviceAsksBeforeItEndsTheGame()
    {
        Assert.True(hub.Menu.OnControllerEvent("Back", new InputActionEvent()));
        hub.Frames(30);
        Assert.Equal(LocalizationManager.GetText("[QUIT_HEADER]"), hub.Dialog);
    }

    /// <summary>As the vault's cell with the chest does.</summary>
    void Press(long chestId)
    {
        var cells = hub.Menu.OwnedChestList.Scroller.ActiveCells.OfType<ChestListEntry>();
        cells.First(cell => cell.ChestResourceId == chestId && !cell.IsVIPLocked).ButtonOnEntrySelected();
        hub.Frames(30);
    }
}
