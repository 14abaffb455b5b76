using System.Globalization;

namespace Reltor;

/// <summary>A chat room that the player belongs to, with its messages in order of arrival.</summary>
[BlobPack("Reltor.Server.ReltorServerRoom_Chat+ChatRoomInfo")]
public sealed class ChatRoomInfo
{
    [BlobPack] public long ChatRoomId;
    [BlobPack] public string UniqueId = "";
    [BlobPack] public List<ChatMessageInfo> ChatMessages = [];

    /// <summary>Counted on the client.</summary>
    public int UnreadMessages { get; set; }

    public bool IsKingdomRoom => UniqueId.StartsWith('k');
    public bool IsPartyRoom => UniqueId.StartsWith('p');
    public bool IsGlobalRoom => !IsKingdomRoom && !IsPartyRoom;
}

public enum CrossNetworkFilterType { Invalid = -1, None = 0, CrossNetworkFriendsOnly = 1, PlatformOnly = 2, Count = 3 }

[BlobPack("Reltor.Server.ReltorServerRoom_Chat+ChatMessageInfo")]
public sealed class ChatMessageInfo
{
    public const int CROSS_NETWORK_FILTER_TYPE_INVALID_INDEX = -1;
    public const int CROSS_NETWORK_FILTER_TYPE_NONE_INDEX = 0;
    public const int CROSS_NETWORK_FILTER_TYPE_COUNT_INDEX = 3;
    public const string CROSS_NETWORK_FILTER_TYPE_KEY = "CrossNetworkFilterType";

    [BlobPack] public long ChatMessageId;
    [BlobPack] public long MemberId;
    [BlobPack] public string MemberName = "";
    /// <summary>More about the sender, separated by commas.</summary>
    [BlobPack] public string MemberData = "";
    [BlobPack] public long DateMs;
    [BlobPack] public string Body = "";
    [BlobPack] public string BodyValues = "";

    ExtraMemberData? extractedData;

    /// <summary>A backslash before an n would begin a new line.</summary>
    internal void Clean() => (MemberName, Body) = (ChatMarkup.Clean(MemberName),
        ChatMarkup.CleanBody(Body).Replace("\\n", "\\\u2060n", StringComparison.Ordinal));

    public ExtraMemberData GetExtraMemberData() => extractedData ??= new ExtraMemberData(MemberData);
}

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
