/*
 * Checks that a fader, which swaps between two images, ends on the address asked for last and
 * reports the addresses that were fully shown.
 */
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class ImageFaderTests : IDisposable
{
    const string Candle = "SA_ChatEmojis[icon_candle]", Goose = "SA_ChatEmojis[icon_goose]", Soup = "SA_ChatEmojis[icon_soup]";

    readonly AssetBench bench = new();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void TheLatestPictureIsTheOneThatStays()
    {
        var fader = ImageFader.Create();
        var done = new List<string>();
        fader.Object.Awaken();
        Change(Candle, frames: 8);
        // Asking for the picture that is already shown must not report it again.
        Change(Candle, frames: 8);
        Assert.Equal([Candle], done);

        // Two frames leave the goose half faded in, so the soup overtakes it and the goose is not
        // reported.
        Change(Goose, frames: 2);
        Assert.InRange(fader.ActiveImage.Image!.Alpha, 0, 0.9f);
        Change(Soup, frames: 12);
        Assert.Equal([Candle, Soup], done);
        Assert.True(fader.ActiveImage.IsSetAddress(Soup));
        // False sorts before true, so the inactive image comes first with 0.
        Assert.Equal([0f, 1f],
            new[] { fader.FirstImage, fader.SecondImage }.OrderBy(image => image == fader.ActiveImage).Select(image => image.Image!.Alpha));

        void Change(string address, int frames)
        {
            fader.ChangeImage(address, () => done.Add(address));
            bench.Frames(frames);
        }
    }
}
