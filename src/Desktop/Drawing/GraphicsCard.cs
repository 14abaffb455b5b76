namespace Ostrevan.Desktop.Drawing;

/// <summary>What the graphics driver tells of itself, once there is a window.</summary>
static class GraphicsCard
{
    const string LinuxCards = "/dev/dri";

    public static string Name => Gl.Read(Gl.RendererText);
    public static string Vendor => Gl.Read(Gl.VendorText);
    public static string Version => Gl.Read(Gl.VersionText);

    /// <summary>The width in pixels.</summary>
    public static int LargestTexture => Gl.ReadNumber(Gl.LargestTextureNumber);

    /// <summary>That a pixel can have.</summary>
    public static int MostSamples => Gl.ReadNumber(Gl.MostSamplesNumber);

    /// <summary>Whether the processor draws in its place.</summary>
    public static bool IsMissing => IsProcessor(Name);

    public static bool IsProcessor(string name) => name.Contains("llvmpipe", StringComparison.Ordinal)
        || name.Contains("softpipe", StringComparison.Ordinal) || name.Contains("Microsoft Basic Render", StringComparison.Ordinal);

    /// <summary>Whether the system has one to offer. Its name is known only when there is a window.</summary>
    public static bool IsLikely => Environment.GetEnvironmentVariable("LIBGL_ALWAYS_SOFTWARE") is null or "" or "0" or "false"
        && (!OperatingSystem.IsLinux()
            || Directory.Exists(LinuxCards) && Directory.EnumerateFileSystemEntries(LinuxCards, "renderD*").Any());
}
