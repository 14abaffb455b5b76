namespace Ostrevan;

/// <summary>MT19937. A new generator is seeded with 0, not with the reference default.</summary>
public sealed class RNG_MersenneTwister
{
    const int N = 624;
    const int M = 397;

    readonly uint[] state = new uint[N];
    int pNext;
    int left;

    public RNG_MersenneTwister() => seed(0);

    public void seed(uint oneSeed)
    {
        initialize(oneSeed);
        reload();
    }

    /// <summary>The next number from 0 (included) to 1 (excluded).</summary>
    public double rand()
    {
        if (left == 0) reload();
        left--;
        var y = state[pNext++];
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

    void reload()
    {
        for (var i = 0; i < N - M; i++) state[i] = twist(state[i + M], state[i], state[i + 1]);
        for (var i = N - M; i < N - 1; i++) state[i] = twist(state[i + M - N], state[i], state[i + 1]);
        state[N - 1] = twist(state[M - 1], state[N - 1], state[0]);
        pNext = 0;
        left = N;
    }

    static uint twist(uint m, uint s0, uint s1) => m ^ (mixBits(s0, s1) >> 1) ^ ((s1 & 1) * 0x9908B0DF);

    static uint mixBits(uint u, uint v) => (u & 0x80000000) | (v & 0x7FFFFFFF);
}
