namespace Ostrevan.Game.Tests.Kingdoms;

[Collection(GameServicesCollection.Name)]
public class MailTests
{
    [Fact]
    public void AGlobalMailSetsOnlyWhatItHas()
    {
        var fields = MailResource.CreateGlobalMail(3, "[T]", "[B]", 100, null).Then!;
        Assert.Equal(["MailType", "Title", "Body", "Sender", "Date", "EndDate", "GlobalMailId"], fields.Select(Field));
        Assert.Equal(6, MailResource.CreateGlobalMail(-1, "[T]", "[B]", 100, null).Then!.Length);
    }

    [Fact]
    public void AKingdomInvitationNamesTheKingdomAndTheInviter()
    {
        var member = Trees.Member(MailResource.CreateKingdomInvite("Iron", 9, "Ann", 5, 100));
        var mail = Assert.Single(member.Mails);
        Assert.Equal((2, "Iron", 9, 5), (mail.MailType, mail.BodyValues, mail.InviteId, mail.MemberId));
        Assert.Equal(100 + GameVariables.Inst.DefaultMailLifeTime, mail.EndDate);
        Assert.True(mail.IsInvite);
    }

    [Fact]
    public void AttachmentsAreReadBack()
    {
        var member = Trees.Member(
            MailResource.Create("[T]", "[B]", 100, [new ChangeIntAdd("Gem", 5), new ChangeIntAdd("Coin", 7)]),
            MailResource.Create("[T]", "[B]", 100, null));
        var changes = member.Mails[0].GetResourceChangeList(new RecipeParser());
        Assert.Equal([5, 7], changes.Cast<ChangeIntAdd>().Select(change => change.Value));
        Assert.Equal("", member.Mails[1].ResourceChanges);
    }

    [Theory]
    [InlineData(MailResource.MAIL_TYPE_GENERAL, MailResource.INVITE_TYPE_PARTY, false, false)]
    [InlineData(MailResource.MAIL_TYPE_INVITATIONS, MailResource.INVITE_TYPE_PARTY, true, true)]
    [InlineData(MailResource.MAIL_TYPE_INVITATIONS, MailResource.INVITE_TYPE_KINGDOM, false, true)]
    public void PlatformsHideInvitations(int mailType, int inviteType, bool byPrivileges, bool byUser)
    {
        var mail = Trees.Member(new ChangeObjectAdd("Mail",
        [
            new ChangeIntSet("MailType", mailType), new ChangeIntSet("InviteType", inviteType),
            new ChangeLongSet("MemberId", 5),
        ])).Mails[0];
        var before = GameServices.Platform;
        GameServices.Platform = new NoMultiplayer();
        try
        {
            Assert.Equal((byPrivileges, byUser), (mail.IsBlockedByPrivileges(), mail.HasBlockedPlatformUser()));
        }
        finally
        {
            GameServices.Platform = before;
        }
    }

    static string Field(ResourceChange change) => ResourceCache.HashType[change switch
    {
        ChangeIntSet set => set.Hash,
        ChangeLongSet set => set.Hash,
        ChangeStringSet set => set.Hash,
        _ => throw new InvalidOperationException(change.ToString()),
    }];

    sealed class NoMultiplayer : PlainPlatform
    {
        public override bool HasMultiplayerPrivilege => false;
        public override bool IsPlatformUserBlocked(long memberId) => memberId == 5;
    }
}
