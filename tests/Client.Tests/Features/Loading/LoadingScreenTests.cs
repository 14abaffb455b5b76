namespace Ostrevan.Client.Tests.Features.Loading;

public sealed class LoadingScreenTests : IDisposable
{
    readonly LoadingBench bench = new(MenuSystem.LayerType.Loading);

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData("PF_SplashLoadingMenu")]
    [InlineData("PF_SyncLoadingMenu")]
    [InlineData("PF_BaseLoadingMenu")]
    [InlineData("PF_LoadingScreenMenu")]
    [InlineData("PF_DownloadProgressMenu")]
    [InlineData("GameNotifications/PF_Menu_Notifications")]
    public void EveryMenuOpensWithoutData(string address)
    {
        var menu = bench.Push<VyrnMenu>(address);
        Assert.True(menu.IsLoaded);
        Assert.True(menu.IsOwnersActiveMenu());
    }

    [Fact]
    public void TheBarGoesWhereItIsTold()
    {
        var menu = bench.Push<LoadingBarMenu>("PF_LoadingBarMenu", new LoadingBarMenu.InitData("Unpacking"));
        Assert.Equal(("Unpacking", 0), (menu.MessageLabel!.Text, menu.DisplayValue));
        menu.SetText("Sorting", 0.5f);
        bench.Frames(2);
        Assert.InRange(menu.DisplayValue, 0.05f, 0.45f);
        bench.Frames(4);
        Assert.Equal(0.5f, menu.DisplayValue);
    }
}
