using Tabletop;

namespace Ostrevan.Client.Tests.Features.Events;

public sealed class MailMenuTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1080, 1920)]
    public void ALetterWithAGiftIsReadAtAGlance(int width, int height)
    {
        const long Letter = 60_000_000;
        using var bench = new ListBench(
            fixture, AssetAddressConstants.Menu_Mail, member => [Write(Letter, MailResource.MAIL_TYPE_GENERAL, member)]);
        var menu = (MailMenu)bench.Menu;
        menu.SelectMail(Letter);
        bench.Engine.Screen.Resize(width, height);
        bench.Frames(3);
        Assert.Equal(0, menu.MailSelectedGroup.GetComponentInChildren<ScrollView>()!.Overflow.Y);
    }

    /// <summary>Old letters may still lie in the box. Whoever has taken one out goes on reading.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(2, false)]
    [InlineData(2, true)]
    public void WhoeverLooksIntoAnEmptyBoxSeesWhatComes(int oldLetters, bool isReading)
    {
        const long Old = 60_000_000, New = 60_000_100;
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_Mail, member =>
        [
            .. member.Mails.Select(mail => new ChangeObjectRemove(mail.ResourceId)),
            .. Enumerable.Range(0, oldLetters).Select(place => Write(Old + place, MailResource.MAIL_TYPE_COLLECTED, member)),
        ]);
        var menu = (MailMenu)bench.Menu;
        bench.Frames(3);
        if (isReading) menu.Mails.View.ActiveCells.Cast<MailListEntry>().Last().EntryToggle.IsOn = true;
        var read = menu.CurrentMailResourceId;

        bench.Member.ApplyChangeSet(ChangeSet.Of(0, Write(New, MailResource.MAIL_TYPE_GENERAL, bench.Member)));
        bench.Frames(3);
        Assert.Equal(isReading ? read : New, menu.CurrentMailResourceId);
        Assert.Equal(!isReading, menu.Mails.View.ActiveCells.Cast<MailListEntry>().Any(entry => entry.MailResourceId == New));
    }

    /// <summary>Invitations, news and what was taken out hold nothing for it, and it would be grey for ever.</summary>
    [Fact]
    public void OnlyThePostOffersToOpenAllGifts()
    {
        using var bench = new ListBench(
            fixture, AssetAddressConstants.Menu_Mail, member => [Write(60_000_000, MailResource.MAIL_TYPE_GENERAL, member)]);
        var menu = (MailMenu)bench.Menu;
        var offering = menu.CategoryToggles.Keys.Where(category =>
        {
            menu.SelectCategory(category);
            return menu.ClaimAllButton.Object.ActiveSelf;
        });
        Assert.Equal([MailResource.MAIL_TYPE_GENERAL], offering);
    }

    [Fact]
    public void AmongOldLettersTheLastOneTakenOutIsTheFirst()
    {
        const long Old = 60_000_000;
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_Mail, member =>
        [
            .. member.Mails.Select(mail => new ChangeObjectRemove(mail.ResourceId)),
            .. new[] { 20, 30, 10 }.Select(date => Write(Old + date, MailResource.MAIL_TYPE_COLLECTED, member)),
            .. new[] { 20, 30, 10 }.Select(date => new ChangeNavigate(Old + date, new ChangeLongSet("CollectDate", date))),
        ]);
        Assert.Equal([Old + 30, Old + 20, Old + 10], ((MailMenu)bench.Menu).Mails.Items.Select(mail => mail.ResourceId));
    }

    static ChangeObjectAdd Write(long id, int type, Member member)
    {
        var letter = MailResource.Create(
            "[MAIL_EVENT_TITLE]", "[MAIL_SEASON_JAR_BODY]", member.GetDate(), [new ChangeIntAdd("Coin", 5)], mailType: type,
            bodyValues: "120");
        letter.ResourceId = id;
        return letter;
    }
}
