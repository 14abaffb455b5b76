using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Hub;

public sealed class HubPopupTests : IDisposable
{
    const string Login = "PF_Menu_DailyLoginRewards", Calendar = "PF_Menu_Session", News = "PF_Menu_Interstitials",
        Battles = "PF_Menu_HowToPlay_BattleChangesAP", Nudge = "PF_Menu_Tutorial",
        Offer = "PF_Menu_FlashOffer";

    readonly Engine engine = OneGame.Begin();
    readonly ServerContentFixture content;
    readonly Member member;

    public HubPopupTests(ServerContentFixture content)
    {
        this.content = content;
        member = SampleAccounts.CreateMember(content.Content);
        Mark(isSeen: false);
        Screens.Register(engine);
    }

    public void Dispose() => engine.Close();

    static MenuSystem Primary => MenuSystem.Get(MenuSystem.LayerType.Primary)!;
    static AnchorBase Hub => Primary.GetMenu<AnchorBase>();

    ResourceChange NoOffer => new ChangeNavigate(member.Offers[0].ResourceId, new ChangeIntSet("Priority", 0));

    void Change(params ResourceChange[] changes) => member.ApplyChangeSet(ChangeSet.Of(0, changes));

    /// <summary>Today's surprises.</summary>
    void Mark(bool isSeen) => Change([.. new[] { AccountFlag.DailyLoginRewardSeen, AccountFlag.DailyHolidayGiveawaySeen }.Select(flag =>
        isSeen ? (ResourceChange)new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)
            : new ChangeBitArrayFlagRemove("AccountFlags", (int)flag))]);

    void Enter(params string[] screens)
    {
        foreach (var address in screens)
            if (!engine.Templates.Exists(address))
                engine.Templates.Register(address, () => new SceneObject(address, new RectTransform()) { new VyrnMenu() });
        engine.Assets.Load<Template>("PF_Menu_AnchorBase", template =>
            ScreenPreview.Open(template!, "PF_Menu_AnchorBase", member, SampleAccounts.CreateHub(content.Content, member)));
        for (var i = 0; i < 60; i++) engine.Frame(0.1f);
    }

    static string[] Asked() => [.. Primary.GetCurrentRoomController()!.NetClient!.GetSyncList().Select(request => request.SyncName)];
    static string? Shown() => Primary.CurrentMenu?.Object.Source?.Name;

    [Fact]
    public void TheDaysRewardComesUpOnceAndGivesNewsARest()
    {
        Change(new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.DailyHolidayGiveawaySeen));
        Enter(Login, News);
        Assert.Equal(Login, Shown());
        Assert.Equal(["Anchor_DailyLoginRewards_Seen"], Asked());
        Assert.Equal(member.GetDate() + 300, Hub.NextPopupVisibleTime, 5.0);
    }

    /// <summary>The surprises come up when the player is home again.</summary>
    [Fact]
    public void NothingComesUpOverAPlaceToWhichThePlatformLeads()
    {
        StructureController.OnDeepLinkReceived("menu0=Shop");
        Enter(Login, News);
        StructureController.ResetMonitorPlatformEventValues();
        Assert.Equal("PF_Menu_AnchorBase", Shown());
        Assert.Empty(Asked());
        Hub.OnEnter();
        for (var i = 0; i < 30; i++) engine.Frame(0.1f);
        Assert.Equal(Login, Shown());
    }

    [Theory]
    [InlineData(false, Calendar, "Anchor_DailyHolidayGiveaway_Seen")]
    [InlineData(true, Login, "Anchor_DailyHolidayGiveaway_Seen", "Anchor_DailyLoginRewards_Seen")]
    public void TheGiveawayOfAnEventComesFirstUntilItIsCollected(bool isCollected, string shown, params string[] asked)
    {
        var holiday = DataManager<HolidayEventData>.Inst!.AllData![0];
        Change(new ChangeIntSet("DateOffset", (int)(holiday.StartDate + 60 - Utc.GetDate())));
        if (isCollected)
            Change(new ChangeNavigate(
                member.GetHolidayEventProgressById(holiday.Id)!.ResourceId, new ChangeBitArrayFlagAdd("CollectedDailyFlags", 0)));
        Enter(Calendar, Login);
        Assert.Equal(shown, Shown());
        Assert.Equal(asked, Asked());
    }

    /// <summary>Whoever comes so far in their first evening still hears of that day's door.</summary>
    [Fact]
    public void NobodyHasSeenAGiveawayThatIsNotYetOpenToThem()
    {
        Change(
            new ChangeIntSet("DateOffset", (int)(DataManager<HolidayEventData>.Inst!.AllData![0].StartDate + 60 - Utc.GetDate())),
            new ChangeBitArrayFlagRemove("AccountFlags", (int)AccountFlag.LiveEventsUnlocked));
        Enter(Calendar, Login);
        Assert.Equal(["Anchor_DailyLoginRewards_Seen"], Asked());
    }

    [Fact]
    public void WhoeverLeavesAGiftLyingIsNotAskedAgain()
    {
        Mark(isSeen: true);
        Change(NoOffer, new ChangeBitArrayFlagRemove("CollectedFreebies", 1));
        Enter();
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        Assert.IsType<FreebieInterstitialMenu>(popups.CurrentMenu).CloseMenu();
        for (var i = 0; i < 30; i++) engine.Frame(0.1f);
        Hub.OnEnter();
        for (var i = 0; i < 30; i++) engine.Frame(0.1f);
        Assert.Null(popups.CurrentMenu);
    }

    /// <summary>It would swallow the press that somebody is about to make.</summary>
    [Fact]
    public void NothingComesUpUnderAMovingHand()
    {
        var hand = 0;
        engine.Steps.Add(FrameStep.Update, () =>
        {
            if (hand < 100) engine.Devices.Post(new DeviceEvent(DeviceEventKind.PointerMove, Value: new(100 + hand++)));
        });
        Enter(Login);
        Assert.Equal("PF_Menu_AnchorBase", Shown());
        for (var i = 0; i < 100; i++) engine.Frame(0.1f);
        Assert.Equal(Login, Shown());
    }

    [Fact]
    public void NothingComesUpUnderAnOpenMenu()
    {
        VyrnMenu? open = null;
        engine.Steps.Add(FrameStep.Update, () =>
        {
            if (open == null && MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is AnchorBase)
                MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, Calendar, pushMenuDelegate: menu => open = menu);
        });
        Enter(Login, Calendar);
        Assert.Equal((Calendar, "PF_Menu_AnchorBase"), (open!.Object.Source?.Name, Shown()));
        open.CloseMenu();
        for (var i = 0; i < 30; i++) engine.Frame(0.1f);
        Assert.Equal(Login, Shown());
    }

    [Fact]
    public void AnOfferComesUpOnADayWithoutSurprises()
    {
        Mark(isSeen: true);
        var product = Array.Find(DataManager<ShopProductData>.Inst!.AllData!, product => product is { IsIAP: false, IsValid: true })!;
        Change(
            new ChangeNavigate(member.Offers[0].ResourceId,
                [new ChangeStringSet("ProductGuid", product.Id!), new ChangeIntSet("PopupInterval", 1000)]));
        Enter(Login, Offer);
        Assert.Equal(Offer, Shown());
        Assert.Equal(member.GetDate() + 1000, UserPreferences.Menu.NextOfferDisplayDate, 5.0);
        Assert.False(Hub.CheckPopupFlashOffer(member.GetDate()));
    }

    [Theory]
    [InlineData(false, Battles, null)]
    [InlineData(true, Nudge, "Generic_TutorialComplete")]
    public void OneLessonIsTaughtAtATime(bool knowsBattles, string taught, string? asked)
    {
        Mark(isSeen: true);
        var ready = new ChangeObjectAdd("Task",
        [
            new ChangeStringSet("TaskId", "Goals_Progress_Story_1"), new ChangeStringSet("Context", "Goals_Progress"),
            new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_Complete),
        ]);
        Change([.. Enumerable.Range(0, 5).Select(_ => ready.Clone()),
            new ChangeLongSet("LastResetDate", GameVariables.GetLastDailyReset(member.GetDate()))]);
        Change(NoOffer);
        if (knowsBattles) Change(new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.BasicBattle));
        Enter(Battles, Nudge);
        Assert.Equal(taught, Assert.Single(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenus).Object.Source?.Name);
        Assert.Equal(asked == null ? [] : [asked], Asked());
    }

    [Fact]
    public void WhatTheGameDoesNotHaveYetStaysAwayAndUnseen()
    {
        Change(NoOffer);
        Mark(isSeen: true);
        Enter();
        Assert.Same(Hub, Primary.CurrentMenu);
        Assert.Empty(Asked());
        Assert.Equal(-1, Hub.NextPopupVisibleTime);
    }
}
