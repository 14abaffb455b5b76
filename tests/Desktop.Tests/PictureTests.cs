using Ostrevan.Desktop.Devices;
using SkiaSharp;

namespace Ostrevan.Desktop.Tests;

public sealed class PictureTests
{
    /// <summary>Folders that do not exist are made. A disk that takes nothing ends no game.</summary>
    [Fact]
    public async Task APictureIsWrittenWithTheNextFrame()
    {
        var folder = Directory.CreateTempSubdirectory("pictures");
        try
        {
            var host = new DesktopHost(null);
            var file = Path.Combine(folder.FullName, "new", "a.png");
            var saved = host.SavePicture(file);
            Assert.False(saved.IsCompleted);
            host.GivePictures(static () => new SKBitmap(4, 3));
            Assert.True(await saved);
            using var picture = SKBitmap.Decode(file);
            Assert.Equal((4, 3), (picture.Width, picture.Height));

            var refused = host.SavePicture(Path.Combine(file, "b.png"));
            host.GivePictures(static () => new SKBitmap(4, 3));
            Assert.False(await refused);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
