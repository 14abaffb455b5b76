/*
 * Throws when the amount of a change lies outside the range that its kind accepts.
 */
using System.Globalization;
using System.Numerics;

namespace Ostrevan;

/// <summary>Refuses amounts that a change cannot apply.</summary>
static class Amounts
{
    /// <summary>
    /// A least of 0 lets a zero pass, as ChangeIntAdd needs; ChangeLongAdd passes 1 and so refuses
    /// it.
    /// </summary>
    public static void RequireAtLeast<T>(T least, T amount) where T : INumber<T>
    {
        if (amount < least) throw new InvalidOperationException("trying to add a non-positive value!");
    }

    public static void RequireNegative<T>(T amount) where T : INumber<T>
    {
        if (amount >= T.Zero)
            throw new InvalidOperationException(
                string.Create(CultureInfo.InvariantCulture, $"Value ({amount}) must be less than zero"));
    }
}
