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
    [InlineData(false, false, "Lv. 23 · Away", false)]
    public void TheLevelStaysInSightWhileTheyGetReady(bool isThere, bool isReady, string shown, bool isFightChosen = true)
    {
        var slot = new PartyMemberSlot(() => hub.Menu, static () => { }, static () => { });
        var guest = new PartyMemberInfo
        {
            MemberId = 2, Name = "Maud", ActiveHeroCharacterId = 2, ActiveHeroLevel = 23, InRoom = isThere, Ready = isReady,
        };
        slot.SetMember(guest, showReadyToggles: isFightChosen, clientPlayerIsPartyLeader: false, instant: true);
        Assert.Contains(shown, slot.Place.GetComponentsInChildren<Label>(includeInactive: true).Select(label => label.Text));
    }

    /// <summary>About the player themselves there is nothing to explain.</summary>
    [Theory]
    [InlineData(false, false, "[ERROR_ONLY_PARTY_LEADER_CAN_PROMOTE]", "[ERROR_ONLY_PARTY_LEADER_CAN_KICK]")]
    [InlineData(true, false, "[ERROR_PARTY_FOLLOWS]", null)]
    [InlineData(false, true, null, null)]
    public void WhoeverDoesNotLeadReadsWhyTheyCannotMoveOthers(bool leads, bool isSelf, string? aboutLead, string? aboutKick)
    {
        var slot = new PartyMemberSlot(() => hub.Menu, static () => { }, static () => { });
        var guest = new PartyMemberInfo { MemberId = isSelf ? hub.Member.MemberId : 2, Name = "Maud", ActiveHeroCharacterId = 2 };
        slot.SetMember(guest, showReadyToggles: true, clientPlayerIsPartyLeader: leads, instant: true);
        slot.Place.GetComponentInChildren<Button>(includeInactive: true)!.Clicked!();
        hub.Frames(30);
        var options = Assert.IsType<QuickOptionsPopupMenu>(MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu).MenuOptions;
        Assert.Equal((aboutLead, aboutKick), (WhyNot("[PROMOTE_TO_LEADER]"), WhyNot("[KICK_FROM_PARTY]")));

        string? WhyNot(string text) => options.Single(option => option.LabelText == text).WhyNot;
    }
}
