namespace Ostrevan.Desktop.Drawing;

/// <summary>What is done to a picture of a stage after it has been taken, each from 0 to 1.</summary>
readonly record struct Retouch(float Glow, float DarkCorners, float Colors)
{
    public static readonly Retouch Full = new(1, 1, 1);
}
