namespace Ostrevan.Client;

/// <summary>A party has a free chair for the player.</summary>
public sealed class PartyInviteMenu : VyrnMenu
{
    InitData given = null!;

    readonly SceneObject members = Kit.Column(8);

    /// <summary>In the hub it does.</summary>
    public override bool ComesByItself => true;

    [Template(AssetAddressConstants.Menu_PartyInvite)]
    static SceneObject Build()
    {
        var menu = new PartyInviteMenu();
        var join = Kit.CallToAction("[JOIN_PARTY_HEADER]", menu.ButtonAccept);
        menu.InitialSelection = join.Rectangle;
        return Kit.Popup("[NOTIFICATION_01_TITLE]", menu,
            Kit.Spokesman("Bard", Kit.Text("[PARTY_INVITE_ABOUT]", color: Palette.Ink, bold: true)), menu.members,
            Kit.Row(Kit.Button("[KINGDOM_DECLINE]", menu.ButtonDecline), join));
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(invitePartyId: 1, forceJoin: false, PartySamples.Describe(member).MemberInfos);

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        if (given.Members != null) ShowParty(given.Members);
        else Ask((ClientRoom room) => room.Do_GetPartyInfo(given.InvitePartyId), ShowParty, CloseMenu);
    }

    void ShowParty(List<PartyMemberInfo>? party)
    {
        if (!this.Exists() || TellWhenGone(party)) return;
        foreach (var member in party!) members.Add(Describe(member));
        OnDataLoaded();
    }

    bool TellWhenGone(List<PartyMemberInfo>? party)
    {
        if (party is { Count: > 0 }) return false;
        MessageDialog.ShowError("[ERROR_PARTY_GONE]");
        CloseMenu();
        return true;
    }

    SceneObject Describe(PartyMemberInfo member)
    {
        var name = Kit.Text("", bold: true);
        var level = LocalizationUtility.GetMemberDisplayLevel(member.ActiveHeroLevel, member.CitadelLevel);
        name.PlainText = LocalizationUtility.GetName(member, NetMember);
        var profession = LocalizationCodesUtility.GetCharacterName(member.ActiveHeroCharacterId);
        return Kit.Column(0, name, Kit.Note($"{profession.Localize()} · {level}"));
    }

    public void ButtonAccept()
    {
        if (IsOverGame) AskFirst("[IN_BATTLE_HEADER]", QuestionBeforeLeavingGame, AcceptPartyInvite);
        else AcceptPartyInvite();
    }

    /// <summary>Whoever only closes the menu may still come later, and is reminded of it.</summary>
    public void ButtonDecline() =>
        Ask((ClientRoom room) => room.Do_PartyInvite_Dismiss(given.InvitePartyId), _ => CloseMenu(), CloseMenu);

    void AcceptPartyInvite()
    {
        if (NetClient!.PartyId == given.InvitePartyId) MessageDialog.ShowError("[ERROR_ALREADY_IN_PARTY]", "[ERROR]", "[OKAY]");
        else if (NetClient.InParty) AskFirst("[JOIN_PARTY_HEADER]", "[ACCEPT_PARTY_INVITE_IN_PARTY]", () => Join(forceJoin: true));
        else Join(given.ForceJoin);
    }

    void AskFirst(string title, string question, Action accept) =>
        MessageDialog.ShowRiskyQuestion(title, question, "[CANCEL_HEADER]", "[ACCEPT_HEADER]", answer =>
        {
            if (answer == MessageDialog.Result.Accept && this.Exists()) accept();
        });

    void Join(bool forceJoin)
    {
        if (Owner?.GetCurrentRoomController() is not PartyRoomController { PartyRoom: not null })
        {
            // The way there may cost a fight, and the party has had time to go home, or to begin without the player.
            AskAndShow((ClientRoom room) => room.Do_GetPartyInfo(given.InvitePartyId), party =>
            {
                if (!TellWhenGone(party)) StructureController.BeginGoToPartyRoomAndAcceptInvite(given.InvitePartyId, forceJoin);
            }, CloseMenu);
            return;
        }
        Send(MenuMessages.JoinPartyByForce, (given.InvitePartyId, forceJoin));
        CloseMenu();
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<PartySearchResultMenu>(out var search) == true) search.CloseMenu();
    }

    /// <param name="forceJoin">Also out of another party.</param>
    /// <param name="members">Who waits there. Without them the server is asked.</param>
    public sealed class InitData(long invitePartyId, bool forceJoin, List<PartyMemberInfo>? members = null) : MenuData
    {
        public long InvitePartyId { get; } = invitePartyId;
        public bool ForceJoin { get; } = forceJoin;
        public List<PartyMemberInfo>? Members { get; } = members;
    }
}
