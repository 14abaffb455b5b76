using System.Globalization;

namespace Ostrevan;

/// <summary>Where one flag of a bit array lies: 32 flags to a word, each word a field of its own.</summary>
static class BitArrayFlag
{
    const int BitsPerWord = 32;

    public static string WordName(string key, int flag) => key + WordIndex(flag);

    /// <summary>The name of the array, from the name of the word that holds the flag.</summary>
    public static string Key(string wordName, int flag) => wordName[..^WordIndex(flag).Length];

    public static int Mask(int flag) => 1 << flag % BitsPerWord;

    static string WordIndex(int flag) => (flag / BitsPerWord).ToString(CultureInfo.InvariantCulture);
}
