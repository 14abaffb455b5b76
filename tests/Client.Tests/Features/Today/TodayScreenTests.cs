using Ostrevan.Client.Tests.Features.Hub.Menu;
using Ostrevan.Client.Tests.Server;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Today;

/// <summary>What is told of the day, without a server.</summary>
public sealed class TodayScreenTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    Member Member => hub.Member;

    public void Dispose() => hub.Dispose();

    SessionMenu Open(SessionMenu.TabType page)
    {
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Session");
        for (var i = 0; i < 200 && Get(LayerType.Primary)!.CurrentMenu is not SessionMenu { InputBlocked: false }; i++) hub.Frames(1);
        var menu = Assert.IsType<SessionMenu>(Get(LayerType.Primary)!.CurrentMenu);
        menu.ToggleOnTab((int)page);
        return menu;
    }

    /// <summary>The page behind it says the same.</summary>
    [Fact]
    public void WhoeverHasDoneItAllIsNotSentToLookForMore()
    {
        var menu = Open(SessionMenu.TabType.Overview);
        var overview = Assert.IsType<SessionMenuTabPanelOverview>(menu.ActivePanel);
        menu.DailiesDataList.Clear();
        menu.RefreshData();
        Assert.Equal(("[DAILIES_FOR_TODAY]".Localize(), "[DAILIES_NONE]".Localize()), (overview.Heading.Text, overview.NothingNear.Text));
    }

    [Fact]
    public void AtTheEndOfAPassOneReadsWhetherSomethingStillWaits()
    {
        var rules = GameVariables.Inst;
        hub.Change(new ChangeNavigateBattlePass(
            Member.LastResetDate, new ChangeIntSet("Horns", rules.MaxBattlePassLevel * rules.HornsPerBattlePassLevel)));
        var page = Assert.IsType<SessionMenuTabPanelPasses>(Open(SessionMenu.TabType.Passes).ActivePanel);
        Assert.Equal("[YOU_HAVE_REWARDS_TO_COLLECT]".Localize(), page.QuestPassPanel.Footer.Text);
    }
}
