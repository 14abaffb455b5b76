namespace Ostrevan.Client;

public enum ChatLogDataType
{
    /// <summary>Who says what stands below.</summary>
    User,
    Message, Break, SystemMessage, Count,
}

/// <summary>A row of what was said.</summary>
public sealed class ChatLogData(ChatLogDataType type, ChatMessageInfo? data = null)
{
    public ChatLogDataType Type { get; } = type;
    public ChatMessageInfo? Data { get; private set; } = data;

    /// <summary>-1 until it has been measured.</summary>
    public float CachedTextHeight { get; set; } = -1;

    public void ChangeData(ChatMessageInfo newData)
    {
        if (newData.MemberId == Data?.MemberId) Data = newData;
    }
}
