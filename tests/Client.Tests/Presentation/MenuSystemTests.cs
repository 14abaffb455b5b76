using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class MenuSystemTests : IDisposable
{
    readonly Engine engine = new();
    readonly List<string> diary = [];
    readonly MenuSystem menus;
    int blocks;

    public MenuSystemTests()
    {
        menus = new MenuSystem { Layer = MenuSystem.LayerType.Popup };
        new SceneObject("Popups", new RectTransform()) { menus }.Awaken();
        menus.OnInactiveMenu += () => blocks++;
        menus.OnActiveMenu += () => blocks--;
        engine.Frame(0.1f);
    }

    public void Dispose()
    {
        menus.Object.Destroy();
        engine.Frame(0.1f);
    }

    [Fact]
    public void AMenuIsLoadedPushedEnteredAndActivatedInThisOrder()
    {
        var menu = new Diarist("A", diary) { LoadsBy = 3 };
        Push(menu, frames: 2);
        Assert.True(menu.InputBlocked);
        Assert.False(menu.Object.ActiveSelf);

        Frames(3);

        Assert.Equal(["A load", "A push", "A enter", "A activate", "A OnPushComplete"], diary);
        Assert.False(menu.InputBlocked);
        Assert.Equal(0, blocks);
    }

    [Fact]
    public void AReplacingMenuHidesAllDownToTheNextAndGivesThemBack()
    {
        Diarist bottom = new("bottom", diary), below = new("below", diary),
            over = new("over", diary) { MenuReplaceType = ReplaceType.PopOver },
            top = new("top", diary);
        foreach (var menu in new[] { bottom, below, over }) Push(menu);
        Assert.Equal("below over", Visible());
        Push(top);
        Assert.Equal("top", Visible());

        menus.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: false);
        Frames(3);

        Assert.Equal("below over", Visible());
        Assert.False(top.Exists());
        Assert.Equal(0, blocks);

        string Visible() => string.Join(
            ' ', new[] { bottom, below, over, top }.Where(menu => menu is { Object.ActiveSelf: true } && menu.Exists())
                .Select(menu => menu.Name));
    }

    /// <summary>A place may have to be loaded first.</summary>
    [Fact]
    public void AScreenThatLeavesIsNotSeenThroughTheNext()
    {
        Diarist home = new("home", diary), shop = new("shop", diary);
        Push(home);
        Push(shop);
        var place = home.HoldEntry();
        menus.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: false);
        Frames(3);
        Assert.Equal((true, false, true), (home.Object.ActiveSelf, shop.Object.ActiveSelf, shop.Exists()));
        place.Dispose();
        Frames(3);
        Assert.Equal((home, false, false), (menus.CurrentMenu, home.InputBlocked, shop.Exists()));
    }

    [Fact]
    public void AScreenIsNotSeenThroughTheOneThatComes()
    {
        Diarist map = new("map", diary), fight = new("fight", diary);
        Push(map);
        new SceneObject(fight.Name, new RectTransform()) { fight }.Awaken();
        var place = fight.HoldEntry();
        menus.BeginPushChildMenu(fight, menus);
        Frames(4);
        Assert.Equal((false, true, true), (map.Object.ActiveSelf, fight.Object.ActiveSelf, fight.InputBlocked));
        place.Dispose();
        Frames(3);
        Assert.Equal((false, false), (map.Object.ActiveSelf, fight.InputBlocked));
    }

    [Fact]
    public void AMenuThatClosesItselfWhileItLoadsLeavesTheLayerUsable()
    {
        Diarist below = new("below", diary), hasty = new("hasty", diary) { LoadsBy = int.MaxValue };
        Push(below);
        Push(hasty);
        Assert.True(menus.InputBlocked);

        hasty.CloseMenu();
        Frames(4);

        Assert.Same(below, menus.CurrentMenu);
        Assert.False(below.InputBlocked);
        Assert.Equal(0, blocks);
    }

    [Fact]
    public void AMenuThatIsClosedInItsOwnPushGivesInputBackOnce()
    {
        Diarist below = new("below", diary), sign = new("sign", diary);
        Push(below);
        menus.OnActiveMenu += () => Assert.True(blocks >= 0);
        new SceneObject("sign", new RectTransform()) { sign }.Awaken();
        menus.BeginPushChildMenu(sign, menus, pushMenuDelegate: menu => menu.CloseMenu());
        Frames(4);

        Assert.DoesNotContain("sign OnPushComplete", diary);
        Assert.Equal((below, 0, false), (menus.CurrentMenu, blocks, below.InputBlocked));
    }

    [Theory]
    [InlineData("top", "exit")]
    [InlineData("top", "pop")]
    [InlineData("top", "pop complete")]
    [InlineData("below", "enter")]
    [InlineData("below", "exit")]
    public void AMenuThatFailsWhileAnotherComesOrGoesTakesNoInputWithIt(string name, string hook)
    {
        Diarist below = new("below", diary), top = new("top", diary);
        Push(below);
        (name == "top" ? top : below).FailsAt = hook;
        Push(top);
        Assert.Equal((top, 0, false), (menus.CurrentMenu, blocks, top.InputBlocked));

        menus.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: false);
        Frames(4);
        Assert.Equal((below, 0, false), (menus.CurrentMenu, blocks, below.InputBlocked));
        Assert.False(top.Exists());
    }

    [Fact]
    public void PoppingToAMenuTakesOutAllBetween()
    {
        Diarist[] stack = [new("1", diary), new("2", diary), new("3", diary), new("4", diary)];
        foreach (var menu in stack) Push(menu);

        menus.BeginPopToMenu(stack[1]);
        Frames(4);
        Assert.Equal([stack[1], stack[0]], menus.CurrentMenus);

        menus.BeginPopAllMenus();
        Frames(4);
        Assert.Empty(menus.CurrentMenus);
        Assert.Equal(0, blocks);
    }

    /// <summary>One menu is just coming, and another waits for it.</summary>
    [Fact]
    public void WhoeverGoesBackLeavesAlsoWhatWasOnItsWay()
    {
        Diarist home = new("home", diary);
        Push(home);
        Push(new Diarist("game", diary));
        Push(new Diarist("coming", diary) { LoadsBy = 3 }, frames: 0);
        Push(new Diarist("waiting", diary), frames: 0);
        menus.BeginPopToMenu(home);
        Frames(12);
        Assert.Equal([home], menus.CurrentMenus);
        Assert.Equal(0, blocks);
    }

    /// <summary>As the card of a spell does with the screen that improves it.</summary>
    [Fact]
    public void WhoeverGoesBackKeepsTheirGoalThoughAMenuTakesAlongWhatItHasOpened()
    {
        Diarist home = new("home", diary), card = new("card", diary);
        Push(home);
        Push(card);
        Push(card.Opened = new Diarist("opened", diary));
        menus.BeginPopToMenu(home);
        Frames(12);
        Assert.Equal([home], menus.CurrentMenus);
        Assert.Equal(0, blocks);
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, 1)]
    public void TheWayBackEndsAtTheNextPrimaryMenuOrAtTheLast(int primary, int expected)
    {
        Diarist[] stack = [new("1", diary), new("2", diary), new("3", diary), new("4", diary)];
        stack[primary].PrimaryMenu = true;
        foreach (var menu in stack) Push(menu);

        stack[^1].CloseToNextPrimaryMenu();
        Frames(4);
        Assert.Equal(expected, menus.CurrentMenus.Count);
    }

    [Fact]
    public void ARefusedRoomLeavesEverythingAsItWas()
    {
        Push(new Diarist("home", diary));
        menus.OnRequestRoomChange = (_, _, onLoaded) =>
        {
            onLoaded(null);
            return default;
        };
        var visitor = new Diarist("visitor", diary) { MenuRoomRequest = 5 };
        Push(visitor);
        Assert.Equal("home", Assert.IsType<Diarist>(Assert.Single(menus.CurrentMenus)).Name);
        Assert.False(visitor.Exists());
        Assert.False(menus.InputBlocked);
        Assert.Equal(0, blocks);
    }

    [Fact]
    public void BackPopsAPopupAndABlockedMenuSwallowsWhatItSends()
    {
        var menu = new Diarist("A", diary);
        Push(menu);
        var hold = menu.HoldInput();
        menu.SendBackButtonEvent();
        Frames(3);
        Assert.True(menu.Exists());

        hold.Dispose();
        menu.SendBackButtonEvent();
        Frames(3);
        Assert.False(menu.Exists());
    }

    [Fact]
    public void AJobThatFailsGivesTheMenuBack()
    {
        var menu = new Diarist("A", diary);
        Push(menu);
        menu.DoWithBusyRef(Fail());
        Assert.True(menu.InputBlocked);
        Frames(3);
        Assert.False(menu.InputBlocked);

        static IEnumerator<Wait> Fail()
        {
            yield return Wait.NextFrame;
            throw new InvalidOperationException("The job failed.");
        }
    }

    [Fact]
    public void AMenuThatFailsToOpenLeavesThePlayerInTheOneBelow()
    {
        var below = new Diarist("below", diary);
        Push(below);
        var broken = new Broken();
        new SceneObject("broken", new RectTransform()) { broken }.Awaken();
        menus.BeginPushChildMenu(broken, menus);
        Frames(4);
        Assert.False(broken.Exists());
        Assert.False(below.InputBlocked);
        Assert.Equal((below, 0), (menus.CurrentMenu, blocks));
    }

    /// <summary>The menu between them has gone meanwhile, and for the broken one's sake nothing took its place.</summary>
    [Fact]
    public void AMenuThatFailsToOpenLeavesNothingHidden()
    {
        Diarist bottom = new("bottom", diary), between = new("between", diary),
            broken = new("broken", diary) { LoadsBy = 4, FailsAt = "push" };
        Push(bottom);
        Push(between);
        Push(broken, frames: 2);
        menus.BeginRemoveMenu(between, waitForTransition: false);
        Frames(6);
        Assert.Equal((bottom, true, 0), (menus.CurrentMenu, bottom.Object.ActiveSelf, blocks));
    }

    /// <summary>What lies open is seen, what has gone leaves nothing behind, and the top menu takes input.</summary>
    [Fact]
    public void MenusMayComeAndGoInAnyOrder()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            var random = new Random(seed);
            var all = new List<Diarist>();
            for (var i = 0; i < 14; i++)
            {
                Disturb(random, all);
                Frames(random.Next(5));
            }
            Frames(80);
            Assert.Equal((0, false), (blocks, menus.CurrentMenu?.InputBlocked ?? menus.InputBlocked));
            Assert.Equal(menus.CurrentMenus.ToHashSet(), [.. all.Where(menu => menu.Exists())]);
            var covering = menus.CurrentMenus.FindIndex(menu => menu.MenuReplaceType == ReplaceType.Replace);
            Assert.All(menus.CurrentMenus, (menu, depth) => Assert.Equal(covering < 0 || depth <= covering, menu.Object.ActiveSelf));
            menus.BeginPopAllMenus();
            Frames(8);
        }
    }

    void Disturb(Random random, List<Diarist> all)
    {
        var any = menus.CurrentMenus.ElementAtOrDefault(random.Next(4));
        switch (random.Next(8))
        {
            case 0: menus.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: false); break;
            case 1 when any != null: any.CloseMenu(); break;
            case 2 when any != null: menus.BeginRemoveMenu(any, waitForTransition: random.Next(2) == 0); break;
            case 3 when any != null: menus.BeginPopToMenu(any); break;
            default:
                all.Add(new Diarist($"{all.Count}", diary) { LoadsBy = random.Next(4), MenuReplaceType = (ReplaceType)random.Next(2) });
                Push(all[^1], frames: 0);
                break;
        }
    }

    sealed class Broken : VyrnMenu
    {
        public override void OnPush() => throw new InvalidOperationException("The menu fails.");
    }

    void Push(Diarist menu, int frames = 4)
    {
        new SceneObject(menu.Name, new RectTransform()) { menu }.Awaken();
        menus.BeginPushChildMenu(menu, menus);
        Frames(frames);
    }

    [Fact]
    public void AMenuThatIsGoneHearsNothing()
    {
        var below = new Diarist("below", diary);
        var top = new Diarist("top", diary);
        foreach (var menu in new[] { below, top }) Push(menu);
        diary.Clear();
        below.Object.Destroy();
        menus.BroadcastControllerEvent(VyrnMenu.MenuEvent_OnPushComplete);
        Assert.Equal([$"top {VyrnMenu.MenuEvent_OnPushComplete}"], diary);
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) engine.Frame(0.1f);
    }

    sealed class Diarist(string name, List<string> diary) : VyrnMenu
    {
        public string Name => name;
        /// <summary>In how many frames.</summary>
        public int LoadsBy { get; init; }
        public Diarist? Opened { get; set; }

        public override void LoadData(MenuData? menuData)
        {
            diary.Add($"{name} load");
            if (LoadsBy == 0) OnDataLoaded();
            else Engine.Tasks.Start(LoadAsync(), under: Object);
        }

        /// <summary>The hook that throws.</summary>
        public string FailsAt { get; set; } = "";

        public override void OnPush() => Note("push");
        public override void OnEnter() => Note("enter");

        public override void OnExit(bool willBePoppedOrReplaced) => FailAt("exit");

        public override void OnPop()
        {
            FailAt("pop");
            Opened?.CloseMenu();
        }

        public override void OnPopComplete() => FailAt("pop complete");

        public override void Activate(bool initial)
        {
            diary.Add($"{name} activate");
            base.Activate(initial);
        }

        public override bool OnControllerEvent(string message, object? data)
        {
            if (message == MenuEvent_OnPushComplete) diary.Add($"{name} {message}");
            return base.OnControllerEvent(message, data);
        }

        void Note(string hook)
        {
            diary.Add($"{name} {hook}");
            FailAt(hook);
        }

        void FailAt(string hook)
        {
            if (hook == FailsAt) throw new InvalidOperationException($"{name} fails at {hook}.");
        }

        IEnumerator<Wait> LoadAsync()
        {
            for (var i = 0; i < LoadsBy; i++) yield return Wait.NextFrame;
            OnDataLoaded();
        }
    }
}
