namespace Ostrevan.Client.Tests.Features.Chat;

public sealed class ChatLogTests
{
    /// <summary>Letters are authors, "!" is a line of the game's own. Rows: a name with the number of the message whose time it shows,
    /// a message by its number, "-" a gap.</summary>
    [Theory]
    [InlineData("AA", "A0 0 1")]
    [InlineData("ABC", "A0 0 - B1 1 - C2 2")]
    [InlineData("!A", "! A1 1")]
    [InlineData("A!A", "A0 0 ! A2 2")]
    [InlineData("AABA", "A1 1 - B2 2 - A3 3")]
    [InlineData("ABBB", "B1 1 2 3")]
    [InlineData("!AAA", "A1 1 2 3")]
    [InlineData("A!BB", "! B2 2 3")]
    public void WhoSaysMuchIsNamedOnceAndTheOldestGoes(string said, string rows)
    {
        var log = new ChatLog(limit: 3);
        for (var i = 0; i < said.Length; i++)
            if (said[i] == '!') log.AppendSystemLine("", "");
            else log.Add(new ChatMessageInfo { MemberId = said[i], ChatMessageId = i });

        Assert.Equal(rows, string.Join(' ', log.Rows.Select(row => row.Type switch
        {
            ChatLogDataType.User => $"{(char)row.Data!.MemberId}{row.Data.ChatMessageId}",
            ChatLogDataType.Message => $"{row.Data!.ChatMessageId}",
            ChatLogDataType.Break => "-",
            _ => "!",
        })));
        Assert.Equal(Math.Min(3, said.Length), log.MessageCount);
    }

    /// <summary>Or this morning's words would stand below yesterday's time.</summary>
    [Fact]
    public void WhoSpeaksAgainMuchLaterIsNamedOnceMore()
    {
        var log = new ChatLog();
        foreach (var minute in new[] { 0, 6, 12, 13 }) log.Add(new ChatMessageInfo { MemberId = 2, DateMs = minute * 60_000 });
        Assert.Equal([0, 12], log.Rows.Where(row => row.Type == ChatLogDataType.User).Select(row => row.Data!.DateMs / 60_000));
    }
}
