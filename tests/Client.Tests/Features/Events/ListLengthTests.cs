using Ostrevan.Client.Tests.Core;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Events;

/// <summary>Lists of events, seasons, mail and goals, with nothing on them, with one entry and with hundreds.</summary>
public sealed class ListLengthTests(ServerContentFixture fixture)
{
    const int Many = 300, MostSeasons = 40, Allowed = 100;

    /// <param name="Fill">Brings the account to so many entries.</param>
    /// <param name="Prepare">For what the room tells, or the menu is told.</param>
    /// <param name="Least">An entry of its own may say that there is nothing.</param>
    /// <param name="Most">Of what there is in all.</param>
    sealed record Screen(string Address, Func<VyrnMenu, ListView> Find, Func<Member, int, IEnumerable<ResourceChange>>? Fill = null,
        Func<VyrnMenu, int, VyrnMenu.MenuData?>? Prepare = null, int Least = 0, int Most = int.MaxValue);

    static readonly Dictionary<string, Screen> screens = new()
    {
        ["Mail"] = new(AssetAddressConstants.Menu_Mail, menu => ((MailMenu)menu).Mails.View, WriteMail),
        ["Events"] = new("PF_Menu_Events", menu => ((EventsMenu)menu).Events.View, Prepare: (menu, count) =>
        {
            var room = menu.Owner!.GetCurrentRoomController<EventRoomController>()!.EventsRoom!.NetRoomInfo;
            room.ActiveLiveEvents = [.. Enumerable.Repeat(room.ActiveLiveEvents![0], count)];
            return null;
        }),
        ["Season"] = new(
            AssetAddressConstants.Menu_Season, menu => ((SeasonMenuTabPanelGoals)((SeasonMenu)menu).ActivePanel!).GoalsList.View,
            (member, count) => SetTasks(member, count, "Season_AshenCourt_Spells_4", "Season_AshenCourt"),
            (_, _) => new SeasonMenu.InitData(initialTab: SeasonMenu.TabType.Goals)),
        ["Bounties"] = new(AssetAddressConstants.Menu_SelectDailyBounty, menu => ((SelectDailyBountyMenu)menu).BountyScroller,
            Prepare: (_, count) => new SelectDailyBountyMenu.InitData(
                0, [.. Enumerable.Repeat(TaskDataManager.GetTask("DailyBounty_Bronze_Goosewages")!, count)])),
        ["Ranking"] = new(LeaderboardMenu.Address, menu => ((LeaderboardMenu)menu).Leaderboard.Scroller!,
            Prepare: (_, count) => new LeaderboardMenu.InitData("", "", [.. Enumerable.Range(0, count).Select(rank =>
                new LiveEventLeaderboardEntry { MemberId = rank + 1, Name = "Odo", Points = count - rank, Rank = rank })], [], -1, null)),
        ["News"] = new("PF_Menu_News", menu => ((NewsMenu)menu).UserNews.View, Prepare: (_, count) =>
        {
            NewsManager.LoadNewsDataFromJson(JsonUtility.SerializeObject(Enumerable.Range(0, count).Select(i => new NewsData
            {
                Id = i, Heading = "[NEWS_SHOP_HEADING]", Description = "[NEWS_SHOP_DESC]", ButtonText = "[NEWS_SHOP_BUTTON]",
            })), nextNewsUpdate: 0);
            return null;
        }, Least: 1),
        // Whoever has been there every time sees all of them.
        ["Archive"] = new("PF_Menu_ArchiveLanding", menu => ((ArchiveMenu)menu).Seasons.View, (_, _) =>
            DataManager<SeasonData>.Inst!.AllData!.Select(season => new ChangeBitArrayFlagAdd(ResourceCache.SeasonPassOwned, season.Id)),
            (menu, count) =>
        {
            var seasons = DataManager<SeasonData>.Inst!.AllData!;
            return GoTo(menu, count == 0 ? seasons[0].StartDate : seasons[Math.Min(count, MostSeasons) - 1].EndDate);
        }, Most: MostSeasons),
        ["Adventures"] = new(AssetAddressConstants.Menu_Adventure, menu => ((AdventureMenu)menu).Adventures.View, Prepare: (menu, count) =>
        {
            var end = DataManager<AdventureEventData>.Inst!.AllData!.Max(adventure => adventure.EndDate);
            return GoTo(menu, count == 0 ? end : end - TimeUtility.HOURS_TO_SECONDS);
        }, Most: 1),
        ["Quest pass"] = new(AssetAddressConstants.Menu_QuestPass, menu => ((QuestPassMenu)menu).TaskPanel.Scroller.View,
            (member, count) => SetTasks(member, count, "QuestPass_Weekly_Wins", Member.TASK_CONTEXT_QUEST_PASS_ALL)),
        ["Achievements"] = new(GoalsMenu.Address, menu => ((GoalsMenu)menu).GoalAchievementsPanel.GoalTasksScroller.View,
            (member, count) => SetTasks(member, count, "Achievement_00", "Achievements")),
    };

