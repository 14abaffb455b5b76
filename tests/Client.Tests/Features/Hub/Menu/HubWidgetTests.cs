using Tabletop;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Client.Tests.Features.Hub.Menu;

/// <summary>The hub's buttons as other screens use them.</summary>
public sealed class HubWidgetTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture, _ => new ChangeBitArrayFlagRemove("CollectedFreebies", 0));

    public void Dispose() => hub.Dispose();

    static T Place<T>(T component) where T : Component =>
        SceneObject.Create(component.GetType().Name, transform: new RectTransform()).AddComponent(component);
    static TWImage Picture() => Place(new TWImage { Image = Place(new Image()) });
    static MenuNotificationIcon Badge() => MenuNotificationIcon.OnCorner(SceneObject.Create("Corner", transform: new RectTransform()));

    [Theory]
    [InlineData(new[] { RestrictedStatus.None, RestrictedStatus.None, RestrictedStatus.OutOfStock }, true, 2)]
    [InlineData(new[] { RestrictedStatus.OutOfStock, RestrictedStatus.Unavaliable }, true, 0)]
    [InlineData(new[] { RestrictedStatus.Unavaliable, RestrictedStatus.Unavaliable }, false, 0)]
    [InlineData(new RestrictedStatus[0], false, 0)]
    public void AFollowerIsShownWhileSomethingCanBeBoughtSometime(RestrictedStatus[] products, bool isShown, int count)
    {
        var badge = Badge();
        var button = Place(
            new AnchorFollowerButton { FollowerImage = Picture(), FollowerLabel = Place(new Label()), NotificationIcon = badge });
        button.SetData("Merchant", hub.Member, [.. products.Select(status => new Product(status))], out var shouldShow, null);
        Assert.Equal((isShown, count > 0), (shouldShow, badge.Object.ActiveSelf));
        if (count > 0) Assert.Equal($"{count}", badge.NotificationLabel.Text);
    }

    [Fact]
    public void ATabInUseStaysUsableWhenItIsLocked()
    {
        var tab = Place(new AnchorTabButton
        {
            AnchorTab = AnchorTabType.Tavern, Toggle = Place(new VyrnToggle()), LockedLevelLabel = Place(new Label()),
            OnParent = Place(new Image()).Rectangle!, OffParent = Place(new Image()).Rectangle!,
        });
        List<AnchorTabType> chosen = [];
        tab.OnSelectedEvent += chosen.Add;

        tab.SetLocked(true, 7);
        Assert.Equal((false, "7"), (tab.IsInteractable, tab.LockedLevelLabel!.Text));
        tab.SetLocked(true, 0);
        Assert.Equal("", tab.LockedLevelLabel.Text);
        tab.SetLocked(false, 0);

        tab.OnToggled(true);
        Assert.Equal([AnchorTabType.Tavern], chosen);
        Assert.Equal((true, false), (tab.OnParent.Object.ActiveSelf, tab.OffParent.Object.ActiveSelf));
        tab.SetIsOn(true);
        tab.SetLocked(true, 7);
        Assert.False(tab.IsInteractable);
        tab.SetLocked(false, 7);
        Assert.False(tab.IsInteractable);
    }

    [Fact]
    public void AHolidayDecoratesItsRowAndTheWayToTheTasks()
    {
        var list = hub.Menu.TimedEventsList;
        var holiday = DataManager<HolidayEventData>.Inst!.AllData![0];
        Assert.Equal((false, holiday.BackgroundAddress), FindDecoration());
        holiday.TasksIconAddressOverride = holiday.IconAddress;
        holiday.TaskBackgroundAddressOverride = "EnvironmentRender_01";
        var own = FindDecoration();
        holiday.TasksIconAddressOverride = null;
        holiday.TaskBackgroundAddressOverride = null;
        Assert.Equal((true, "EnvironmentRender_01"), own);
        Assert.Equal((false, holiday.BackgroundAddress), FindDecoration());

        (bool HasTasksIcon, string? Place) FindDecoration()
        {
            hub.Menu.RefreshHolidayEventList();
            hub.Frames(30);
            var row = list.Scroller.ActiveCells.OfType<HolidayEventButton>().First();
            return (list.TasksIcon.IsImageOverriden(), row.BackgroundImage.Image!.OverrideSprite?.Name);
        }
    }

    [Fact]
    public void TimedEventsTellHowFarTheyHaveCome()
    {
        var events = hub.Menu.TimedEventsList.Events;
        Assert.Equal(
            [HolidayEventsList.TimedEventType.HolidayEvent, HolidayEventsList.TimedEventType.Freebie,
                HolidayEventsList.TimedEventType.Adventure, HolidayEventsList.TimedEventType.QuestPass],
            events.Select(timed => timed.Type));
        var rows = hub.Menu.TimedEventsList.Scroller.ActiveCells.OfType<HolidayEventButton>().ToArray();
        Assert.Equal("2 / 40", rows[0].ProgressBar.TextValue!.Text);
        Assert.NotEqual("0%", rows[2].ProgressBar.TextValue!.Text);
    }

    [Fact]
    public void ATimedEventShowsWhatItsTaskBrings()
    {
        var row = hub.Menu.TimedEventsList.Scroller.ActiveCells.OfType<HolidayEventButton>().First();
        var task = hub.Member.GetTaskByResourceId(hub.Member.HolidayEvents[0].TaskResourceId)!;
        var offers = hub.Menu.Owner!.GetCurrentRoomController<AnchorRoomController>()!.AnchorRoom!.NetRoomInfo;
        var reward = offers.HolidayEventRewardRecipes![task.TaskId.ToLowerInvariant()][0];
        Assert.Equal((true, reward.GetAmount().Localize()), (row.RewardGroup.ActiveSelf, row.RewardAmountLabel.Text));
    }

    [Fact]
    public void SeveralAdventuresShareARow()
    {
        var row = hub.Menu.TimedEventsList.Scroller.ActiveCells.OfType<HolidayEventButton>().Last();
        var turns = new[] { 10, 20, 30 }.Select(percent => new TimedEvent(HolidayEventsList.TimedEventType.Adventure, -1, "[ADVENTURE]", "")
        {
            Value = percent, Maximum = 100, ProgressKey = "[N_PERCENT]", IsComplete = percent == 20,
        }).ToArray();
        row.SetData(turns[0] with { Turns = turns }, dateOffset: 0);
        List<(string?, bool)> seen = [];
        for (var i = 0; i < 4; i++)
        {
            seen.Add((row.ProgressBar.TextValue!.Text, row.EventCompleteGroup.ActiveSelf));
            hub.Frames(HolidayEventButton.AdventureCycleTime + 1, delta: 1);
        }
        Assert.Equal([("10%", false), ("20%", true), ("30%", false), ("10%", false)], seen);
    }

    sealed class Product(RestrictedStatus status) : PurchasableItem
    {
        public override string Id => "";
        public override ResourceChange[]? GetResourceChanges(bool resetCachedValues = false) => null;

        public override RestrictedStatus IsPurchaseRestricted(Member member, long date, out long unlockDate, out int restrictedData)
        {
            unlockDate = -1;
            restrictedData = -1;
            return status;
        }

        public override bool ShowNotificationIcon(Member member) => true;
    }
}
