namespace Ostrevan.Client;

/// <summary>How a building is seen, as one looks at all of them or flies to one.</summary>
enum TownDistance
{
    Far,
    /// <summary>The eye is on its way there.</summary>
    Approached,
    Close,
    /// <summary>Softly, beyond the one that is looked at.</summary>
    Behind,
    InTheWay,
}
