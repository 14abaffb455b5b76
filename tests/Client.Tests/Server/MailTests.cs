namespace Ostrevan.Client.Tests.Server;

/// <summary>The mailbox over a real connection.</summary>
public sealed class MailTests(ServerContentFixture fixture) : CollectableVisit(fixture)
{
    const int Day = 86400;

    static HolidayEventData Holiday => DataManager<HolidayEventData>.Inst!.AllData![0];

    ClientRoom_Mail OpenMailbox(params ResourceChange[] mails)
    {
        Connection.Await(Enter(_ => mails).Do_ChangeRoom(RoomType.Mail, ""));
        return Connection.Enter<ClientRoom_Mail>();
    }

    static ChangeObjectAdd Write(
        long id, string title, int type = MailResource.MAIL_TYPE_GENERAL, int age = 0, params ResourceChange[] gifts)
    {
        var mail = MailResource.Create(title, "", Utc.GetDate() - age * Day, gifts, mailType: type);
        mail.ResourceId = id;
        return mail;
    }

    [Fact]
    public void AMailGivesOnceWhatIsInItAndIsKeptThen()
    {
        var room = OpenMailbox(Write(901, "One", gifts: [new ChangeIntAdd("Gem", 5)]));
        Assert.Equal([0, 1, 2, 3], room.NetRoomInfo.Categories.Select(category => category.CategoryId));
        var gems = Member.Gems;
        var taken = room.Do_CollectMail(901);
        AssertDone(taken);
        // Nothing but the gift is shown as one.
        Assert.Equal(("Gem", 5), taken.Result.Cast<ChangeIntAdd>().Select(gift => (gift.ResourceType, gift.Value)).Single());
        Assert.Equal((gems + 5, true), (Member.Gems, Member.GetMail(901)!.Collected));
        AssertRefused("[ERROR_OUT_OF_DATE]", room.Do_CollectMail(901));
        AssertRefused("[ERROR_OUT_OF_DATE]", room.Do_CollectMail(77));
        AssertSameOnServer();
    }

    /// <summary>Invitations, news, what is too old and what has to be chosen stay as they are.</summary>
    [Fact]
    public void AllGiftsAreTakenAtOnce()
    {
        var choice = new ChangeItemObjectAddWithChoice(
            5, 0, 0, false, true, [GearType.Helm, GearType.Boots], false, [ElementType.Fire], false, ["Royal"]);
        var room = OpenMailbox(
            Write(901, "One", gifts: [new ChangeIntAdd("Gem", 5)]), Write(902, "Two", type: 9, gifts: [new ChangeIntAdd("Gem", 2)]),
            Write(903, "News", MailResource.MAIL_TYPE_NOTIFICATIONS),
            Write(904, "Choose", gifts: [choice]));
        var gems = Member.Gems;
        AssertRefused("[ERROR]", room.Do_CollectMailType(MailResource.MAIL_TYPE_INVITATIONS));
        var taken = room.Do_CollectMailType(MailResource.MAIL_TYPE_GENERAL);
        AssertDone(taken);
        Assert.Equal((gems + 7, 1), (Member.Gems, taken.Result.Count));
        Assert.Equal([901, 902], Member.Mails.Where(mail => mail.Collected).Select(mail => mail.ResourceId).Order());
        AssertRefused("[ERROR_OUT_OF_DATE]", room.Do_CollectMailType(MailResource.MAIL_TYPE_GENERAL));

        AssertRefused("[ERROR]", room.Do_CollectMail(904));
        AssertRefused("[ERROR]", room.Do_CollectMail(904, new ChangeItemObjectAddWithChoice.ChangeChoice { GearType = GearType.Ring }));
        var items = Member.Items.Count;
        AssertDone(room.Do_CollectMail(904, new ChangeItemObjectAddWithChoice.ChangeChoice { GearType = GearType.Boots }));
        Assert.Equal(items + 1, Member.Items.Count);
        AssertSameOnServer();
    }

    [Fact]
    public void OldMailsGoButNotBeforeTheyCouldBeRead()
    {
        var life = (int)GameVariables.Inst.DefaultMailLifeTime / Day;
        var lastVisit = GameVariables.GetLastDailyReset(Utc.GetDate() - 60 * Day);
        Enter(_ =>
        [
            new ChangeLongSet("LastResetDate", lastVisit), Write(901, "Seen", age: 61), Write(902, "Came later", age: 2 * life),
            .. Enumerable.Range(0, 150).Select(i => Write(1000 + i, "Read", MailResource.MAIL_TYPE_COLLECTED)),
        ]);
        Assert.Null(Member.GetMail(901));
        Assert.True(Member.GetMail(902)!.EndDate > Member.GetDate());
        Assert.Equal(100, Member.Mails.Count(mail => mail.Collected));
        AssertSameOnServer();
    }

    [Fact]
    public void WhatAnEventStillOwesComesByMail()
    {
        var hub = Enter(member =>
        [
            new ChangeIntSet("DateOffset", (int)(Holiday.StartDate + 60 - Utc.GetDate())),
            new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 10)),
        ]);
        var progress = Member.GetHolidayEventProgressById(Holiday.Id)!;
        var third = new ChangeNavigate(progress.TaskResourceId, new ChangeStringSet("TaskId", Holiday.TaskIds![2]));
        foreach (var side in new[] { Member, Connection.Server.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, third.Clone()));
        AssertDone(hub.Do_HolidayEventCollect(progress.ResourceId, 0));

        // The player stays in the hub until the event is over.
        Wait(hours: 24 * 10);
        Connection.Server.NoteDaysBefore();
        AssertRefused("[ERROR_EVENT_HAS_FINISHED]", hub.Do_HolidayEventCollect(progress.ResourceId, 1));
        Connection.Await(hub.Do_ChangeRoom(RoomType.Anchor));
        Connection.Step(() => Member.Mails.Exists(mail => !mail.IsInvite));
        var mail = Assert.Single(Member.Mails, mail => !mail.IsInvite);
        Assert.Equal(300, ((ChangeIntAdd)Assert.Single(mail.GetResourceChangeList(new RecipeParser()))).Value);
        Assert.Null(Member.GetHolidayEventProgressById(Holiday.Id));
        AssertSameOnServer();
    }
}
