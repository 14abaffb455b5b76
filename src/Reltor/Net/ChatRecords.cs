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

    /// <summary>A backslash before an n would begin a new line.</summary>
    internal void Clean() => (MemberName, Body) = (ChatMarkup.Clean(MemberName),
        ChatMarkup.CleanBody(Body).Replace("\\n", "\\\u2060n", StringComparison.Ordinal));
}
