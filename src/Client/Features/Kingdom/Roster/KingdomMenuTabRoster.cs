namespace Ostrevan.Client;

/// <summary>Everybody who belongs to the kingdom, and who may come or go.</summary>
public sealed class KingdomMenuTabRoster() : KingdomMenuTabPanel(KingdomMenu.TabType.Roster)
{
    const float ButtonsHeight = 76, Gap = 18;
    /// <summary>In higher cards heroes would lose their shoulders.</summary>
    const float MostHeight = 690;

    public required ItemList<KingdomMemberInfo> Members { get; init; }
    public required TWButton SortButton { get; init; }
    public required TWButton InviteButton { get; init; }

    internal static KingdomMenuTabRoster Create(Func<KingdomMenu> getMenu)
    {
        KingdomMenuTabRoster page = null!;
        var list = Kit.List(horizontal: true);
        list.Spacing = 12;
        list.CentersCells = true;
        var sort = Kit.Button("", () => page.ShowSortFilterMenu());
        var invite = Kit.CallToAction("[KINGDOM_INVITE]", () => Open(AssetAddressConstants.Menu_KingdomSendInvite));
        page = new KingdomMenuTabRoster
        {
            Members = list.Object.AddComponent(new ItemList<KingdomMemberInfo>(list, () => new KingdomRosterEntryCellView(getMenu))),
            SortButton = TWButton.On(sort), InviteButton = TWButton.On(invite),
        };
        SceneObject[] first = [sort.Object, Kit.Button("[KINGDOM_RANKS]", () => Open(AssetAddressConstants.Menu_KingdomRanks)).Object,
            Kit.Button("[KINGDOM_TITLES]", () => Open(AssetAddressConstants.Menu_KingdomTitleInformation)).Object];
        SceneObject[] last = [Kit.Button("[KINGDOM_LEAVE]", () => page.OnLeaveButton()).Object, invite.Object];
        SceneObject begin = Kit.Row(12, [.. first.Select(button => button.Growing())]),
            end = Kit.Row(12, [.. last.Select(button => button.Growing())]);
        StateTabs.Page(page, list.Object, begin, end);
        page.Object.Add(new TableLayout(isNarrow =>
        {
            var edge = TableLayout.Edge;
            var top = StateTabs.GetTop(isNarrow);
            var width = TableLayout.Width - 2 * edge;
            var rows = isNarrow ? 2 : 1;
            var room = TableLayout.Height - top - edge - rows * (ButtonsHeight + Gap);
            var height = Math.Min(MostHeight, room);
            top += (room - height) / 2;
            list.Object.At(edge, top, width, height);
            begin.At(edge, top + height + Gap, isNarrow ? width : width * 0.6f - 6, ButtonsHeight);
            if (isNarrow) end.At(edge, top + height + 2 * Gap + ButtonsHeight, width, ButtonsHeight);
            else end.At(edge + width * 0.6f + 6, top + height + Gap, width * 0.4f - 6, ButtonsHeight);
        }));
        return page;
    }

    static void Open(string address) => MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, address);

    public override void RefreshState() =>
        StateLabel.SetLocalizedText("[KINGDOM_MEMBERS_N]", RoomInfo.MemberInfos.Count, GameVariables.Inst.KingdomMaxMemberCount);

    public override void RefreshData()
    {
        if (ParentKingdomMenu.KingdomData == null) return;
        var filter = KingdomRosterFilter.Filter;
        SortButton.SetText(KingdomRosterFilterMenu.NameOf(filter.SortOrder));
        Members.Items = filter.Sort(RoomInfo.MemberInfos);
        InviteButton.Object.SetActive(NetMember!.KingdomRank >= GameVariables.Inst.KingdomInviteRank);
        var isFull = RoomInfo.MemberInfos.Count >= GameVariables.Inst.KingdomMaxMemberCount;
        InviteButton.SetText(isFull ? "[EVERY_CHAIR_TAKEN]" : "[KINGDOM_INVITE]");
        InviteButton.SetInteratable(!isFull);
        base.RefreshData();
    }

    void ShowSortFilterMenu() => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_KingdomRosterFilter,
        new KingdomRosterFilterMenu.InitData(KingdomRosterFilter.Filter, () =>
        {
            if (!this.Exists()) return;
            RefreshData();
            Members.View.Position = 0;
        }));

    /// <summary>The last one to go closes the kingdom, and the first loses the best chair.</summary>
    void OnLeaveButton()
    {
        var isLast = RoomInfo.MemberInfos.Count == 1;
        var leads = NetMember!.KingdomRank == (int)Kingdom.KingdomRankType.Leader;
        var question = isLast ? "[LEAVEDISBAND_KINGDOM_CONFIRM]" : leads ? "[LEAVE_KINGDOM_LEADER_CONFIRM]" : "[LEAVE_KINGDOM_CONFIRM]";
        var share = Kingdom.GetActiveKingdomDefenseProgress()?.GetMemberDefenseProgress(NetMember.MemberId);
        if (share is { HasShare: true }) question = $"{question.Localize()}\n{"[LEAVE_KINGDOM_SHARE]".Localize()}";
        MessageDialog.ShowRiskyQuestion("[LEAVE_KINGDOM_HEADER]", question,
            "[CANCEL_HEADER]", isLast ? "[DISBAND_HEADER]" : "[LEAVE_HEADER]", answer =>
            {
                if (answer == MessageDialog.Result.Accept && this.Exists()) ParentKingdomMenu.Send(MenuMessages.LeaveKingdom);
            });
    }
}
