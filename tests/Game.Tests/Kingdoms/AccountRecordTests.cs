namespace Ostrevan.Game.Tests.Kingdoms;

public class AccountRecordTests
{
    [Fact]
    public void BlockedMembersAreOldestFirst()
    {
        var member = Trees.Member(
            BlockedMemberResource.Create(1, "C", 300), BlockedMemberResource.Create(2, "A", 100),
            BlockedMemberResource.Create(3, "B", 200),
            PlatformBlockedMemberResource.Create(4, PlatformType.PC),
            PlatformBlockedByMemberResource.Create(5, PlatformType.iOS));
        Assert.Equal(["A", "B", "C"], member.BlockedMembers.Select(blocked => blocked.CachedMemberName));
        var onPlatform = Assert.Single(member.PlatformBlockedMembers);
        Assert.Equal((4, PlatformType.PC), (onPlatform.MemberId, onPlatform.Platform));
        Assert.Equal(5, Assert.Single(member.PlatformBlockedByMembers).MemberId);
    }

    [Fact]
    public void APortraitIsOwnedOnce()
    {
        var member = Trees.Member(Portrait(5), Portrait(7));
        var error = Assert.Throws<InvalidOperationException>(() => member.ApplyChangeSet(Trees.Set(Portrait(5))));
        Assert.Equal("portrait already owned", error.Message);
        Assert.Equal([5, 7], member.Portraits.Select(portrait => portrait.PortraitId));
        Assert.Equal(2, member.RootResource.ResourceFields.Count);
    }

    [Fact]
    public void InterstitialsAreQueuedOrViewed()
    {
        var queued = InterstitialViewedResource.Create(1, 50, isQueueType: true);
        queued.ResourceId = 90;
        var member = Trees.Member(queued, InterstitialViewedResource.Create(2, 60));
        Assert.Equal(1, Assert.Single(member.InterstitialQueued).InterstitialId);

        member.ApplyChangeSet(Trees.Set(new ChangeObjectRemove(90)));
        Assert.Empty(member.InterstitialQueued);
        Assert.Equal(2, Assert.Single(member.InterstitialViewed).InterstitialId);
    }

    [Fact]
    public void StandingsBelongToTheirHero()
    {
        var standing = new ChangeObjectAdd(
            "NpcStanding", [new ChangeStringSet("Name", "Fae"), new ChangeIntSet("Value", 3)]);
        var member = Trees.Member(new ChangeObjectAdd("Hero", [standing]));
        Assert.Equal(("Fae", 3), (member.Heroes[0].NpcStandings[0].Name, member.Heroes[0].NpcStandings[0].Value));
    }

    static ChangeObjectAdd Portrait(int id) => new("Portrait", [new ChangeIntSet("PortraitId", id)]);
}
