namespace Ostrevan;

/// <summary>Park and Miller's generator, except that the product wraps at 32 bits before the reduction.
/// The states 868985321 and 1737970642 lead to 0, which repeats for ever.</summary>
public sealed class RNG_Tolven1984
{
    const uint Modulus = 2147483647;

    uint mySeed = 1;

    public void seed(uint oneSeed) => mySeed = oneSeed == 0 ? 1 : oneSeed;

    /// <summary>The next number from 0 (included) to 1 (excluded).</summary>
    public double rand()
    {
        mySeed = mySeed * 16807 % Modulus;
        return mySeed / (double)Modulus;
    }
}
