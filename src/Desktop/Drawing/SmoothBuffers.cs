namespace Ostrevan.Desktop.Drawing;

/// <summary>Which pictures have several samples a pixel, for smooth edges.</summary>
static class SmoothBuffers
{
    /// <summary>As many as the window of a graphics card has by itself.</summary>
    public const int WindowSamples = 4;

    /// <summary>How many a pixel gets; 1 for hard edges.</summary>
    public static int Samples { get; set; } = WindowSamples;

    public static bool AreAvailable => Samples > 1 && (AreWantedAtAnyPrice || !GraphicsCard.IsMissing);

    /// <summary>For pictures that are kept. In a running game, a processor that draws in place of a graphics card has better things to
    /// do.</summary>
    public static bool AreWantedAtAnyPrice { get; set; }

    /// <summary>Whether the window has other edges than the world is to have. That of a processor has hard ones, which a picture that is
    /// kept should not.</summary>
    public static bool AreWantedForWindow =>
        GraphicsCard.IsMissing ? AreWantedAtAnyPrice && Samples > 1 : Samples != WindowSamples;
}
