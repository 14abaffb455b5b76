using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>A chair at the party's table: with somebody on it, with ways to ask somebody, or empty.</summary>
public sealed class PartyMemberSlot
{
    /// <summary>Two buttons are higher than a card.</summary>
    public const float PlaceHeight = 160;
    const float TransitionTime = 0.2f, MarkSize = 44, InviteGap = 6, CardHeight = 120;
    const string LeaderMark = "SA_MenuIcons[star]";

    readonly Func<VyrnMenu> getMenu;
    readonly TableGuest guest;
    readonly CanvasGroupController figureDisplay, memberDisplay, emptySlotDisplay;
    readonly SceneObject crown = Mark(LeaderMark, 0), readyMark = Mark("SA_CommonComponents[check]", 1);
    readonly Button kingdomInviteButton;
    long kingdomId;

    /// <param name="inviteFriend">From a free chair.</param>
    /// <param name="inviteKingdom">As above, for those who have a kingdom.</param>
    public PartyMemberSlot(Func<VyrnMenu> getMenu, Action inviteFriend, Action inviteKingdom)
    {
        this.getMenu = getMenu;
        guest = new TableGuest(ShowOptions);
        kingdomInviteButton = Kit.Button("[INVITE_KINGDOM]", inviteKingdom);
        foreach (var mark in new[] { crown, readyMark }) guest.Card.Add(mark);
        var friendInviteButton = Kit.Button("[INVITE_FRIEND]", inviteFriend);
        foreach (var button in new[] { friendInviteButton, kingdomInviteButton })
            if (button.Object.GetComponentInChildren<Label>() is { } label) (label.Wraps, label.Shrinks) = (false, true);
        var invites = Kit.Column(InviteGap, friendInviteButton, kingdomInviteButton);
        (figureDisplay, memberDisplay, emptySlotDisplay) = (Display(guest.Figure), Display(guest.Card), Display(invites));
        ((RectTransform)guest.Card.Transform).Stretch(0, 0, 0, PlaceHeight - CardHeight);
        Place = new SceneObject("Place", new RectTransform()) { memberDisplay.Object, emptySlotDisplay.Object };
    }

    /// <summary>Behind the table.</summary>
    public SceneObject Figure => figureDisplay.Object;
    /// <summary>On the table, before the figure.</summary>
    public SceneObject Place { get; }

    /// <summary>0 for an empty chair.</summary>
    public long PartyMemberId { get; private set; }
    public string MemberName { get; private set; } = "";
    public bool IsLeader { get; private set; }
    public bool ClientPlayerIsLeader { get; private set; }

    VyrnMenu Menu => getMenu();
    bool IsClientPlayer => PartyMemberId == Menu.NetMember!.MemberId;

    /// <param name="showReadyToggles">Whether there is something to be ready for.</param>
    public void SetMember(PartyMemberInfo member, bool showReadyToggles, bool clientPlayerIsPartyLeader, bool instant)
    {
        SetMember(member.MemberId, LocalizationUtility.GetName(member, Menu.NetMember), member.Leader);
        kingdomId = member.KingdomId;
        ClientPlayerIsLeader = clientPlayerIsPartyLeader;
        ShowHero(member.ActiveHeroCharacterId, IsClientPlayer ? Menu.NetMember!.GetActiveHero()!.SkinId : member.ActiveHeroSkinId,
            member.ActiveHeroLevel);
        readyMark.SetActive(showReadyToggles && (member.Ready || member.InBattle));
        // A leader who has yet to choose wants to know, too, who is away.
        if (showReadyToggles || !member.InRoom)
        {
            var state = member.InBattle && !IsClientPlayer ? "[PARTY_MEMBER_IN_BATTLE]"
                : member.Ready ? "[PARTY_MEMBER_READY]" : member.InRoom ? "[PARTY_MEMBER_NOT_READY]" : "[PARTY_MEMBER_AWAY]";
            guest.About.Text = $"{"[LV_N]".Localize(member.ActiveHeroLevel)} · {state.Localize()}";
        }
        Show(memberDisplay, instant);
    }

