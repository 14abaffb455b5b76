namespace Ostrevan.Client;

/// <summary>What was said in each room, without those whom the player has blocked or must not hear.</summary>
sealed class ChatRoomLogs(Predicate<long> isBlocked)
{
    readonly Dictionary<long, ChatLog> logs = [];

    /// <summary>Others may play on a platform whose players this one must not hear.</summary>
    static bool HasCrossNetworkCommunicationPrivilege =>
        GameServices.Platform.CrossPlayCommunications == CrossNetworkCommunicationPrivilegeType.Everyone;

    /// <summary>Whom the player can reach.</summary>
    public static CrossNetworkFilterType Reach =>
        HasCrossNetworkCommunicationPrivilege ? CrossNetworkFilterType.None : CrossNetworkFilterType.PlatformOnly;

    public ChatLog? Find(long room) => logs.GetValueOrDefault(room);

    public ChatLog Build(ChatRoomInfo room)
    {
        var log = logs[room.ChatRoomId] = new ChatLog();
        foreach (var message in room.ChatMessages.Where(IsRead)) log.Append(message);
        return log;
    }

    public void Forget(long room) => logs.Remove(room);

    /// <returns>Whether the player reads it.</returns>
    public bool Add(long room, ChatMessageInfo message)
    {
        if (Find(room) is not { } log || !IsRead(message)) return false;
        log.Add(message);
        return true;
    }

    /// <summary>Why others do not hear something. Twice in a row would be no news.</summary>
    public void TellOnce(long room, string reason, string value)
    {
        if (Find(room) is not { } log) return;
        if (log.Rows is [.., { Type: ChatLogDataType.SystemMessage, Data.Body: var last }] && last == reason) return;
        log.AppendSystemLine(reason, value);
    }

    bool IsRead(ChatMessageInfo message) =>
        message.Body != "" && !isBlocked(message.MemberId) && !IsFiltered(message.GetExtraMemberData());

    static bool IsFiltered(ExtraMemberData author) => !author.IsDeveloper
        && (author.CrossNetworkFilter == CrossNetworkFilterType.PlatformOnly || !HasCrossNetworkCommunicationPrivilege)
        && ((PlatformType)author.Platform).AsConsolidatedPlatform() != GameManager.Platform.AsConsolidatedPlatform();
}
