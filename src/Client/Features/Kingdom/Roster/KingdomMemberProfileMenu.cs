namespace Ostrevan.Client;

/// <summary>Who somebody of the kingdom is, and what a higher rank can do about it.</summary>
public sealed class KingdomMemberProfileMenu : HeroProfileMenu
{
    readonly Label kingdomRankLabel = Kit.Text("", color: Palette.Brass, bold: true);
    readonly Label rankNote = Kit.Text("[ERROR_KINGDOM_RANK]", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter);
    readonly Button kickButton, demoteButton, promoteButton;
    /// <summary>Stands in the place of a rise that a kingdom with a leader has no room for.</summary>
    readonly Button handOverButton;

    KingdomMemberProfileMenu()
    {
        kickButton = Kit.Button("[KICK_HEADER]", ButtonKick);
        demoteButton = Kit.Button("[DEMOTE_HEADER]", ButtonDemote);
        promoteButton = Kit.Button("[PROMOTE_HEADER]", ButtonPromote);
        handOverButton = Kit.Button("[KINGDOM_TRANSFER_LEADERSHIP]", ButtonHandOver);
        handOverButton.Object.SetActive(false);
        MenuRoomRequest = (int)RoomType.Social;
    }

    public KingdomMemberInfo SocialMemberInfo { get; private set; } = null!;

    [Template(AssetAddressConstants.Menu_KingdomMemberProfile)]
    static SceneObject Build()
    {
        var menu = new KingdomMemberProfileMenu();
        return menu.BuildScreen(menu.kingdomRankLabel,
            Kit.EvenRow(menu.kickButton, menu.demoteButton, menu.promoteButton, menu.handOverButton).Tall(76), menu.rankNote.Object);
    }

    [Sample]
    static MenuData SampleMember(Member member) => new InitData(new KingdomMemberInfo(member, member.GetDate()), member);

    KingdomRoomInfo Room => Owner!.GetCurrentRoomController<SocialRoomController>()!.KingdomRoom!.NetRoomInfo!;
    string MemberName => TextUtility.RemoveTags(LocalizationUtility.GetName(SocialMemberInfo, NetMember));

    /// <exception cref="InvalidCastException">Nobody has said who it is.</exception>
    public override void LoadData(MenuData? menuData)
    {
        SocialMemberInfo = menuData!.As<InitData>().SocialMemberInfo;
        base.LoadData(menuData);
    }

    public override void OnPush()
    {
        RefreshKingdomMemberState();
        Object.AddComponent(new KingdomListener(RefreshKingdomMemberState));
        base.OnPush();
    }

    /// <summary>Nobody stays here who no longer belongs to the kingdom.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.LeaveKingdom)) CloseMenu();
    }

    /// <summary>Others may raise the member meanwhile. Nobody can do anything about whoever has left.</summary>
    void RefreshKingdomMemberState()
    {
        if (!this.Exists() || Owner?.GetCurrentRoomController<SocialRoomController>()?.KingdomRoom is not { NetRoomInfo: var room }
            || room.Kingdom == null) return;
        var known = KingdomMemberInfo.GetMemberInfoFromMemberId(room.MemberInfos, SocialMemberInfo.MemberId);
        SocialMemberInfo = known ?? SocialMemberInfo;
        var rights = known == null ? default : KingdomMemberActions.FindRights(room, known, NetMember!);
        foreach (var (button, isAllowed) in new[]
            { (kickButton, rights.MayKick), (demoteButton, rights.MayDemote), (promoteButton, rights.MayPromote) })
        {
            button.Interactable = isAllowed;
            button.Object.SetActive(isAllowed || !rights.IsSelf);
        }
        handOverButton.Object.SetActive(rights.MayHandOver);
        if (rights.MayHandOver) promoteButton.Object.SetActive(false);
        rankNote.Object.SetActive(known != null && rights is { IsSelf: false, MayKick: false, MayDemote: false, MayPromote: false });
        kingdomRankLabel.SetLocalizedText(DescribeRank(SocialMemberInfo.KingdomRank));
    }

    /// <summary>As the kingdom calls it, in the form that the member has chosen.</summary>
    string DescribeRank(int rank) => TextUtility.RemoveTags(
        Room.Kingdom!.GetKingdomRankTitle(rank, SocialMemberInfo.KingdomRankType, NetMember).Localize());

    void ButtonKick() => Ask("[KINGDOM_KICK_MEMBER]".Localize(MemberName), "[KICK_HEADER]",
        () => Send(MenuMessages.KickMember, SocialMemberInfo.MemberId));

    void ButtonDemote() => Move("[DEMOTE_HEADER]", MenuMessages.DemoteMember, -1);
    void ButtonPromote() => Move("[PROMOTE_HEADER]", MenuMessages.PromoteMember, 1);

    void ButtonHandOver() => Ask(
        KingdomMemberActions.DescribeHandOver(Room.Kingdom!, NetMember!, MemberName), "[TRANSFER_LEADERSHIP_HEADER]",
        () => Send(MenuMessages.TransferLeadership, SocialMemberInfo.MemberId));

    void Move(string confirm, MenuMessage<(long, int)> message, int step)
    {
        var rank = SocialMemberInfo.KingdomRank + step;
        var isSelf = SocialMemberInfo.MemberId == NetMember!.MemberId;
        Ask(KingdomMemberActions.DescribeMove(SocialMemberInfo, rank, isSelf, MemberName, DescribeRank(rank)), confirm,
            () => Send(message, (SocialMemberInfo.MemberId, rank)));
    }

    void Ask(string question, string confirm, Action act) => KingdomMemberActions.Ask(this, question, confirm, () =>
    {
        act();
        CloseMenu();
    });

    public new sealed class InitData : HeroProfileMenu.InitData
    {
        /// <summary>Asks the server for the rest.</summary>
        public InitData(KingdomMemberInfo member) : base(member.MemberId, requestMainHero: true) => SocialMemberInfo = member;

        public InitData(KingdomMemberInfo member, Member viewer) : base(member, viewer) => SocialMemberInfo = member;

        public KingdomMemberInfo SocialMemberInfo { get; }
    }
}
