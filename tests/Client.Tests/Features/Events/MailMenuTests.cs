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
}
