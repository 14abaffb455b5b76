using Ostrevan.Client.Tests.Features.Hub.Menu;

namespace Ostrevan.Client.Tests.Features.Party;

public sealed class SelectPartyBattleMenuTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    public void Dispose() => hub.Dispose();

    /// <param name="unlocked">What the player has won opens the next one.</param>
    [Theory]
    [InlineData(20, 0, "nothing left to learn")]
    [InlineData(60, 0, "a skirmish or dungeon alone at difficulty I")]
    [InlineData(60, 4, "a skirmish or dungeon at difficulty II")]
    public void TheHardestFightOfAPartyTellsWhatOpensAHarderOne(int level, int unlocked, string reason)
    {
        hub.Change(new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", level)));
        hub.Change(new ChangeIntSet("UnlockedDifficulty", unlocked));
        var party = new PartyRoomInfo { MemberInfos = [new PartyMemberInfo(hub.Member, isLeader: true)] };
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        popups.BeginPushChildMenu(
            AssetAddressConstants.Menu_PartySelectBattle,
            new SelectPartyBattleMenu.InitData(new PartyBattleOffers(hub.Member).Skirmishes[0], party, static () => { }));
        hub.Frames(30);
        var menu = Assert.IsType<SelectPartyBattleMenu>(popups.CurrentMenu);
        Assert.Equal("", menu.HarderLabel.Text);
        menu.DifficultyCycle.ButtonMaxValue();
        Assert.EndsWith(reason, menu.HarderLabel.Text);
    }
}
