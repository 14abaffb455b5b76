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
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_Mail, member =>
        {
            var letter = MailResource.Create(
                "[MAIL_EVENT_TITLE]", "[MAIL_SEASON_JAR_BODY]", member.GetDate(), [new ChangeIntAdd("Coin", 5)], bodyValues: "120");
            letter.ResourceId = Letter;
            return [letter];
        });
        var menu = (MailMenu)bench.Menu;
        menu.SelectMail(Letter);
        bench.Engine.Screen.Resize(width, height);
        bench.Frames(3);
        Assert.Equal(0, menu.MailSelectedGroup.GetComponentInChildren<ScrollView>()!.Overflow.Y);
    }

    [Fact]
    public void EachKindOfMailBeginsWithItsFirstLetter()
    {
        const int Letters = 20;
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_Mail, member => Enumerable.Range(0, 2 * Letters).Select(i =>
        {
            var letter = MailResource.Create("[MAIL_EVENT_TITLE]", "[MAIL_EVENT_BODY]", member.GetDate(), changes: null,
                mailType: i < Letters ? MailResource.MAIL_TYPE_GENERAL : MailResource.MAIL_TYPE_COLLECTED);
            letter.ResourceId = 60_000_000 + i;
            return letter;
        }));
        var menu = (MailMenu)bench.Menu;
        menu.SelectCategory(MailResource.MAIL_TYPE_COLLECTED);
        bench.Frames(3);
        menu.Mails.View.Position = menu.Mails.View.ScrollLength;
        menu.SelectCategory(MailResource.MAIL_TYPE_GENERAL);
        bench.Frames(3);
        Assert.Equal((0, true), (menu.Mails.View.Position, menu.Mails.View.ScrollLength > 0));
    }
}