    /// <summary>The player alone, without a party.</summary>
    public void SetMember(Member member, bool instant)
    {
        SetMember(member.MemberId, LocalizationUtility.GetName(member, member), isLeader: false);
        var hero = member.GetActiveHero()!;
        ShowHero(hero.CharacterId, hero.SkinId, hero.Level);
        readyMark.SetActive(false);
        Show(memberDisplay, instant);
    }

    void ShowHero(int characterId, int skinId, int level)
    {
        guest.Show(characterId, skinId, isMarked: IsClientPlayer);
        guest.Name.PlainText = MemberName;
        guest.About.Text = $"{"[LV_N]".Localize(level)} {LocalizationCodesUtility.GetCharacterName(characterId).Localize()}";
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

    void SetMember(long id, string name, bool isLeader)
    {
        PartyMemberId = id;
        MemberName = name;
        IsLeader = isLeader;
        ClientPlayerIsLeader = false;
        crown.SetActive(isLeader);
    }

    void Show(CanvasGroupController? shown, bool instant)
    {
        foreach (var display in new[] { figureDisplay, memberDisplay, emptySlotDisplay })
            display.BeginSetActivatedStateAndFade(
                display == shown || display == figureDisplay && shown == memberDisplay, instant ? 0 : TransitionTime, onlyRaycasts: false);
    }

    static CanvasGroupController Display(SceneObject content)
    {
        var group = new CanvasGroup();
        var display = new CanvasGroupController { CanvasGroup = group };
        ((RectTransform)content.Transform).Stretch();
        _ = new SceneObject("Display", new RectTransform().Stretch()) { group, display, content };
        return display;
    }

    /// <summary>On an upper corner of the card.</summary>
    static SceneObject Mark(string icon, float side)
    {
        var mark = new SceneObject("Mark", new RectTransform()) { Kit.Ornament("pill"), Kit.Stretched(Kit.Icon(icon, MarkSize), 8) }
            .Placed(new(side, 1), new(side * 20 - 10, 14));
        ((RectTransform)mark.Transform).SizeDelta = new(MarkSize);
        return mark;
    }

    // What one can do with whoever sits there.

    void ShowOptions()
    {
        if (PartyMemberId == 0 || Menu.InputBlocked) return;
        var menu = Menu;
        var id = PartyMemberId;
        var others = new PlayerOptions(menu, id, MemberName, kingdomId);
        var canLead = ClientPlayerIsLeader && !IsClientPlayer && !IsLeader;
        var isPlayedByGame = id < Member.FirstPlayerId;
        var lacksLead = !ClientPlayerIsLeader && !IsClientPlayer;
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, Menu_QuickOptionsPopup, new QuickOptionsPopupMenu.InitData(
            MemberName,
            new("[PROMOTE_TO_LEADER]", canLead && !isPlayedByGame ? others.Do(() => menu.Send(MenuMessages.PromotePartyMember, id)) : null)
            {
                WhyNot = lacksLead ? "[ERROR_ONLY_PARTY_LEADER_CAN_PROMOTE]" : canLead && isPlayedByGame ? "[ERROR_PARTY_FOLLOWS]" : null,
            },
            // The hero who sits there, whomever the player shows elsewhere.
            new("[VIEW_DETAILS]", others.Do(() => menu.Send(MenuMessages.ShowPartyMember, id))),
            others.InviteToKingdom, others.InviteFriend,
            new("[KICK_FROM_PARTY]", canLead ? others.Do(() => menu.Send(MenuMessages.KickPartyMember, id)) : null)
            {
                WhyNot = lacksLead ? "[ERROR_ONLY_PARTY_LEADER_CAN_KICK]" : null,
            },
            others.Block, others.Report) { TitleIconAddress = IsLeader ? LeaderMark : "" });
    }
}
