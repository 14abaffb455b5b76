using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Help;

/// <summary>Whoever asks for help without a network gets it.</summary>
public sealed class ReadingTests(ServerContentFixture fixture)
{
    /// <summary>Whoever adds an address adds what it leads to.</summary>
    [Fact]
    public void EveryLinkLeadsToAScreenOfTheGame()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var variables = GameVariables.Inst;
        var links = typeof(GameVariables).GetProperties().Where(property => property.Name.EndsWith("URL", StringComparison.Ordinal))
            .Select(property => (string)property.GetValue(variables)!)
            .Concat(variables.HelpCenterLinkGroups.Concat(variables.SettingsMenuSupportLinkGroups)
                .SelectMany(group => group.Value.Select(link => link.Link)))
            .Concat(variables.FirstLoadConsentMessages.Select(terms => terms!.ExternalURL))
            .Concat(variables.HelpCenterLinksFromTutorialId.Values).Concat(variables.HelpCenterGuideMenuLinks.Values);
        Assert.DoesNotContain(links, link => link != "" && !Engine.Current.Templates.Exists(link));
    }

    /// <summary>It is asked for from a dialog, which waits below.</summary>
    [Fact]
    public void APageLiesOverTheDialogThatAskedForIt()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Push(new VyrnMenu());
        MessageDialog.ShowMessage("", "Nobody answers.");
        bench.Frames();
        GameManager.OpenHelpCenterLink(GameVariables.Inst.HelpCenterConnectionIssuesURL);
        bench.Frames();
        var overlay = MenuSystem.Get(MenuSystem.LayerType.Overlay)!;
        Assert.IsType<ReadingMenu>(overlay.CurrentMenu).CloseMenu();
        bench.Frames();
        Assert.IsType<MessageDialog>(overlay.CurrentMenu);
    }
}
