/*
 * Checks changes that add resources to an account and remove them. Most work on a member built
 * from TestAccount, and the results are read both from the parent's ResourceFields and from the
 * member's typed lists, such as Mails or Timers, because the two must stay in step. After
 * applying, the change itself is inspected too, since it takes on the id and type of the resource
 * it dealt with.
 */
using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class ObjectChangeTests
{
    /// <summary>
    /// An id that was sent is used for the record. With 0 sent and no source of ids passed, the id
    /// stays 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(77, 77)]
    public void AnAddedResourceIsFilledBeforeItIsAnnounced(long sent, long id)
    {
        Member member = new TestAccount();
        var add = new ChangeObjectAdd("Mail", [new ChangeIntSet("MailType", 2)]) { ResourceId = sent };

        add.ApplyTo(member.RootResource, member);

        var mail = Assert.Single(member.Mails);
        Assert.Equal((2, id), (mail.MailType, mail.ResourceId));
        Assert.Same(mail, add.Field);
        Assert.Equal(id, add.ResourceId);
        Assert.Equal(("Mail", id), (add.ResourceMinimalDescription!.Type, add.ResourceMinimalDescription.Id));
    }

    /// <summary>
    /// A second Timer under the same parent is skipped without an error, and its follow-on is
    /// skipped with it: EndDate is not written to the first one.
    /// </summary>
    [Fact]
    public void ASingleResourceIsNotAddedTwice()
    {
        Member member = new TestAccount { new TestResource("Minion") };
        var minion = member.RootResource.ResourceFields[0];
        new ChangeObjectAdd("Timer", []).ApplyTo(minion, member);
        var second = new ChangeObjectAdd("Timer", [new ChangeLongSet("EndDate", 5)]).ApplyTo(minion, member);
        Assert.False(second.Applied);
        Assert.Empty(Assert.Single(minion.ResourceFields).LongFields);
    }

    /// <summary>
    /// An addition works completely or not at all.
    /// </summary>
    [Fact]
    public void ARefusedAdditionLeavesNothing()
    {
        Member member = new TestAccount();
        // The Timer stands before the step that throws, so the nested record has to be gone from
        // member.Timers as well as the Minion from the root.
        var mission = new ChangeObjectAdd("Minion", [new ChangeObjectAdd("Timer", []), new ChangeIntSet("MemberName", 1)]);
        Assert.Throws<InvalidOperationException>(() => mission.ApplyTo(member.RootResource, member));
        Assert.Throws<InvalidOperationException>(() => new ChangeObjectAdd("QuestProgress", []).ApplyTo(member.RootResource, member));
        Assert.Empty(member.RootResource.ResourceFields);
        Assert.Empty(member.Timers);
    }

    /// <summary>
    /// Both records have the same content, so a removal that compared content could take 8. The one
    /// with id 9 must go from the parent and from the typed list.
    /// </summary>
    [Fact]
    public void OfEqualRecordsTheOneThatIsMeantGoes()
    {
        Member member = new TestAccount
        {
            new TestResource("SeasonQuestProgress", 8) { { "QuestId", 3 } },
            new TestResource("SeasonQuestProgress", 9) { { "QuestId", 3 } },
        };
        new ChangeObjectRemove(9).ApplyTo(member.RootResource, member);
        Assert.Equal(8, Assert.Single(member.RootResource.ResourceFields).ResourceId);
        Assert.Equal(8, Assert.Single(member.SeasonQuestProgress).ResourceId);
    }

    /// <summary>
    /// The server creates the weekly record on demand with an id from its source. The client has no
    /// source, so the record's creation is taken from the server's changes and put before the
    /// crests, which then find it instead of making their own.
    /// </summary>
    [Fact]
    public void ACopyOfTheAccountGivesTheWeeklyRecordTheSameId()
    {
        Member server = new TestAccount(), client = new TestAccount();
        var crests = ChangeSet.Of(Date, new ChangeGroup(new ChangeIntAdd("Crests", 5)));
        server.ApplyChangeSet(crests, sneakyObject: new Ids());

        client.ApplyChangeSet(ChangeSet.Of(
            Date, [.. ChangeIntAdd.FindNewWeeklyRecords(crests.Changes), new ChangeIntAdd("Crests", 5)]));

        Assert.Equal(71, Assert.Single(server.WeeklyDatas).ResourceId);
        Assert.Equal(71, Assert.Single(client.WeeklyDatas).ResourceId);
        // It is 5 and not 10: the forwarded creation brings the record and its id, but not the
        // crests.
        Assert.Equal(5, client.WeeklyDatas[0].GetInt("Crests"));
    }

    /// <summary>
    /// A predictable source of ids. Next raises the number before returning it, so the first id is
    /// 71.
    /// </summary>
    sealed class Ids : IResourceIds
    {
        long last = 70;

        public long Next() => ++last;
    }

    /// <summary>
    /// The values come from the follow-ons, without applying anything. Of two settings of Level the
    /// later one wins, giving 3; the flag addition is not counted, so flags stay 0; and -1 means
    /// that no element was set.
    /// </summary>
    [Fact]
    public void ACollectableAddTellsWhatItGives()
    {
        ResourceChange[] fields =
        [
            new ChangeIntSet("Level", 1), new ChangeIntSet("Level", 3), new ChangeIntSet("CurrentRarity", 2),
            new ChangeIntSet("SpellId", 200001), new ChangeIntFlagAdd("Flags", 4),
        ];
        new ChangeObjectAdd("Spell", fields)
            .GetCollectableVariables(out var level, out var rarity, out var element, out var id, out var flags);
        Assert.Equal((3, 2, -1, 200001, 0), (level, rarity, element, id, flags));

        // Mail is no collectable, so the same follow-ons are passed over and the level, rarity and
        // id are 0.
        new ChangeObjectAdd("Mail", fields)
            .GetCollectableVariables(out level, out rarity, out element, out id, out flags);
        Assert.Equal((0, 0, -1, 0, 0), (level, rarity, element, id, flags));
    }

    /// <summary>
    /// An id decides even against the named type: 'Hero' with 12 removes the mail 12. An id of 0
    /// takes the first record of the type, which is 11.
    /// </summary>
    [Theory]
    [InlineData("{ChangeObjectRemove,'Hero',12}", 12, 11)]
    [InlineData("{ChangeObjectRemove,'Mail',0}", 11, 12)]
    public void AResourceIsRemovedByIdOrElseByType(string text, long removed, long left)
    {
        Member member = new TestAccount { new TestResource("Mail", 11), new TestResource("Mail", 12) };
        var removal = (ChangeObjectRemove)Read(text);
        Assert.True(removal.HoldsFor(member.RootResource));

        removal.ApplyTo(member.RootResource, member);

        Assert.Equal(left, Assert.Single(member.Mails).ResourceId);
        Assert.Single(member.RootResource.ResourceFields);
        // The change has been corrected to what was really removed, in both its id and its type.
        Assert.Equal((removed, "Mail"), (removal.ResourceId, removal.ResourceType));
        Assert.Equal(removed, removal.GetResource<MailResource>()!.ResourceId);
        Assert.Null(removal.GetResource<HeroResource>());
    }

    /// <summary>
    /// Evaluating gives false where applying throws. No kingdom is passed, which leaves the gap
    /// after kingdomId in the message.
    /// </summary>
    [Fact]
    public void WhatIsMissingCannotBeRemoved()
    {
        var root = Record("Root");
        var removal = new ChangeObjectRemove("Mail", 5);
        Assert.False(removal.HoldsFor(root));
        Assert.Equal(
            $"resource not found to remove! kingdomId:  ResourceId:5 Hash:{ResourceCache.TypeHash["Mail"]}",
            Assert.Throws<InvalidOperationException>(() => removal.ApplyTo(root)).Message);
    }

    /// <summary>
    /// The cases are an id of 0, a record that is no collectable, a spell of another rarity, and a
    /// match. Evaluating and applying must agree in all four.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "ChangeObjectRemoveCollectable has not had its resource applied!")]
    [InlineData(12, 0, "Target resource is not an ICollectable type!")]
    [InlineData(11, 1, "Target resources does not match the requirements for this object removal")]
    [InlineData(11, 0, null)]
    public void OnlyTheRightCollectableIsSpent(long id, int rarity, string? fault)
    {
        Member member = new TestAccount { NewSpell(11, 0), new TestResource("Mail", 12) };
        // The pattern spell has id 9 and the owned one 11, so the comparison can't rest on ids.
        // What sets them apart is the rarity.
        var removal = new ChangeObjectRemoveCollectable((ICollectable)NewSpell(9, rarity).View, id);

        Assert.Equal(fault == null, removal.Evaluate(new ChangeContext(member, null, member.RootResource, Date)));
        if (fault == null) Assert.Empty(removal.ApplyTo(member.RootResource, member).Then ?? []);
        else
            Assert.Equal(
                fault,
                Assert.Throws<InvalidOperationException>(() => removal.ApplyTo(member.RootResource, member)).Message);
        // A refused removal must leave the spell with the member.
        Assert.Equal(fault == null ? 0 : 1, member.Collectables.Count);
    }

    /// <summary>
    /// Both blocks of member 5 on platform 1 go in one change. Those that match in just the member
    /// or just the platform stay.
    /// </summary>
    [Fact]
    public void EveryBlockOfAMemberOnThePlatformGoes()
    {
        Member member = new TestAccount { NewBlock(5, 1), NewBlock(5, 2), NewBlock(5, 1), NewBlock(6, 1) };
        Read("{ChangeObjectRemovePlatformBlockedByMember,'',5, 1}").ApplyTo(member.RootResource, member);
        Assert.Equal(
            [(5L, 2), (6L, 1)],
            member.RootResource.ResourceFields.Select(
                block => (block.GetLong("MemberId", 0), block.GetInt("Platform"))));
    }

    static TestResource NewSpell(long id, int rarity) =>
        new("Spell", id) { { "SpellId", 200001 }, { "CurrentRarity", rarity } };

    static TestResource NewBlock(long memberId, int platform) =>
        new("PlatformBlockedByMember") { { "MemberId", memberId }, { "Platform", platform } };
}
