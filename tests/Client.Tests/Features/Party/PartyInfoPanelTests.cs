using Ostrevan.Client.Tests.Features.Hub.Menu;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Party;

public sealed class PartyInfoPanelTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    public void Dispose() => hub.Dispose();

    /// <summary>A leader who has given up sits at the table, and the server would refuse another fight.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NoOtherFightIsChosenWhileSomebodyIsStillInOne(bool isInBattle)
    {
        var panel = new PartyInfoPanel(static () => { }, static () => { }, static () => { }, static () => { });
        panel.SetData(new PartyRoomInfo { PartyId = 7, BattleId = 1, InBattle = isInBattle }, clientIsPartyLeader: true);
        var choose = panel.Object.Awaken().GetComponentsInChildren<Button>()
            .Single(button => button.Object.GetComponentInChildren<Label>()!.Text == "[CHOOSE_BATTLE]".Localize());
        Assert.Equal(!isInBattle, choose.Interactable);
    }
}
