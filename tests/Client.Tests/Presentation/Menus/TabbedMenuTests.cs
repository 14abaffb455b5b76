using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Menus;

public sealed class TabbedMenuTests : IDisposable
{
    readonly Engine engine = new();
    readonly MenuSystem menus = new() { Layer = MenuSystem.LayerType.Popup };
    readonly List<string> diary = [];
    readonly Tabs menu = new();

    public TabbedMenuTests()
    {
        Screens.Register(engine);
        new SceneObject("Popups", new RectTransform()) { menus }.Awaken();
        Page[] pages = [new("0", diary), new("1", diary), new("2", diary), new("3", diary)];
        Kit.TabbedScreen("Tabs", menu, [.. pages.Select(page => (page.Name, Kit.Page(page)))]).Awaken();
        menu.SetInitialTab(1);
        Frames(1);
    }

    Page this[int index] => (Page)menu.TabButtons[index]!.ActivatedPanel!;

    public void Dispose()
    {
        menus.Object.Destroy();
        Frames(1);
    }

    [Fact]
    public void OnlyTheInitialPageShowsAndHearsOfTheMenu()
    {
        Push();
        Assert.Equal([false, true, false, false], menu.TabButtons.Select(tab => tab!.ActivatedPanel!.Object.ActiveSelf));
        Assert.Equal(this[1], menu.ActivePanel);
        diary.Clear();
        menu.ToggleOnTab(1);
        Assert.Empty(diary);
        menu.ToggleOnTab(2);
        Assert.Equal(["1 exit", "2 enter"], diary);
    }

    [Fact]
    public void TheShouldersGoRoundTheTabsThatCanBeUsed()
    {
        Push();
        menu.TabButtons[2]!.SetLocked(locked: true, lockedLevel: 12);
        menu.TabButtons[0]!.Object.SetActive(false);
        Assert.True(menu.ChangeTab(1));
        Assert.Equal(3, menu.ActiveTabIndex);
        Assert.True(menu.ChangeTab(1));
        Assert.Equal(1, menu.ActiveTabIndex);
        menu.TabButtons[3]!.SetLocked(locked: true, lockedLevel: 0);
        Assert.False(menu.ChangeTab(-1));
        Assert.Equal("12", menu.TabButtons[2]!.LockedLabel!.Text);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 1)]
    public void APageThatNeedsARoomShowsOnlyThere(bool isAdmitted, int shown)
    {
        Push();
        var room = new Room();
        menus.OnRequestCurrentRoom = () => room;
        menus.OnRequestRoomChange = (_, type, onLoaded) => MecUtility.DoActionAfterCertainAmountOfFrames(2, () =>
        {
            if (isAdmitted) room.Type = type;
            onLoaded(isAdmitted ? room : null);
        });
        this[3].RoomRequest = (int)RoomType.Shop;
        menu.ToggleOnTab(3);
        Assert.False(this[3].Object.ActiveSelf);
        Frames(6);
        Assert.Equal(shown, menu.ActiveTabIndex);
        Assert.Equal(shown, Array.FindIndex(menu.TabButtons, tab => tab!.ActivatedPanel!.Object.ActiveSelf));
        Assert.True(menu.TabButtons[shown]!.IsOn);
    }

    void Push()
    {
        menus.BeginPushChildMenu(menu, menus);
        Frames(6);
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) engine.Frame(0.1f);
    }

    sealed class Tabs : VyrnTabbedMenu;

    sealed class Page(string name, List<string> diary) : VyrnTabPanel
    {
        public string Name => name;
        public override void OnEnter() => diary.Add($"{name} enter");
        public override void OnExit(bool willBePoppedOrReplaced) => diary.Add($"{name} exit");
    }

    sealed class Room : RoomController
    {
        public int Type { get; set; } = (int)Ostrevan.RoomType.Anchor;
        public override int RoomType => Type;

        public override void EnterRoom(ReltorClientRoom clientRoom)
        {
        }

        public override TaskHandle PushBaseMenu() => default;
    }
}
