using System.Security.Cryptography;
using System.Text;

namespace Ostrevan.Utility;

/// <summary>Digests as lower-case hexadecimal text.</summary>
public static class HashUtility
{
    public static class HashSha256
    {
        /// <summary>Empty when there is no such file.</summary>
        public static string ComputeFileHash(string filePath)
        {
            if (!File.Exists(filePath)) return "";
            using var file = File.OpenRead(filePath);
            return Convert.ToHexStringLower(SHA256.HashData(file));
        }

        public static string ComputeHash(string rawData) => ComputeHash(Encoding.UTF8.GetBytes(rawData));

        public static string ComputeHash(byte[]? rawData) =>
            rawData == null ? "" : Convert.ToHexStringLower(SHA256.HashData(rawData));
    }

    public static class HashHMACSha256
    {
        /// <summary>Key and data are taken as ASCII; any other character counts as a question mark.</summary>
        public static string ComputeHash(string rawData, string secretKey) =>
            Convert.ToHexStringLower(
                HMACSHA256.HashData(Encoding.ASCII.GetBytes(secretKey), Encoding.ASCII.GetBytes(rawData)));
    }

    public static class HashMD5
    {
        public static string GetMD5Hash(string input) =>
            Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));
    }
}
