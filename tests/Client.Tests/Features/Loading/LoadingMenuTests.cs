/*
 * Tests the loading menus and their smaller parts: fade timing, background, tips, dots, the shared
 * turning icon and the gem matcher. Menus are pushed on the bench's Loading layer, while the Popup
 * layer below holds a menu whose fade wishes can be picked up. Dots and icon are built by hand as
 * scene objects outside the layers, so their tests destroy those roots themselves.
 */
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Loading;

public sealed class LoadingMenuTests : IDisposable
{
    readonly LoadingBench bench = new(MenuSystem.LayerType.Popup, MenuSystem.LayerType.Loading);

    public void Dispose() => bench.Dispose();

    /// <summary>
    /// A negative value leaves the choice open, so the popup's 0.5 and 0.25 are taken. Zero is a
    /// real choice and must not be replaced, as the second row shows with its duration of 0.
    /// </summary>
    [Theory]
    [InlineData(-1, -1, 0.5f, 0.25f)]
    [InlineData(0, 2, 0, 2)]
    public void MenusMayWishForTheFadeThatTheDataLeavesOpen(float duration, float delay, float fadeIn, float wait)
    {
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        var popup = new Wisher();
        new SceneObject("Popup", new RectTransform()) { popup }.Awaken();
        popups.BeginPushChildMenu(popup, popups);
        bench.Frames(4);
        var menu = bench.Push<LoadingMenu>("PF_LoadingScreenMenu", new LoadingMenu.InitData(fadeInDuration: duration, fadeInDelay: delay));
        Assert.Equal((fadeIn, wait), (menu.FadeInDuration, menu.FadeInDelay));
    }

    [Fact]
    public void AShortWaitIsNeverSeen()
    {
        var menu = bench.Push<LoadingMenu>("PF_SyncLoadingMenu");
        bench.Frames(2);
        Assert.Equal(0, menu.MenuCanvasGroup!.Alpha);
        // Input is blocked from the start, even while the menu is still invisible.
        Assert.True(menu.MenuCanvasGroup.BlocksRaycasts);

        menu.CloseMenu();
        bench.Frames(2);
        Assert.False(menu.Exists());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheTableShowsOnlyWhereThereIsNoOtherPicture(bool hasPicture)
    {
        var menu = bench.Push<LoadingMenu>(
            AssetAddressConstants.Menu_LoadingScreen, new LoadingMenu.InitData(hasPicture ? AssetAddressUtility.DungeonBackground(1) : ""));
        Assert.Equal(hasPicture, menu.Object.GetComponentInChildren<TableAtNight>() == null);
    }

    [Fact]
    public void TheTipOfACallerComesAgainAndAgain()
    {
        var menu = bench.Push<TooltipLoadingMenu>(
            AssetAddressConstants.Menu_TooltipLoadingScreen, new TooltipLoadingMenu.InitData("GOOSE", "", 0, 0));
        // Shortened so that several rounds of fading fit into the 40 frames, which make 4 seconds.
        menu.TipShowTime = 0.2f;
        var rounds = 0;
        for (var frame = 0; frame < 40; frame++)
        {
            var before = menu.LoadingTipsGroup!.Alpha;
            bench.Frames();
            // A round counts in the frame where alpha arrives at 1 from below, so a tip that
            // simply stays visible adds nothing.
            if (before < 1 && menu.LoadingTipsGroup.Alpha == 1) rounds++;
            Assert.Equal("[LOADING_TIP_GOOSE]", menu.LoadingTipBodyLabel!.Text);
        }
        Assert.InRange(rounds, 2, 4);
    }

    [Fact]
    public void DotsWalkInThirteenFrames()
    {
        var dots = new Label();
        var menu = new LoadingMenu { LoadingText = dots };
        var root = new SceneObject("Menu", new RectTransform()) { menu, new SceneObject("Dots", new RectTransform()) { dots } }.Awaken();
        root.SetActive(true);
        List<string> seen = [];
        for (var frame = 0; frame < 14; frame++)
        {
            bench.Frames();
            seen.Add(dots.Text);
        }
        // No dots, one and two last three frames each, three dots last four: 3 + 3 + 3 + 4 = 13.
        // The fourteenth frame starts again with an empty text.
        Assert.Equal(["", "", "", ".", ".", ".", "..", "..", "..", "...", "...", "...", "...", ""], seen);
        root.Destroy();
    }

    [Fact]
    public void TheTurningIconStaysWhileSomebodyWaits()
    {
        var root = LoadingIconOverlay.Build(order: 9).Awaken();
        var overlay = root.GetComponent<LoadingIconOverlay>()!;
        var second = LoadingIconOverlay.Build(order: 9).Awaken();
        // Only one overlay may live at a time, so the second removes itself on waking.
        Assert.False(second.Exists());
        Component one = overlay, other = overlay.CanvasGroupController!;
        // Hiding before any show must do no harm. Afterwards one is shown twice but hidden once,
        // and that single Hide is enough to release it, leaving other as the last to wait.
        LoadingIconOverlay.Hide(one);
        LoadingIconOverlay.Show(one);
        LoadingIconOverlay.Show(one);
        LoadingIconOverlay.Show(other);
        LoadingIconOverlay.Hide(one);
        bench.Frames(7);
        Assert.Equal((1, true), (overlay.CanvasGroupController!.Alpha, overlay.LoadingIcon!.ActiveSelf));

        LoadingIconOverlay.Hide(other);
        bench.Frames(1);
        // The icon stays active while the overlay fades, and is switched off only when alpha has
        // reached 0.
        Assert.True(overlay.LoadingIcon.ActiveSelf);
        bench.Frames(4);
        Assert.Equal((0, false), (overlay.CanvasGroupController.Alpha, overlay.LoadingIcon.ActiveSelf));
        root.Destroy();
    }

    /// <summary>
    /// The end is exclusive and the whole run is taken: in 0, 1, 1, 1 the match is 1..4, and five
    /// equal gems give 0..5 rather than the first three. Two pairs side by side are no match, and
    /// -1 stands for null.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 1, 2, 3, 4 }, -1, -1)]
    [InlineData(new[] { 0, 1, 1, 1 }, 1, 4)]
    [InlineData(new[] { 2, 2, 2, 2, 2, 0 }, 0, 5)]
    [InlineData(new[] { 2, 2, 0, 0 }, -1, -1)]
    public void ThreeEqualNeighboursAreAMatch(int[] gems, int start, int end) =>
        Assert.Equal(start < 0 ? null : start..end, LoadingGems.FindMatch(gems));

    sealed class Wisher : VyrnMenu
    {
        public override float LoadingMenuFadeDuration => 0.5f;
        public override float LoadingMenuFadeDelay => 0.25f;
    }
}
