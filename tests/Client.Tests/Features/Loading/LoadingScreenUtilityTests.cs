/*
 * Follows work that runs under a shared loading screen, from the request to the closing of the
 * menu. Work writes its beginning and end into the diary, so the tests can compare the order of
 * events with the menus on the Loading layer. The utility keeps its state in statics, which is why
 * Dispose cleans it up after each test.
 */
using Tabletop;
using static Ostrevan.Client.LoadingScreenUtility;

namespace Ostrevan.Client.Tests.Features.Loading;

public sealed class LoadingScreenUtilityTests : IDisposable
{
    readonly LoadingBench bench = new(MenuSystem.LayerType.Primary, MenuSystem.LayerType.Loading);
    readonly List<string> diary = [];

    static MenuSystem Loading => MenuSystem.Get(MenuSystem.LayerType.Loading)!;

    public void Dispose()
    {
        CleanUpLoadingSystem();
        bench.Dispose();
    }

    [Fact]
    public void ManyUsersShareOneMenuUntilTheLastIsDone()
    {
        var first = DoWithLoadingScreen(Work("first", 4));
        var second = DoWithLoadingScreen(Work("second", 12));
        // The first caller's work waits for the menu it asked for, while the second, coming during
        // that wait, begins within the call.
        Assert.Equal(["second begins"], diary);
        bench.Frames(9);
        Assert.False(first.IsRunning);
        // The first work is over, but the second still holds the menu.
        Assert.Single(Loading.CurrentMenus);

        bench.Frames(15);
        Assert.Equal(["second begins", "first begins", "first ends", "second ends"], diary);
        Assert.False(second.IsRunning);
        Assert.False(IsAnyLoadingScreenActive);
        Assert.Empty(Loading.CurrentMenus);
    }

    [Fact]
    public void ALateUserKeepsTheMenuThatIsAboutToGo()
    {
        DoWithLoadingScreen(Work("first", 8));
        bench.Frames(5);
        var menu = Assert.Single(Loading.CurrentMenus);
        var above = bench.Push<LoadingBarMenu>("PF_LoadingBarMenu", new LoadingBarMenu.InitData("Unpacking"));
        bench.Frames(8);
        // No work is left, yet the first menu still exists beneath the bar menu. The second work
        // therefore starts at once and takes that same menu over.
        Assert.False(IsAnyLoadingScreenActive);

        DoWithLoadingScreen(Work("second", 10));
        Assert.Contains("second begins", diary);
        above.CloseMenu();
        bench.Frames(8);
        Assert.Same(menu, Assert.Single(Loading.CurrentMenus));
        bench.Frames(10);
        Assert.Empty(Loading.CurrentMenus);
    }

    [Fact]
    public void AMenuThatComesAfterARestartGoesAtOnce()
    {
        DoWithLoadingScreen(Work("lost", 3));
        // Cleaning up while the menu is still loading drops the waiting work, so the diary stays
        // empty, and the menu must not remain when it arrives.
        CleanUpLoadingSystem();
        bench.Frames(12);
        Assert.Empty(diary);
        Assert.Empty(Loading.CurrentMenus);

        // Here the task is already running and only its handle is passed; it also shows that the
        // utility works again after the cleanup.
        DoHandleWithLoadingScreen(bench.Engine.Tasks.Start(Work("next", 8)));
        bench.Frames(6);
        Assert.Single(Loading.CurrentMenus);
        bench.Frames(12);
        Assert.Empty(Loading.CurrentMenus);
    }

    [Fact]
    public void WorkGoesOnWithoutAMenuThatCannotBeLoaded()
    {
        // Nothing can be loaded from this address, but the work must still run to its end, and the
        // failure must not keep the next caller from getting a menu.
        var task = DoWithLoadingScreen(Work("brave", 2), "PF_Nowhere");
        bench.Frames(20);
        Assert.Equal(["brave begins", "brave ends"], diary);
        Assert.False(task.IsRunning);

        DoWithLoadingScreen(Work("next", 8));
        bench.Frames(6);
        Assert.Single(Loading.CurrentMenus);
    }

    [Fact]
    public void NothingToWaitForShowsNothing()
    {
        // A missing task or menu is accepted quietly and opens no screen, whereas missing work is
        // an error.
        Assert.False(DoHandleWithLoadingScreen(null).IsValid);
        DoHandleWithLoadingScreen(default(TaskHandle));
        BeginPopToThisMenuAndCloseWithLoadingScreen(null);
        Assert.False(IsAnyLoadingScreenActive);
        Assert.Throws<ArgumentNullException>(() => DoWithLoadingScreen(null!));
    }

    /// <summary>
    /// As an iterator it runs nothing when called: "begins" is written at the first step, and
    /// "ends" after the given number of waits.
    /// </summary>
    IEnumerator<Wait> Work(string name, int frames)
    {
        diary.Add($"{name} begins");
        for (var i = 0; i < frames; i++) yield return Wait.NextFrame;
        diary.Add($"{name} ends");
    }
}
