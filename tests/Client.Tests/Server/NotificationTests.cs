using Ostrevan.Client.Tests.Platform;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What players hear of each other while they play.</summary>
public sealed class NotificationTests(ServerContentFixture fixture)
{
    const long Party = 77, Friend = 8;

    static GameNotificationMenu Notices => (GameNotificationMenu)MenuSystem.Get(MenuSystem.LayerType.Notification)!.CurrentMenu!;

    [Fact]
    public async Task AnInvitationWaitsUntilThePlayerIsFreeAndNamesItsSender()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var session = game.Server!.Sessions.Single(session => session.Member != null);
        game.Shell.PushSyncLoadingMenu();
        session.Notify(NotificationType.PartyInvite, Party, "%1", "{\"SenderName\":\"Old Pim\",\"SenderMemberId\":8}");
        session.Notify(NotificationType.FriendInvite, Friend, "", "");
        var frames = 0;
        game.Step(() => ++frames > 60);
        Assert.DoesNotContain("Old Pim", ReadNotices());
        Assert.Empty(game.Client.InboundFriendInviteMemberIds);

        game.Shell.PopSyncLoadingMenu();
        game.Step(() => ReadNotices().Contains("Old Pim"), "invitation");
        game.Step(() => game.Client.InboundFriendInviteMemberIds.Contains(Friend), "friend");
        Assert.Empty(game.Errors);
    }

    /// <summary>They may have answered in a window that was open when the invitation came.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task NobodyIsCalledToATableThatTheyHaveAnswered(bool isThere)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var session = game.Server!.Sessions.Single(session => session.Member != null);
        game.Shell.PushSyncLoadingMenu();
        session.Notify(NotificationType.PartyInvite, Party, "%1", "{\"SenderName\":\"Old Pim\",\"SenderMemberId\":8}");
        session.Notify(NotificationType.FriendInvite, Friend, "", "");
        game.Step(() => game.Client.ShowPendingPartyInvite, "invitation");
        if (isThere) game.Client.PartyId = Party;
        else game.Step(((ClientRoom)game.Client.PrimaryRoom!).Do_PartyInvite_Dismiss(Party).GetComplete, "answer");

        game.Shell.PopSyncLoadingMenu();
        game.Step(() => game.Client.InboundFriendInviteMemberIds.Contains(Friend), "friend");
        var isCalled = false;
        var frames = 0;
        game.Step(() =>
        {
            isCalled |= ReadNotices().Contains("Old Pim");
            return ++frames > 120;
        });
        Assert.False(isCalled);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task APlatformThatLosesItsUserEndsTheGameInOneSentence()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.WaitForMenu<EngagementMenu>(MenuSystem.LayerType.Primary);
        var accounts = new Accounts();
        PlatformManager.Inst!.Services = PlatformManager.Inst.Services with { Players = accounts };
        StructureController.RestartGame();
        game.Engine.Frame(0);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        StructureController.OnPartyInviteReceived("x;PartyId=77");
        Assert.Equal(Party, StructureController.PlatformInviteReceivedPartyId);
        accounts.Interrupt();
        accounts.Interrupt();
        Assert.Equal(0, StructureController.PlatformInviteReceivedPartyId);
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonCancel();
        game.EnterHub();
        Assert.Empty(game.Errors);
    }

    static string ReadNotices() => string.Concat(Notices.Object.GetComponentsInChildren<Label>().Select(label => label.Text));
}
