namespace Ostrevan.Client.Tests.Server;

/// <summary>Damages bytes in the ways in which programs and people do.</summary>
sealed class Noise(int seed)
{
    static readonly int[] extremes = [int.MinValue, -1, 0, 1, 255, 1_000_000, int.MaxValue];

    readonly Random random = new(seed);

    public int Next(int end) => random.Next(end);

    public T Pick<T>(IReadOnlyList<T> things) => things[random.Next(things.Count)];

    public Blob Damage(Blob blob)
    {
        var bytes = blob.GetBuffer()[..blob.GetSize()];
        switch (random.Next(5))
        {
            case 0:
                bytes = new byte[random.Next(400)];
                random.NextBytes(bytes);
                break;
            case 1: bytes = bytes[..random.Next(bytes.Length + 1)]; break;
            case 2: bytes = [.. bytes, .. bytes]; break;
            case 3 when bytes.Length >= sizeof(int):
                BitConverter.TryWriteBytes(bytes.AsSpan(random.Next(bytes.Length - sizeof(int) + 1)), Pick(extremes));
                break;
            default:
                for (var i = random.Next(8); i >= 0 && bytes.Length > 0; i--)
                    bytes[random.Next(bytes.Length)] ^= (byte)(1 << random.Next(8));
                break;
        }
        return new Blob(bytes, 0, bytes.Length);
    }
}
