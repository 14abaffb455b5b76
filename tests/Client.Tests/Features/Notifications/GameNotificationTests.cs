using Ostrevan.Client.Tests.Features.Loading;
using Tabletop;
using static Ostrevan.Client.GameNotificationMenu;

namespace Ostrevan.Client.Tests.Features.Notifications;

public sealed class GameNotificationTests : IDisposable
{
    readonly LoadingBench bench = new(MenuSystem.LayerType.Loading, MenuSystem.LayerType.Notification);
    readonly GameNotificationMenu menu;

    public GameNotificationTests() => menu = bench.Push<GameNotificationMenu>("GameNotifications/PF_Menu_Notifications");

    GameNotificationEntry? Entry => menu.Object.GetComponentInChildren<GameNotificationEntry>();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void NoticesComeOneAfterTheOther()
    {
        ShowGameNotification("First", "", "");
        ShowGameNotification("Second", "", "", notificationType: GameNotificationMenu.NotificationType.Count);
        Assert.Equal(["First", "Second"], SeenTitles(90));
        Assert.False(menu.Object.ActiveSelf);
    }

    [Fact]
    public void WhatIsHeldBackLetsOthersPass()
    {
        DisableNotificationContext(GameNotificationContext.ResourceReward, GameNotificationContext.HeroLevelUp);
        ShowGameNotification("Reward", "", "", notificationContext: GameNotificationContext.ResourceReward);
        ShowGameNotification("News", "", "");
        Assert.Equal(["News"], SeenTitles(60));

        EnableNotificationContext(GameNotificationContext.HeroLevelUp);
        Assert.Empty(SeenTitles(20));
        EnableNotificationContextAll();
        Assert.Equal(["Reward"], SeenTitles(60));
    }

    [Fact]
    public void NoticesWaitForTheEndOfALoadingScreen()
    {
        var loading = MenuSystem.Get(MenuSystem.LayerType.Loading)!;
        loading.BeginPushChildMenu("PF_SplashLoadingMenu");
        bench.Frames(5);
        ShowGameNotification("Reset", "", "");
        Assert.Empty(SeenTitles(20));
        loading.BeginPopAllMenus();
        Assert.Equal(["Reset"], SeenTitles(40));
    }

    [Fact]
    public void ANoticeComesWithItsPictures()
    {
        ShowGameNotification("Goal", "", "SA_MenuIcons[lamp]");
        for (var frame = 0; frame < 20 && Entry == null; frame++) bench.Frames();
        Assert.All([Entry!.Icon, Entry.HeaderBackground!], picture => Assert.True(picture.Image!.Object.ActiveSelf));
    }

    [Fact]
    public void ANoticeCanBePressedOnceAndOnlyWithSomethingToDo()
    {
        var presses = 0;
        ShowGameNotification("Open", "", "", onNotificationSelected: () => presses++);
        ShowGameNotification("Plain", "", "");
        bench.Frames(5);
        Entry!.NotificationButton!.Click();
        Entry.NotificationButton.Click();
        Assert.Equal(1, presses);

        bench.Frames(45);
        Assert.Equal("Plain", Entry!.TitleText.Text);
        Assert.False(Entry.NotificationButton!.Interactable);
        Assert.False(Entry.ImageGroup.BlocksRaycasts);
    }

    [Fact]
    public void WhoGetsNothingForHisGearHearsWhy()
    {
        RoomNotices.TellOfSalvage([new ChangeObjectRemove(7)]);
        bench.Frames(5);
        Assert.Equal("[SALVAGE_HELP_BROUGHT]", Entry!.Text.Text);
    }

    [Fact]
    public void PiecesTakenApartTogetherTellOneSumForEachResource()
    {
        ChangeIntAdd[] gained = [new("Coin", 27), new("ShardArmor", 9), new("Coin", 22), new("ShardArmor", 8)];
        RoomNotices.TellOfSalvage([new ChangeObjectRemove(1), .. gained]);
        bench.Frames(5);
        ChangeIntAdd[] sums = [new("Coin", 49), new("ShardArmor", 17)];
        Assert.Equal(RewardUtility.GetDisplayResourceRewards(sums, iconFirst: true), Entry!.Text.Text);
        Assert.Equal(27, gained[0].Value);
    }

    [Fact]
    public void ANewMenuTakesOverAndForgetsWhatWasHeldBack()
    {
        DisableNotificationContext(GameNotificationContext.EnemyDefeated);
        ShowGameNotification("Old", "", "", notificationContext: GameNotificationContext.EnemyDefeated);
        menu.Object.Destroy();
        bench.Frames(1);
        ShowGameNotification("Nobody hears", "", "");

        var next = bench.Push<GameNotificationMenu>("GameNotifications/PF_Menu_Notifications");
        ShowGameNotification("New", "", "", notificationContext: GameNotificationContext.EnemyDefeated);
        bench.Frames(6);
        Assert.Equal("New", next.Object.GetComponentInChildren<GameNotificationEntry>()!.TitleText.Text);
    }

    List<string> SeenTitles(int frames)
    {
        var titles = new List<string>();
        for (var i = 0; i < frames; i++)
        {
            bench.Frames(1);
            if (Entry is { } entry && !titles.Contains(entry.TitleText.Text)) titles.Add(entry.TitleText.Text);
        }
        return titles;
    }
}