    public static TheoryData<string, int> Cases =>
        [.. from screen in screens.Keys from count in (int[])[0, 1, Many] select (screen, count)];

    [Theory, MemberData(nameof(Cases))]
    public void EveryListWorksAtAnyLength(string name, int count)
    {
        var screen = screens[name];
        using var bench = new ListBench(fixture, screen.Address, member => screen.Fill?.Invoke(member, count) ?? []);
        var data = screen.Prepare?.Invoke(bench.Menu, count);
        bench.Open(data);
        bench.Frames(30);
        var list = screen.Find(bench.Menu);
        var expected = Math.Clamp(count, screen.Least, screen.Most);
        // A step of a season brings those before it.
        Assert.Equal(expected, expected == 0 ? list.CellCount : Math.Min(expected, list.CellCount));
        Assert.Equal(expected > 0, list.ActiveCells.Count > 0);
        Assert.Empty(ShownKeys.Find(bench.Engine));
        if (expected == 0) Assert.NotEqual("", list.WhenEmpty?.GetComponentsInChildren<Label>().First().Text ?? "");

        // The first time also loads textures, and compiles; a busy machine can be slow more than once.
        var fastest = double.MaxValue;
        for (var i = 0; i < 20 && fastest > Allowed; i++)
        {
            fastest = Math.Min(fastest, bench.Open(data).TotalMilliseconds);
            bench.Menu.CloseMenu();
            bench.Frames(60);
        }
        Assert.InRange(fastest, 0, Allowed);
    }

    static VyrnMenu.MenuData? GoTo(VyrnMenu menu, long date)
    {
        menu.NetMember!.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", (int)(date - Utc.GetDate()))));
        return null;
    }

    static IEnumerable<ResourceChange> WriteMail(Member member, int count) =>
    [
        .. member.Mails.Select(mail => new ChangeObjectRemove(mail.ResourceId)),
        .. Number(count, i => MailResource.Create(
            "[MAIL_EVENT_TITLE]", "[MAIL_EVENT_BODY]", member.GetDate() - i, i % 2 == 0 ? [new ChangeIntAdd("Coin", i + 1)] : null)),
    ];

    /// <param name="contexts">The first gets them, the others nothing.</param>
    static IEnumerable<ResourceChange> SetTasks(Member member, int count, string task, params string[] contexts) =>
    [
        .. contexts.SelectMany(context => member.ActiveGoals.GetValueOrDefault(context) ?? [])
            .Select(old => new ChangeObjectRemove(old.ResourceId)),
        .. Number(count, _ => new ChangeObjectAdd("Task",
            [new ChangeStringSet("TaskId", task), new ChangeStringSet("Context", contexts[0]),
                new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress)])),
    ];

    static IEnumerable<ResourceChange> Number(int count, Func<int, ChangeObjectAdd> create) => Enumerable.Range(0, count).Select(i =>
    {
        var change = create(i);
        change.ResourceId = 60_000_000 + i;
        return change;
    });
}
