using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Dialogs;

public sealed class AnnouncementAgeTests(ServerContentFixture fixture)
{
    const int Hour = TimeUtility.HOURS_TO_SECONDS;

    /// <summary>The account goes by the server's clock, but the news were fetched by that of the device.</summary>
    [Fact]
    public void AClockThatIsWrongMakesNoNewsOld()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        member.SetClientClockOffset(Utc.GetDate() + 5 * Hour);
        using var bench = new MenuBench(member);
        var texts = SceneObject.Create("Texts").AddComponent<LocalizationManager>();
        try
        {
            texts.BeginSetLanguage(LocalizationCodesUtility.LanguageType.English);
            bench.Frames();
            MessageDialogServerStatus.ShowMessage([new()], resultsDelegate: null, lastUpdateDate: Utc.GetDate() - 3 * Hour / 2);
            bench.Frames();
            var dialog = Assert.IsType<MessageDialogServerStatus>(bench.Dialogs.CurrentMenu);
            Assert.Equal("Last news: 1 hour ago", dialog.LastUpdatedLabel.Text);
        }
        finally
        {
            texts.Object.Destroy();
        }
    }
}
