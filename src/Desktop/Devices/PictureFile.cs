using SkiaSharp;

namespace Ostrevan.Desktop.Devices;

static class PictureFile
{
    /// <exception cref="IOException">The file cannot be written.</exception>
    public static void Write(SKBitmap picture, string file)
    {
        using var stream = File.Create(file);
        picture.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>Disposes of the picture. False when the disk does not take it.</summary>
    public static bool TryWrite(SKBitmap picture, string file)
    {
        using (picture)
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                Write(picture, file);
                return true;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The picture cannot be saved: {exception.Message}");
                return false;
            }
        }
    }
}
