using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Reltor;

/// <summary>The name hash: identifies types, fields, packed classes and requests on the wire.</summary>
public static class Crypto
{
    public static int DumbHash(string text)
    {
        var hash = 0;
        foreach (var unit in text) hash = unchecked(hash * 33 + unit);
        return hash;
    }

    /// <summary>Hashes the name of a class on the wire: the one its marking gives, otherwise its full name without the
    /// assembly names that generic arguments carry.</summary>
    public static int DumbHash(Type type) =>
        DumbHash(type.GetCustomAttribute<BlobPackAttribute>(inherit: false)?.ClassName ?? type.ToString());

    const uint ReflectedPolynomial = 0xEDB88320;

    static readonly Lazy<uint[]> checksums = new(() => [.. Enumerable.Range(0, 256).Select(value => Checksum((uint)value))]);

    /// <summary>The CRC-32 that archives and pictures use as well.</summary>
    public static uint Crc32(ReadOnlySpan<byte> bytes)
    {
        var table = checksums.Value;
        var checksum = uint.MaxValue;
        foreach (var value in bytes) checksum = table[(byte)(checksum ^ value)] ^ checksum >> 8;
        return ~checksum;
    }

    static uint Checksum(uint value)
    {
        for (var bit = 0; bit < 8; bit++) value = (value & 1) != 0 ? ReflectedPolynomial ^ value >> 1 : value >> 1;
        return value;
    }

    // Tokens that nobody can guess, and hashes by which secrets are recognised.

    const int TokenBytes = 24;

    public static string CreateCryptoString() => Convert.ToBase64String(RandomNumberGenerator.GetBytes(TokenBytes));

    /// <summary>Letters and digits only, and none that look alike.</summary>
    public static string CreateUrlSafeCryptoString() => CreateCryptoString()
        .Replace('/', 'A').Replace('+', 'B').Replace('=', 'C').Replace('0', 'D').Replace('1', 'E')
        .Replace('o', 'F').Replace('O', 'G').Replace('l', 'H').Replace('I', 'J');

    public static string Sha512(string text, int rounds)
    {
        if (rounds < 1) throw new ArgumentException("wut?");
        var digest = Encoding.UTF8.GetBytes(text);
        for (var round = 0; round < rounds; round++) digest = SHA512.HashData(digest);
        return Convert.ToBase64String(digest);
    }

    /// <summary>Hashes with a salt, as "method:rounds:salt:hash". They are quick to compute: no protection for passwords that
    /// people choose.</summary>
    public static class SaltyHash
    {
        public static string Create(string text, string method, int rounds)
        {
            var salt = CreateCryptoString();
            return $"{method}:{rounds}:{salt}:{Hash(text + salt, method, rounds)}";
        }

        public static bool Compare(string saltedHash, string token)
        {
            if (saltedHash.Split(':') is not [var method, var rounds, var salt, var hash]) throw new ArgumentException("bad hash");
            var expected = Hash(token + salt, method, int.Parse(rounds, CultureInfo.InvariantCulture));
            return CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(hash), Encoding.UTF8.GetBytes(expected));
        }

        public static string Hash(string text, string method, int rounds)
        {
            if (rounds == 0) throw new ArgumentException("0 rounds would be no hash at all!");
            return method == "SHA512" ? Sha512(text, rounds) : throw new ArgumentException("unknown hash method " + method);
        }
    }
}
