namespace Ostrevan.Desktop.Drawing;

/// <summary>What is done to a picture of a stage after it has been taken. Its numbers go from 0 to 1.</summary>
/// <param name="HasFineGlow">The glow is rounder, and takes longer.</param>
readonly record struct Retouch(float Glow, float DarkCorners, float Colors, bool HasFineGlow)
{
    public static readonly Retouch Full = new(1, 1, 1, HasFineGlow: true);
}
