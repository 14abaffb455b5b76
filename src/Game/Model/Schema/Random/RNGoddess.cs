namespace Ostrevan;

/// <summary>The random source of every rule that client and server evaluate alike. In reseed mode its whole
/// state is one 32-bit seed, which either side can hand to the other.</summary>
public sealed class RNGoddess
{
    public enum Algorithm { Platform, MersenneTwister, TolvensRNG1984, Count }

    // The single-precision values of 0.4999 and 0.5001: both sides must round the same numbers.
    const double BelowHalf = 0.4999f;
    const double AboveHalf = 0.5001f;

    readonly Algorithm m_algorithm;
    readonly bool m_reseed;
    readonly RNG_MersenneTwister? m_mersenneTwister;
    readonly RNG_Tolven1984? m_TolvenRand1984;
    Random? m_platformRNG;
    uint m_nextSeed;
    int m_seedCount;

    public RNGoddess(Algorithm alg, bool reseed)
    {
        m_algorithm = alg;
        m_reseed = reseed;
        switch (alg)
        {
            case Algorithm.Platform: m_platformRNG = new Random(); break;
            case Algorithm.MersenneTwister: m_mersenneTwister = new RNG_MersenneTwister(); break;
            case Algorithm.TolvensRNG1984: m_TolvenRand1984 = new RNG_Tolven1984(); break;
        }
        if (reseed) PrepareNextSeed();
    }

    /// <summary>Seeds from the clock.</summary>
    public void seed() => seed((uint)Utc.GetDate());

    public void seed(uint sd)
    {
        switch (m_algorithm)
        {
            case Algorithm.Platform: m_platformRNG = new Random((int)sd); break;
            case Algorithm.MersenneTwister: m_mersenneTwister!.seed(sd); break;
            case Algorithm.TolvensRNG1984: m_TolvenRand1984!.seed(sd); break;
        }
        m_nextSeed = sd;
        m_seedCount++;
    }

    /// <summary>One draw from 0 to 1. Rounding to single precision can give exactly 1.</summary>
    public float rand()
    {
        var value = Draw();
        if (m_reseed) PrepareNextSeed();
        return (float)value;
    }

    public float Range(float min, float max) => (max - min) * rand() + min;

    /// <summary>An integer from <paramref name="min"/> to <paramref name="max"/> − 1.</summary>
    public int Range(int min, int max) => Pick(min - BelowHalf, max - AboveHalf);

    public int RangeInclusive(int min, int max) => Pick(min - BelowHalf, max + BelowHalf);

    public int RangeInclusive(IntRange range) => RangeInclusive(range.Min, range.Max);

    public bool RandBool() => RangeInclusive(0, 1) == 1;

    public uint GetNextSeed() => m_nextSeed;

    public int GetSeedCount() => m_seedCount;

    int Pick(double low, double high) => (int)Math.Round(low + (high - low) * rand(), MidpointRounding.ToEven);

    double Draw() => m_algorithm switch
    {
        Algorithm.Platform => m_platformRNG!.NextDouble(),
        Algorithm.MersenneTwister => m_mersenneTwister!.rand(),
        Algorithm.TolvensRNG1984 => m_TolvenRand1984!.rand(),
        _ => throw new InvalidOperationException("bad alogorithm"),
    };

    void PrepareNextSeed()
    {
        if (!m_reseed) throw new InvalidOperationException("ony if reseeding");
        seed((uint)(Draw() * uint.MaxValue));
    }
}
