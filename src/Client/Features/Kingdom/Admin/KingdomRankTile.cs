namespace Ostrevan.Client;

/// <summary>What one rank may do, and how those are called who hold it. Players choose between the two titles of their own
/// rank.</summary>
static class KingdomRankTile
{
    const float BadgeSize = 92, TitlesWidth = 400, TitleHeight = 58, AuthorHeight = 28, PenSize = 60;
    const int Titles = 2;

    /// <summary>The highest first.</summary>
    /// <param name="menu">Of a member of the kingdom.</param>
    /// <param name="edit">Writes new titles for a rank; none for those who only look.</param>
    public static void AddAll(SceneObject list, VyrnMenu menu, Action<int>? edit = null)
    {
        var room = menu.Owner!.GetCurrentRoomController<SocialRoomController>()!.KingdomRoom!.NetRoomInfo;
        for (var rank = (int)Kingdom.KingdomRankType.Leader; rank >= 0; rank--) list.Add(Create(rank, room, menu, edit));
    }

    static SceneObject Create(int rank, KingdomRoomInfo room, VyrnMenu menu, Action<int>? edit)
    {
        var isOwn = menu.NetMember!.KingdomRank == rank;
        var name = Kit.Text("[GOALS_RANK_N]".Localize((int)Kingdom.KingdomRankType.Count - rank), bold: true).Object;
        var head = isOwn ? Kit.Row(16, name, Kit.Note("[KINGDOM_YOUR_RANK]", Palette.Light).Object.Sized(flexible: 1)) : name;
        var group = new ToggleGroup();
        var titles = Kit.Column(
            6, [.. Enumerable.Range(0, Titles).Select(form => CreateTitle(rank, form, room.Kingdom!, room.MemberInfos, menu, group))]);
        titles.Add(group);
        SceneObject[] pen = edit == null ? [] : [Kit.IconButton("SA_MenuIcons[quill]", () => edit(rank), PenSize).Object];
        var tile = Kit.Row(20, [Kit.Icon(AssetAddressUtility.KingdomRankBadgeIcon(rank), BadgeSize).Object,
            Kit.Column(4, head, Kit.Note($"[RANK_PERMISSIONS_{rank}]").Object).Sized(flexible: 1), titles.Sized(width: TitlesWidth),
            .. pen]);
        tile.Add(Kit.Ornament("row"));
        tile.GetComponent<HorizontalGroup>()!.Padding = new Padding(20, 12);
        return tile;
    }

    static SceneObject CreateTitle(
        int rank, int form, Kingdom kingdom, IEnumerable<KingdomMemberInfo> members, VyrnMenu menu, ToggleGroup group)
    {
        var viewer = menu.NetMember!;
        var title = kingdom.GetKingdomRankTitle(rank, form, viewer, out var usual);
        var author = title == usual ? ""
            : kingdom.GetUgcMemberName(kingdom.GetKingdomRankTitleLastEditedMemberId(rank, form), viewer, members);
        SceneObject[] lines = author == "" ? [Line(Kit.Text("", bold: true), title.Localize())]
            : [Line(Kit.Text("", bold: true), title.Localize()), Line(Kit.Note(""), "[LAST_EDITED_BY]".Localize(author))];
        if (viewer.KingdomRank != rank) return Kit.Column(0, lines);
        var choice = Kit.Choice(group, () => Choose(form, menu), author == "" ? TitleHeight : TitleHeight + AuthorHeight, lines);
        choice.SetWithoutNotify(viewer.KingdomRankNameType == form);
        return choice.Object;
    }

    static SceneObject Line(Label label, string text)
    {
        label.PlainText = text;
        label.Wraps = false;
        label.Shrinks = true;
        return label.Object;
    }

    static void Choose(int form, VyrnMenu menu)
    {
        if (form != menu.NetMember!.KingdomRankNameType) menu.Send(MenuMessages.ChooseRankTitle, form);
    }
}
