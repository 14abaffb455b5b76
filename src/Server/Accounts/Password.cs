using System.Security.Cryptography;

namespace Ostrevan.Server.Accounts;

/// <summary>Recognises a password without keeping it.</summary>
static class Password
{
    /// <summary>Far more than anybody types. Everybody else waits while a password is hashed.</summary>
    public const int Longest = 10_000;

    const int SaltSize = 16, HashSize = 32, Rounds = 210_000;

    public static byte[] Hash(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltSize);
        return [.. salt, .. Derive(password, salt)];
    }

    public static bool Fits(string password, byte[]? hash) =>
        hash?.Length == SaltSize + HashSize && password.Length <= Longest
            && CryptographicOperations.FixedTimeEquals(hash.AsSpan(SaltSize), Derive(password, hash[..SaltSize]));

    static byte[] Derive(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA512, HashSize);
}
