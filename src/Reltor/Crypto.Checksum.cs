namespace Reltor;

public static partial class Crypto
{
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
}
