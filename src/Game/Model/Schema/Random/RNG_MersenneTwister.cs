namespace Ostrevan;

/// <summary>MT19937. A new generator is seeded with 0, not with the reference default.</summary>
public sealed class RNG_MersenneTwister
{
    const int N = 624;
    const int M = 397;

    readonly uint[] state = new uint[N];
    int pNext;

    public RNG_MersenneTwister() => seed(0);

    public void seed(uint oneSeed)
    {
        initialize(oneSeed);
        pNext = 0;
    }

    /// <summary>The next number from 0 (included) to 1 (excluded).</summary>
    public double rand()
    {
        reload();
        var y = state[pNext];
        pNext = (pNext + 1) % N;
        y ^= y >> 11;
        y ^= (y << 7) & 0x9D2C5680;
        y ^= (y << 15) & 0xEFC60000;
        y ^= y >> 18;
        return y * (1.0 / 4294967296.0);
    }

    void initialize(uint seed)
    {
        state[0] = seed;
        for (var i = 1; i < N; i++)
            state[i] = 1812433253 * (state[i - 1] ^ (state[i - 1] >> 30)) + (uint)i;
    }

    /// <summary>Only the next word: who seeds anew after each draw needs two of them.</summary>
    void reload() => state[pNext] = twist(state[(pNext + M) % N], state[pNext], state[(pNext + 1) % N]);

    static uint twist(uint m, uint s0, uint s1) => m ^ (mixBits(s0, s1) >> 1) ^ ((s1 & 1) * 0x9908B0DF);

    static uint mixBits(uint u, uint v) => (u & 0x80000000) | (v & 0x7FFFFFFF);
}
