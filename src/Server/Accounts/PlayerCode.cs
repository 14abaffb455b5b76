using System.Security.Cryptography;

namespace Ostrevan.Server.Accounts;

/// <summary>Codes that players read to each other, without what looks alike.</summary>
static class PlayerCode
{
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ23456789";
    const int Length = 8;

    /// <summary>With a digit at least, so that no word comes out.</summary>
    public static string Draw()
    {
        string code;
        do code = RandomNumberGenerator.GetString(Letters, Length);
        while (!code.Any(char.IsDigit));
        return code;
    }
}
