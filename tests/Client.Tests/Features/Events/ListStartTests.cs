using Tabletop;

namespace Ostrevan.Client.Tests.Features.Events;

/// <summary>Where lists stand that show one thing after the other.</summary>
public sealed class ListStartTests(ServerContentFixture fixture)
{
    const long First = 60_000_000;
    const int Many = 60;

    /// <param name="Turn">To another content.</param>
    sealed record Screen(string Address, Func<VyrnMenu, ScrollView> Find, Action<ListBench> Turn,
        Func<Member, IEnumerable<ResourceChange>>? Fill = null);

    static readonly Dictionary<string, Screen> screens = new()
    {
        ["Kinds of mail"] = new(AssetAddressConstants.Menu_Mail, menu => ((MailMenu)menu).Mails.View,
            bench => ((MailMenu)bench.Menu).SelectCategory(MailResource.MAIL_TYPE_COLLECTED), WriteMail),
        ["Letters"] = new(AssetAddressConstants.Menu_Mail,
            menu => ((MailMenu)menu).MailSelectedGroup.GetComponentInChildren<ScrollView>(includeInactive: true)!,
            bench => ((MailMenu)bench.Menu).SelectMail(First + 2), WriteMail),
        ["Kinds of tasks"] = new(AssetAddressConstants.Menu_QuestPass, menu => ((QuestPassMenu)menu).TaskPanel.Scroller.View, bench =>
            ((QuestPassMenu)bench.Menu).TaskPanel.TaskTypeToggles[(int)QuestPassTaskPanel.TaskTypeMode.WeeklyTasks].MetroTile.Toggle!.IsOn =
                true),
        ["Orders of minions"] = new(
            AssetAddressConstants.Menu_MinionVault, menu => ((MinionVaultMenu)menu).Vault.CollectableScroller, bench =>
            {
                ((MinionVaultMenu)bench.Menu).Vault.ShowSortFilterMenu();
                bench.Await<VaultFilterMenu>().SetSortOrder(VaultFilter.FilterOrder.Oldest);
            },
            _ => Enumerable.Range(0, Many).Select(i => new ChangeObjectAdd("Minion",
                [new ChangeIntSet("MinionId", MinionData.BASE_MINION_ID + 1), new ChangeIntSet("Level", 1)]) { ResourceId = First + i })),
    };

    public static TheoryData<string, int, int> Cases =>
        [.. from screen in screens.Keys from size in ((int, int)[])[(1280, 720), (1024, 768)] select (screen, size.Item1, size.Item2)];

    [Theory, MemberData(nameof(Cases))]
    public void WhatComesNextBeginsWithItsFirst(string name, int width, int height)
    {
        var screen = screens[name];
        using var bench = new ListBench(fixture, screen.Address, member => screen.Fill?.Invoke(member) ?? []);
        bench.Engine.Screen.Resize(width, height);
        bench.Frames(15);
        var list = screen.Find(bench.Menu);
        list.Offset = list.Overflow;
        Assert.NotEqual(default, list.Offset);
        screen.Turn(bench);
        bench.Frames(15);
        Assert.Equal((default, true), (list.Offset, list.Overflow.Y > 0));
    }

    /// <summary>However much is newer, and also while the news are open.</summary>
    [Fact]
    public void TheNewsThatAreToldAreInSight()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_News, _ => []);
        NewsManager.LoadNewsDataFromJson(
            JsonUtility.SerializeObject(Enumerable.Range(0, Many).Select(i => new NewsData { Id = i, Heading = "[NEWS_SHOP_HEADING]" })),
            nextNewsUpdate: 0);
        bench.Open(new NewsMenu.InitData(Many / 2));
        var menu = (NewsMenu)bench.Menu;
        AssertInSight();
        Assert.True(menu.TryReuse(new NewsMenu.InitData(Many - 1)));
        AssertInSight();

        void AssertInSight()
        {
            bench.Frames(15);
            Assert.NotNull(menu.UserNews.View.GetCellAt(menu.CurrentNewsDataIndex));
        }
    }

    /// <summary>Long ones, of two kinds.</summary>
    static IEnumerable<ResourceChange> WriteMail(Member member) => Enumerable.Range(0, Many).Select(i =>
    {
        var letter = MailResource.Create("[MAIL_EVENT_TITLE]", string.Concat(Enumerable.Repeat("Dear me.\n", Many)), member.GetDate(),
            changes: null, mailType: i % 2 == 0 ? MailResource.MAIL_TYPE_GENERAL : MailResource.MAIL_TYPE_COLLECTED);
        letter.ResourceId = First + i;
        return letter;
    });
}
