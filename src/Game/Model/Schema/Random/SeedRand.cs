namespace Ostrevan;

/// <summary>A source of seeds, and a small generator whose state the caller holds.</summary>
public static class SeedRand
{
    public static int CreateSeed() => Random.Shared.Next();

    public static int Next(ref int seed)
    {
        var product = seed * 134775813;
        var next = product + 1;
        return seed = next < 0 ? ~product : next;
    }
}
