/*
 * Opens loading screens by address on a single Loading layer and checks that they come up
 * complete. The tests cover opening without data, the bar's walk to its target, and a splash scene
 * whose figures are made while frames are already being drawn.
 */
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
        // After 0.2 seconds the bar is still on its way, since SetText sets a target instead of
        // jumping; four more frames bring it to exactly 0.5.
        Assert.InRange(menu.DisplayValue, 0.05f, 0.45f);
        bench.Frames(4);
        Assert.Equal(0.5f, menu.DisplayValue);
    }

    /// <summary>The witch's orb needs no clay, and would hang in the air before she comes.</summary>
    [Fact]
    public void PiecesStandOnTheTableWhole()
    {
        bench.Engine.Sculptor.IsAtWork = true;
        var layer = MenuSystem.Get(MenuSystem.LayerType.Loading)!;
        layer.Rectangle!.SizeDelta = new(1280, 720);
        layer.BeginPushChildMenu("PF_SplashLoadingMenu");
        var isThere = false;
        // Only rounds in which the sculptor is idle count down, so the loop lasts as long as there
        // is work and then ten rounds more.
        for (var rest = 10; rest > 0; rest -= bench.Engine.Sculptor.IsBusy ? 0 : 1)
        {
            Thread.Sleep(1);
            bench.Frames(1, 0.001f);
            // Collects the names of the witch's parts that already have vertices; empty meshes are
            // not visible yet and do not count.
            var witch = bench.Engine.Picture.Worlds.SelectMany(world => world.Meshes).Where(part => part.Mesh.VertexCount > 0)
                .Select(part => part.Mesh.Name).Where(name => name.StartsWith("Figures/Witch/", StringComparison.Ordinal)).ToList();
            // A frame without any part of her is fine, but once one is there the hat must be too.
            if (witch.Count == 0) continue;
            Assert.Contains(witch, name => name.EndsWith("/Hat", StringComparison.Ordinal));
            isThere = true;
        }
        // Without this the test would also pass if the witch never appeared.
        Assert.True(isThere);
    }
}
