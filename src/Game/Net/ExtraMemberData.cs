using System.Globalization;

namespace Ostrevan;

/// <summary>What a message says of its sender beside the name. What is missing or no number keeps its default.</summary>
public sealed class ExtraMemberData
{
    public ExtraMemberData(string text)
    {
        var parts = text.Split(',');
        int Read(int position, int fallback) =>
            position < parts.Length
                && int.TryParse(parts[position], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : fallback;

        (CharacterId, Level, KingdomId, IsDeveloper) = (Read(0, 0), Read(1, 1), Read(2, -1), Read(3, 0) == 1);
        (Platform, PortraitFrameIndex) = (Read(4, -1), Read(6, 0));
        CrossNetworkFilter = Read(5, -1) is var filter and >= 0 and < (int)CrossNetworkFilterType.Count
            ? (CrossNetworkFilterType)filter : CrossNetworkFilterType.Invalid;
    }

    public int CharacterId { get; }
    public int Level { get; }
    public int KingdomId { get; }
    public bool IsDeveloper { get; }
    public int Platform { get; }
    public CrossNetworkFilterType CrossNetworkFilter { get; }
    public int PortraitFrameIndex { get; }
}
