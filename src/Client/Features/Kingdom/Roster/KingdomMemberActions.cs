using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>What a player can do about another member of the kingdom, or about the own place in it.</summary>
sealed class KingdomMemberActions
{
    const int SecondsOfNews = 5 * 60;
    const string RankTooLow = "[ERROR_KINGDOM_RANK]";

    readonly KingdomMenu menu;
    readonly KingdomMemberInfo member;
    readonly Member viewer;
    readonly Kingdom kingdom;
    readonly KingdomRights rights;

    KingdomMemberActions(KingdomMenu menu, KingdomMemberInfo member)
    {
        var room = menu.SocialRoomInfo!;
        (this.menu, this.member, viewer, kingdom) = (menu, member, menu.NetMember!, room.Kingdom!);
        rights = FindRights(room, member, viewer);
    }

    string Name => TextUtility.RemoveTags(LocalizationUtility.GetName(member, viewer));

    public static KingdomRights FindRights(KingdomRoomInfo room, KingdomMemberInfo member, Member viewer) => new(
        viewer.KingdomRank, member.KingdomRank, member.MemberId == viewer.MemberId, room.GetHighestMemberRank(),
        room.GetHighestActiveMemberRank(viewer.GetDate()));

    public static void Show(KingdomMenu menu, KingdomMemberInfo member) => new KingdomMemberActions(menu, member).Show();

    void Show()
    {
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Popup, Menu_QuickOptionsPopup, new QuickOptionsPopupMenu.InitData(Name, [.. Describe()])
            {
                TitleIconAddress = AssetAddressUtility.KingdomRankIcon(member.KingdomRank),
                    SubTitle = rights.IsSelf ? "" : DescribeLastVisit(),
            });
    }

    /// <summary>What the server has told of those who are here is some moments old.</summary>
    string DescribeLastVisit()
    {
        var now = viewer.GetDate();
        return now - member.LastSeenDate < SecondsOfNews ? "[LAST_ACTIVE_NOW]" : "[LAST_ACTIVE:_N]".Localize(
            TimeUtility.GetTimeSincePeriodStringDynamic(member.LastSeenDate, now, out var units).Localize(units));
    }

    IEnumerable<QuickOptionsPopupMenu.Option> Describe()
    {
        var id = member.MemberId;
        var others = new PlayerOptions(menu, member.MemberId, member.Name, kingdom.KingdomId);
        // About themselves, players read only what they can do.
        if (!rights.IsSelf || rights.MayPromote) yield return DescribePromotion();
        if (!rights.IsSelf || rights.MayDemote)
            yield return new("[KINGDOM_DEMOTE]", Offer(rights.MayDemote, AskToDemote), TitleOf(Math.Max(member.KingdomRank - 1, 0)))
            {
                // One reason is enough for both ways.
                WhyNot = rights.MayPromote || rights.MayHandOver ? null : RankTooLow,
            };
        yield return new("[VIEW_DETAILS]", Offer(true, () => menu.Send(MenuMessages.ShowKingdomMember, id)));
        if (rights.IsSelf) yield break;
        yield return others.InviteFriend;
        yield return others.InviteToParty;
        yield return new("[KINGDOM_KICK]", Offer(rights.MayKick, () =>
            Ask("[KINGDOM_KICK_MEMBER]".Localize(Name), "[KICK_HEADER]", () => menu.Send(MenuMessages.KickMember, id))))
        {
            WhyNot = RankTooLow,
        };
        yield return others.Block;
        yield return others.Report;
    }

    QuickOptionsPopupMenu.Option DescribePromotion()
    {
        var title = TitleOf(Math.Min(member.KingdomRank + 1, (int)Kingdom.KingdomRankType.Leader));
        return rights.MayHandOver
            ? new("[KINGDOM_TRANSFER_LEADERSHIP]", Offer(true, AskToHandOver), title)
            : new(rights.IsSelf ? "[KINGDOM_PROMOTE_SELF]" : "[KINGDOM_PROMOTE]", Offer(rights.MayPromote, AskToPromote), title);
    }

    string TitleOf(int rank) =>
        TextUtility.RemoveTags(kingdom.GetKingdomRankTitle(rank, member.KingdomRankType, viewer).Localize());

    void AskToPromote()
    {
        var rank = member.KingdomRank + 1;
        Ask(DescribeMove(member, rank, rights.IsSelf, Name, TitleOf(rank)), "[PROMOTE_HEADER]",
            () => menu.Send(MenuMessages.PromoteMember, (member.MemberId, rank)));
    }

    void AskToDemote()
    {
        var rank = member.KingdomRank - 1;
        Ask(DescribeMove(member, rank, rights.IsSelf, Name, TitleOf(rank)), "[DEMOTE_HEADER]",
            () => menu.Send(MenuMessages.DemoteMember, (member.MemberId, rank)));
    }

    /// <summary>Whoever moves themselves is spoken to, and a leader reads what becomes of the kingdom.</summary>
    public static string DescribeMove(KingdomMemberInfo member, int rank, bool isSelf, string name, string title)
    {
        var isRise = rank > member.KingdomRank;
        if (!isSelf) return (isRise ? "[KINGDOM_PROMOTE_MEMBER]" : "[KINGDOM_DEMOTE_MEMBER]").Localize(name, title);
        var isLeader = member.KingdomRank == (int)Kingdom.KingdomRankType.Leader;
        var question = isRise ? "[KINGDOM_PROMOTE_SELF_CONFIRM]"
            : isLeader ? "[KINGDOM_DEMOTE_LEADER_CONFIRM]" : "[KINGDOM_DEMOTE_SELF_CONFIRM]";
        return question.Localize(title);
    }

    void AskToHandOver() => Ask(DescribeHandOver(kingdom, viewer, Name), "[TRANSFER_LEADERSHIP_HEADER]",
        () => menu.Send(MenuMessages.TransferLeadership, member.MemberId));

    /// <param name="name">Of whoever leads from then on.</param>
    public static string DescribeHandOver(Kingdom kingdom, Member viewer, string name) =>
        "[KINGDOM_TRANSFER_LEADERSHIP_MEMBER]".Localize(name, TextUtility.RemoveTags(LocalizationUtility.GetName(kingdom, viewer)));

    /// <summary>The menu or the member may have gone while the popup was open.</summary>
    Func<bool>? Offer(bool isAllowed, Action act) => !isAllowed ? null : () =>
    {
        if (!menu.Exists() || menu.SocialRoomInfo is not { } room) return true;
        if (KingdomMemberInfo.GetMemberInfoFromMemberId(room.MemberInfos, member.MemberId) != null) act();
        else MessageDialog.ShowError("[ERROR_OUT_OF_DATE]");
        return true;
    };

    void Ask(string question, string confirm, Action act) => Ask(menu, question, confirm, act);

    /// <summary>Does nothing for a menu that has gone meanwhile.</summary>
    public static void Ask(VyrnMenu menu, string question, string confirm, Action act) =>
        MessageDialog.ShowRiskyQuestion("[ARE_YOU_SURE_HEADER]", question, "[CANCEL_HEADER]", confirm, answer =>
        {
            if (answer == MessageDialog.Result.Accept && menu.Exists()) act();
        });
}
