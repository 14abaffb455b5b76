using static Ostrevan.Client.ChatLogDataType;

namespace Ostrevan.Client;

/// <summary>What was said in a room, as it is read: whoever says several things in a row is named once.</summary>
/// <param name="limit">So many messages are kept when more come in.</param>
public sealed class ChatLog(int limit = ChatLog.ChatMessageLimit)
{
    public const int ChatMessageLimit = 100;

    /// <summary>In milliseconds. What somebody says later stands below their name and its time once more.</summary>
    const long LongestSpeech = 10 * 60 * 1000;

    readonly List<ChatLogData> rows = [];

    public IReadOnlyList<ChatLogData> Rows => rows;

    /// <summary>Names and gaps don't count.</summary>
    public int MessageCount { get; private set; }

    /// <summary>The width and the size of the letters to which the heights of the rows belong.</summary>
    public (float Width, float FontSize) MeasuredFor { get; private set; }

    public void MeasureFor((float Width, float FontSize) measure)
    {
        if (MeasuredFor == measure) return;
        MeasuredFor = measure;
        foreach (var row in rows) row.CachedTextHeight = -1;
    }

    public void Append(ChatMessageInfo message)
    {
        var last = rows.LastOrDefault();
        var began = rows.FindLast(row => row.Type == User)?.Data!.DateMs;
        if (message.MemberId != (last?.Data?.MemberId ?? 0) || message.DateMs - began > LongestSpeech)
        {
            if (last is { Type: not SystemMessage }) rows.Add(new(Break));
            rows.Add(new(User, message));
        }
        rows.Add(new(Message, message));
        MessageCount++;
    }

    /// <param name="key">Of a text, whose argument the value is.</param>
    public void AppendSystemLine(string key, string value)
    {
        rows.Add(new(SystemMessage, new ChatMessageInfo { Body = key, BodyValues = value }));
        MessageCount++;
    }

    /// <summary>Something new was said, for which the oldest makes room.</summary>
    public void Add(ChatMessageInfo message)
    {
        Append(message);
        if (MessageCount > limit) DropOldest();
    }

    void DropOldest()
    {
        MessageCount--;
        if (rows[0].Type == SystemMessage)
        {
            rows.RemoveAt(0);
            return;
        }
        rows.RemoveAt(1);
        if (rows[1].Type == Break) rows.RemoveRange(0, 2);
        else if (rows[1].Type == SystemMessage) rows.RemoveAt(0);
        else rows[0].ChangeData(rows[1].Data!);
    }
}
