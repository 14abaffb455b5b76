namespace Ostrevan;

/// <summary>Levels that a piece was given for nothing, and the rarities that they need. It brings nothing for them when it is taken apart.
/// </summary>
public readonly record struct GivenLevels(int From, int To, int Rarities)
{
    public int Count => To - From;
}
