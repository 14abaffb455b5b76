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

    /// <summary>It lay behind the lock until another chest had been opened.</summary>
    [Fact]
    public void WhatAMinionOpensInThePlaceByTheFireIsThereWhenTheDaysThereAreOver()
    {
        hub.Change(new ChangeIntSet("VipTotalDays", 0));
        for (var id = 900_000; hub.Member.Chests.Count <= hub.Member.MaxStoredChests; id++)
            hub.Change(new ChangeObjectAdd("ChestRegular", []) { ResourceId = id });
        foreach (var chest in hub.Member.Chests.Where(chest => !hub.Member.TryGetChestMission(chest.ResourceId, out _)).ToArray())
            hub.Change(new ChangeObjectAdd("Mission",
            [
                new ChangeLongSet("ChestResourceId", chest.ResourceId),
                new ChangeLongSet("MinionResourceId", hub.Member.Minions[0].ResourceId), new ChangeTimerObjectAdd(0),
            ]) { ResourceId = chest.ResourceId + 10_000 });
        hub.Enter();
        var places = hub.Menu.OwnedChestList.Scroller.ActiveCells.OfType<ChestListEntry>();
        Assert.Equal(hub.Member.Chests.Select(chest => chest.ResourceId), places.Select(place => place.ChestResourceId));
        Press(hub.Member.Chests[^1].ResourceId);
        Assert.Equal([Requests.EndMission.Name], hub.Asked);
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
