using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>A chair at the party's table: with somebody on it, with ways to ask somebody, or empty.</summary>
public sealed class PartyMemberSlot : VyrnBehaviour
{
    const float TransitionTime = 0.2f, CrownSize = 40;
    const string LeaderMark = "SA_MenuIcons[star]";

    readonly Func<VyrnMenu> getMenu;
    readonly CharacterSummaryHeader summary = CharacterSummaryHeader.Create();
    readonly CanvasGroupController memberDisplay, emptySlotDisplay;
    readonly Image crown = Kit.Icon(LeaderMark, CrownSize), readyMark = Kit.Icon("SA_CommonComponents[check]", CrownSize);
    readonly Label readyLabel = Kit.Note("", Palette.Cream);
    readonly SceneObject readyGroup;
    readonly Button kingdomInviteButton;
    long kingdomId;

    /// <param name="inviteFriend">From a free chair.</param>
    /// <param name="inviteKingdom">As above, for those who have a kingdom.</param>
    public PartyMemberSlot(Func<VyrnMenu> getMenu, Action inviteFriend, Action inviteKingdom)
    {
        this.getMenu = getMenu;
        readyLabel.Wraps = false;
        readyGroup = Kit.Row(8, readyMark, readyLabel);
        summary.GearScoreGroup.SetActive(false);
        kingdomInviteButton = Kit.Button("[INVITE_KINGDOM]", inviteKingdom);
        ((RectTransform)summary.Object.Transform).Stretch();
        var state = Kit.Row(14, Kit.Spacer(), readyGroup, crown);
        ((RectTransform)state.Transform).Stretch(18, 10, 24, 10);
        memberDisplay = Display(Kit.Pressable("Member", new VyrnButton { Clicked = ShowOptions }, "row", summary.Object, state));
        var invites = Kit.Row(14, Kit.Button("[INVITE_FRIEND]", inviteFriend), kingdomInviteButton);
        ((RectTransform)invites.Transform).Stretch(18, 20, 18, 20);
        emptySlotDisplay = Display(invites);
        _ = new SceneObject("Slot", new RectTransform()) { this, Kit.Ornament("field"), memberDisplay.Object, emptySlotDisplay.Object }
            .Tall(CharacterSummaryHeader.Height);
    }

    /// <summary>0 for an empty chair.</summary>
    public long PartyMemberId { get; private set; }
    public string MemberName { get; private set; } = "";
    public bool IsLeader { get; private set; }
    public bool ClientPlayerIsLeader { get; private set; }

    VyrnMenu Menu => getMenu();
    bool IsClientPlayer => PartyMemberId == Menu.NetMember!.MemberId;

    public void SetMember(PartyMemberInfo member, bool showReadyToggles, bool clientPlayerIsPartyLeader, bool instant)
    {
        SetMember(member.MemberId, LocalizationUtility.GetName(member, Menu.NetMember), member.Leader);
        kingdomId = member.KingdomId;
        ClientPlayerIsLeader = clientPlayerIsPartyLeader;
        summary.SetData(member, NameColor, LevelColor, Menu.NetMember!);
        readyMark.Object.SetActive(member.Ready || member.InBattle);
        readyLabel.SetLocalizedText(member.InBattle && !IsClientPlayer ? "[PARTY_MEMBER_IN_BATTLE]"
            : member.Ready ? "[PARTY_MEMBER_READY]" : "[PARTY_MEMBER_NOT_READY]");
        readyGroup.SetActive(showReadyToggles);
        Show(memberDisplay, instant);
    }

    /// <summary>The player alone, without a party.</summary>
    public void SetMember(Member member, bool instant)
    {
        SetMember(member.MemberId, LocalizationUtility.GetName(member, member), isLeader: false);
        summary.SetData(member, member, member.GetActiveHero()!, NameColor, LevelColor);
        readyGroup.SetActive(false);
        Show(memberDisplay, instant);
    }

    public void SetInvites(bool isInKingdom, bool instant)
    {
        SetMember(0, "", isLeader: false);
        kingdomInviteButton.Object.SetActive(isInKingdom);
        Show(emptySlotDisplay, instant);
    }

    public void SetEmpty(bool instant)
    {
        SetMember(0, "", isLeader: false);
        Show(null, instant);
    }

    Color NameColor => IsClientPlayer ? Palette.Brass : Palette.Cream;
    Color LevelColor => IsClientPlayer ? Palette.Brass : Palette.Quiet;

    void SetMember(long id, string name, bool isLeader)
    {
        (PartyMemberId, MemberName, IsLeader, ClientPlayerIsLeader) = (id, name, isLeader, false);
        crown.Object.SetActive(isLeader);
    }

    void Show(CanvasGroupController? shown, bool instant)
    {
        foreach (var display in new[] { memberDisplay, emptySlotDisplay })
            display.BeginSetActivatedStateAndFade(display == shown, instant ? 0 : TransitionTime, onlyRaycasts: false);
    }

    static CanvasGroupController Display(SceneObject content)
    {
        var group = new CanvasGroup();
        var display = new CanvasGroupController { CanvasGroup = group };
        ((RectTransform)content.Transform).Stretch();
        _ = new SceneObject("Display", new RectTransform().Stretch()) { group, display, content };
        return display;
    }

    // What one can do with whoever sits there.

    void ShowOptions()
    {
        if (PartyMemberId == 0 || Menu.InputBlocked) return;
        var (menu, id) = (Menu, PartyMemberId);
        var (others, canLead) = (new PlayerOptions(menu, id, MemberName, kingdomId), ClientPlayerIsLeader && !IsClientPlayer && !IsLeader);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, Menu_QuickOptionsPopup, new QuickOptionsPopupMenu.InitData(
            MemberName, new("[PROMOTE_TO_LEADER]", canLead ? others.Do(() => menu.Send(MenuMessages.PromotePartyMember, id)) : null),
            others.ViewDetails, others.InviteToKingdom, others.InviteFriend,
            new("[KICK_FROM_PARTY]", canLead ? others.Do(() => menu.Send(MenuMessages.KickPartyMember, id)) : null),
            others.Block, others.Report) { TitleIconAddress = IsLeader ? LeaderMark : "" });
    }
}
