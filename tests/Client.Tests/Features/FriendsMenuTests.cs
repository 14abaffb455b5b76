using Ostrevan.Client.Tests.Features.Events;
using Tabletop;

namespace Ostrevan.Client.Tests.Features;

public sealed class FriendsMenuTests(ServerContentFixture fixture)
{
    /// <summary>Three friends and somebody who has been asked.</summary>
    const int Chairs = 4;

    /// <summary>Whom the player has not muted.</summary>
    const long Stranger = 70;

    [Theory]
    [InlineData(Chairs, "[EVERY_CHAIR_TAKEN]")]
    [InlineData(Chairs + 1, "[INVITE_FRIEND_BY_CODE]")]
    public void WhoHasAllFriendsThatFitAsksNobodyElse(int most, string words)
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_Friends, _ => []);
        var menu = (FriendsMenu)bench.Menu;
        menu.NetClient!.MaxFriendCount = most;
        menu.OnEnter();
        Assert.Equal((words.Localize(), most > Chairs), (menu.InviteButton.Label!.Text, menu.InviteButton.IsInteractable()));
    }

    /// <summary>They keep their chairs, which the same page counts.</summary>
    [Fact]
    public void WhoHasMutedEverybodyReadsWhyNobodyIsListed()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_Friends, _ => []);
        var menu = (FriendsMenu)bench.Menu;
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, [.. menu.FriendsList.Items.Select(
            static friend => BlockedMemberResource.Create(friend.Info.MemberId, friend.Info.Name, blockedDate: 0))]));
        menu.OnEnter();
        Assert.Empty(menu.FriendsList.Items);
        Assert.Equal("[FRIENDS_MUTED]".Localize(), menu.FriendsList.View.WhenEmpty!.GetComponent<Label>()!.Text);
    }

    [Theory]
    [InlineData(Chairs, "[ERROR_FRIENDS_FULL]")]
    [InlineData(Chairs + 1, null)]
    public void AmongWhatOneCanDoAboutOthersItSaysWhy(int most, string? reason)
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_Friends, _ => []);
        var client = bench.Menu.NetClient!;
        (client.MaxFriendCount, client.FriendMemberIds) = (most, [.. Enumerable.Range(1, Chairs)]);
        var option = new PlayerOptions(bench.Menu, Stranger, "Odo", kingdomId: 0).InviteFriend;
        Assert.Equal((reason, reason == null), (option.WhyNot, option.OnSelectAction != null));
    }

    [Theory]
    [InlineData(Chairs, "[EVERY_CHAIR_TAKEN]")]
    [InlineData(Chairs + 1, "[SEND_FRIEND_REQUEST]")]
    public void AProfileAsksNobodyForWhomThereIsNoChair(int most, string words)
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_HeroProfile, _ => []);
        var client = bench.Menu.NetClient!;
        (client.MaxFriendCount, client.FriendMemberIds) = (most, [.. Enumerable.Range(1, Chairs)]);
        var stranger = new MinimalPublicMemberInfo { MemberId = Stranger, Name = "Odo", HeroName = "Odo", HeroCharacterId = 1 };
        bench.Open(new HeroProfileMenu.InitData(stranger, bench.Member));
        var button = ((HeroProfileMenu)bench.Menu).FriendInviteButton;
        Assert.Equal((words.Localize(), most > Chairs, true),
            (button.Object.GetComponentInChildren<Label>()!.Text, button.Interactable, button.Object.ActiveSelf));
    }
}
