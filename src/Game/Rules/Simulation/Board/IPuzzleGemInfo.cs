/*
 * Gives read access to a gem's values, with the colour as a number.
 */
namespace Ostrevan;

public interface IPuzzleGemInfo
{
    int Id { get; }
    int BigLevel { get; }
    int Color { get; }
    int Type { get; }
    byte DamageMultiplier { get; }
}
