/*
 * Drives the download overlay frame by frame on a bench with a single Overlay layer. Downloads are
 * announced through the static ShowProgress, which reaches the display pushed in the constructor,
 * and the tests read its alpha and bar once enough frames have passed for the fade.
 */
namespace Ostrevan.Client.Tests.Features.Loading;

public sealed class DownloadProgressTests : IDisposable
{
    const long TenMegabytes = 10 * 1024 * 1024;

    readonly LoadingBench bench = new(MenuSystem.LayerType.Overlay);
    readonly DownloadProgressDisplay display;

    public DownloadProgressTests() => display = bench.Push<DownloadProgressDisplay>("PF_DownloadProgressMenu");

    float Alpha => display.CanvasController.Alpha;

    public void Dispose() => bench.Dispose();

    [Fact]
    public void AllDownloadsAreOneSum()
    {
        // Both downloads have the same size, so the bar must show (0.5 * 10 + 1 * 10) / 20 = 0.75.
        AssetOperation half = new() { PercentComplete = 0.5f }, done = new() { IsDone = true };
        Assert.Equal(0, Alpha);
        DownloadProgressDisplay.ShowProgress(half, TenMegabytes);
        DownloadProgressDisplay.ShowProgress([done], [TenMegabytes]);
        bench.Frames(4);
        Assert.Equal((1, 0.75f), (Alpha, display.DownloadProgressBar.DisplayValue));

        half.IsDone = true;
        bench.Frames(3);
        // The new download arrives in the middle of the fade-out. It must bring the display back
        // to full alpha and start from 0, without the finished downloads in the sum.
        Assert.InRange(Alpha, 0.1f, 0.9f);
        DownloadProgressDisplay.ShowProgress(new AssetOperation(), TenMegabytes);
        bench.Frames(4);
        Assert.Equal((1, 0), (Alpha, display.DownloadProgressBar.DisplayValue));
    }

    [Fact]
    public void ADownloadOfUnknownSizeShowsAnEmptyBar()
    {
        // With a total of zero bytes the share would be 0 / 0, and that must not reach the bar as
        // NaN.
        DownloadProgressDisplay.ShowProgress(new AssetOperation(), 0);
        bench.Frames(2);
        Assert.Equal(0, display.DownloadProgressBar.DisplayValue);
    }

    [Fact]
    public void TextsOfTheStartStayUntilTheyAreGivenUp()
    {
        var operation = new AssetOperation();
        DownloadProgressDisplay.ShowProgress(operation, TenMegabytes);
        // The text and value set here outlast the finished operation and hold the display open
        // until DisableOverridenValues lets it fade.
        display.SetTextImmediate("Almost", 0.9f);
        operation.IsDone = true;
        bench.Frames(8);
        Assert.Equal((1, 0.9f, "Almost"), (Alpha, display.DownloadProgressBar.DisplayValue, display.TextLabel!.Text));

        display.DisableOverridenValues();
        bench.Frames(8);
        Assert.Equal(0, Alpha);
    }
}
