using System.Globalization;

namespace Reltor;

/// <summary>
/// Numbers, dates and letter cases are the same on every system, as addresses, data files and recorded battles need them; the clock
/// is written as the player's system does.
/// </summary>
public static class PlainCulture
{
    public static void Use() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = Of(CultureInfo.CurrentCulture);

    static CultureInfo Of(CultureInfo system)
    {
        var plain = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        var clock = plain.DateTimeFormat;
        var own = system.DateTimeFormat;
        clock.ShortTimePattern = own.ShortTimePattern;
        clock.LongTimePattern = own.LongTimePattern;
        clock.TimeSeparator = own.TimeSeparator;
        (clock.AMDesignator, clock.PMDesignator) = (own.AMDesignator, own.PMDesignator);
        return plain;
    }
}
