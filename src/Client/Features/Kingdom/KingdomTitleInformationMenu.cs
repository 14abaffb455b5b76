namespace Ostrevan.Client;

/// <summary>Who did most for the kingdom last week, and what that is good for.</summary>
public sealed class KingdomTitleInformationMenu : VyrnMenu
{
    const float PopupWidth = 1000, IconSize = 92;

    public required Label WeeklyRefreshTime { get; init; }
    public required KingdomTitlePanel MasterOfCoinPanel { get; init; }
    public required KingdomTitlePanel MasterOfArmsPanel { get; init; }
    public required KingdomTitlePanel MasterOfCrestsPanel { get; init; }

    [Template(AssetAddressConstants.Menu_KingdomTitleInformation)]
    static SceneObject Build()
    {
        var menu = new KingdomTitleInformationMenu
        {
            WeeklyRefreshTime = Kit.Note(""), MasterOfCoinPanel = new("COIN"), MasterOfArmsPanel = new("ARMS"),
            MasterOfCrestsPanel = new("CRESTS"),
            MenuRoomRequest = (int)RoomType.Social,
        };
        return Kit.Popup("[KINGDOM_TITLES]", menu, PopupWidth, menu.MasterOfCoinPanel.Object, menu.MasterOfArmsPanel.Object,
            menu.MasterOfCrestsPanel.Object, Kit.Hourglass(menu.WeeklyRefreshTime));
    }

    public override void LoadData(MenuData? menuData)
    {
        Refresh();
        Object.AddComponent(new KingdomListener(Refresh));
        base.LoadData(menuData);
    }

    /// <summary>A new week may begin meanwhile.</summary>
    void Refresh()
    {
        var room = Owner?.GetCurrentRoomController<SocialRoomController>()?.KingdomRoom?.NetRoomInfo;
        // Whoever is sent away has no page any more when this is told.
        if (!this.Exists() || room?.Kingdom is not { } kingdom) return;
        var rules = GameVariables.Inst;
        var viewer = NetMember!;
        MasterOfCoinPanel.Show(kingdom.MasterOfCoin, rules.KingdomTitleMasterOfCoinStatBonus.CoinBonus, room.MemberInfos, viewer);
        MasterOfArmsPanel.Show(kingdom.MasterOfArms, rules.KingdomTitleMasterOfArmsStatBonus.HonorBonus, room.MemberInfos, viewer);
        MasterOfCrestsPanel.Show(
            kingdom.MasterOfCrests, rules.KingdomTitleMasterOfCrestsStatBonus.ExperienceBonus, room.MemberInfos, viewer);
        MecUtility.BeginUpdateCountdownLabel(WeeklyRefreshTime, GameVariables.GetNextWeeklyReset(viewer.GetDate()), viewer.GetDateOffset(),
            () => WeeklyRefreshTime.SetLocalizedText("[REFRESHES_SOON]"), "[REFRESHES_IN_N]");
    }

    /// <summary>One title with those who hold it.</summary>
    public sealed class KingdomTitlePanel
    {
        readonly string key;
        readonly Label bonus = Kit.Text("", color: Palette.Good, bold: true), holders = Kit.Text("", bold: true);

        public KingdomTitlePanel(string title)
        {
            key = $"KINGDOM_TITLE_{title}";
            Object = Kit.Row(20, Kit.Icon(AssetAddressUtility.KingdomIcons($"title_{title.ToLowerInvariant()}"), IconSize).Object,
                Kit.Column(2, Kit.Note($"[{key}]", Palette.Brass), holders, Kit.Note($"[{key}_ABOUT]")).Sized(flexible: 1), bonus.Object);
            Object.Add(Kit.Ornament("row"));
            Object.GetComponent<HorizontalGroup>()!.Padding = new Padding(20, 14);
        }

        public SceneObject Object { get; }

        public void Show(IEnumerable<KingdomTitleResource> titles, float percent, IEnumerable<KingdomMemberInfo> members, Member viewer)
        {
            var names = members.Where(member => titles.Any(title => title.MemberId == member.MemberId))
                .Select(member => LocalizationUtility.GetName(member, viewer)).ToArray();
            holders.PlainText = names.Length == 0 ? "[KINGDOM_TITLE_NONE]".Localize()
                : LocalizationUtility.CreateLocalizedListString(names);
            bonus.SetLocalizedText($"[{key}_BONUS]", percent.Localize());
        }
    }
}
