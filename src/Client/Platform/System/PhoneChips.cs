using System.Globalization;

namespace Ostrevan.Client;

/// <summary>How good a picture the graphics chips of phones manage, which small computers have, too.</summary>
static class PhoneChips
{
    const int VeryLow = 0, Low = 1, Medium = 2, High = 3, VeryHigh = 4;
    const int NumberStart = 12, NumberLength = 3, LastNamedAdreno = 799, OldSystem = 8, LowScreen = 720;

    /// <summary>Until which number; each series begins with weak ones again.</summary>
    static readonly (int Last, int Quality)[] adrenos =
    [
        (429, VeryLow), (499, Low), (512, VeryLow), (530, Low), (599, Medium), (612, VeryLow), (619, Low), (630, Medium),
        (650, High), (699, VeryHigh), (705, VeryLow), (710, Low), (720, Medium), (LastNamedAdreno, High),
    ];

    /// <summary>The first that stands in the name counts, as some names begin with others.</summary>
    static readonly (string[] Names, int InFlagship, int Elsewhere)[] malis =
    [
        (["G710"], High, High),
        (["G510"], Medium, Low),
        (["G31", "G51", "G71"], Low, VeryLow),
        (["G52", "G72"], Medium, Low),
        (["G57", "G68", "G610"], High, Medium),
        (["G7"], High, High),
        (["G6"], High, Medium),
        (["G5"], High, Low),
        (["G"], High, VeryLow),
    ];

    /// <param name="chip">As its driver calls it, such as "Adreno (TM) 640".</param>
    /// <param name="system">Has the first digit of its version as the twelfth letter.</param>
    /// <returns>A level of quality; null for what is no such chip.</returns>
    public static int? FindQuality(string chip, string model, string system, int screenHeight)
    {
        var isFlagship = Has(model, "Galaxy S") || Has(model, "Galaxy Note");
        // Those of large laptops are named otherwise.
        return chip.StartsWith("Adreno", StringComparison.Ordinal) ? OfAdreno(ReadNumber(chip, NumberStart, NumberLength), isFlagship)
            : Has(chip, "Mali") ? OfMali(chip, isFlagship, ReadNumber(system, NumberStart - 1, 1), screenHeight)
            : Has(chip, "PowerVR") ? OfPowerVR(chip)
            : Has(chip, "Tegra") ? Medium : null;
    }

    static int OfAdreno(int? number, bool isFlagship) => number switch
    {
        null => VeryLow,
        > LastNamedAdreno => isFlagship ? High : Medium,
        _ => Array.Find(adrenos, series => number <= series.Last).Quality,
    };

    static int OfMali(string chip, bool isFlagship, int? systemVersion, int screenHeight)
    {
        if (Has(chip, "Mali-T")) return isFlagship && Has(chip, "Mali-T8") ? Low : VeryLow;
        if (!Has(chip, "Mali-G")) return systemVersion is null or < OldSystem ? VeryLow : screenHeight <= LowScreen ? Low : Medium;
        var (_, inFlagship, elsewhere) = Array.Find(malis, series => Array.Exists(series.Names, name => Has(chip, name)));
        return isFlagship ? inFlagship : elsewhere;
    }

    static int OfPowerVR(string chip) =>
        Has(chip, "GT7") || Has(chip, "GT8") ? Medium : Has(chip, "GM9") || Has(chip, "GX6") ? Low : VeryLow;

    static bool Has(string text, string part) => text.Contains(part, StringComparison.Ordinal);

    static int? ReadNumber(string text, int start, int length) => text.Length >= start + length
        && int.TryParse(text.AsSpan(start, length), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
