using Ostrevan.Client.Tests.Features.Hub.Menu;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Party;

public sealed class PartyMemberSlotTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    public void Dispose() => hub.Dispose();

    /// <summary>Whoever sits down after the fight was chosen has been seen in no other way.</summary>
    [Theory]
    [InlineData(true, false, "Lv. 23 · Not yet")]
    [InlineData(true, true, "Lv. 23 · Ready")]
    [InlineData(false, false, "Lv. 23 · Away")]
    public void TheLevelStaysInSightWhileTheyGetReady(bool isThere, bool isReady, string shown)
    {
        var slot = new PartyMemberSlot(() => hub.Menu, static () => { }, static () => { });
        var guest = new PartyMemberInfo
        {
            MemberId = 2, Name = "Maud", ActiveHeroCharacterId = 2, ActiveHeroLevel = 23, InRoom = isThere, Ready = isReady,
        };
        slot.SetMember(guest, showReadyToggles: true, clientPlayerIsPartyLeader: false, instant: true);
        Assert.Contains(shown, slot.Place.GetComponentsInChildren<Label>(includeInactive: true).Select(label => label.Text));
    }
}
