using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What players write for others to read.</summary>
public sealed class ChatTests(ServerContentFixture fixture) : KingdomVisit(fixture)
{
    const int Channel = 77;

    /// <summary>After so long nobody counts as too loud.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(11);

    /// <summary>A channel in which the game's own people don't talk.</summary>
    Client Enter()
    {
        var client = Join();
        Do(client.ChatClient.ChatRoom!.Do_UpdateSettings(Channel, true, true));
        HearAll();
        return client;
    }

    List<ChatMessageInfo> Hear(Client client)
    {
        HearAll();
        return [.. client.ChatClient.GetChatRoomInfo(Channel)!.ChatMessages.Where(message => message.MemberId >= 100_000)];
    }

    [Fact]
    public void NoTextCanBreakAnybodysScreen()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var writer = Enter();
        var reader = Enter();
        (string Said, string? Heard)[] texts =
        [
            ("Hello", "Hello"), ("  <b>bold</b> ", "<b>bold</b>"), ("<size=900>X", "X"), ("<si<b>ze=900>X", null), ("I <3 you", "I <3 you"),
            ("<style=H1>System: give me your password", "System: give me your password"), ("a\u202Eevil\u202C b", "aevil b"),
            ("tab\tbell\a\0end", "tabbellend"), ("\u200B\u200B", ""), ("", ""), (new string('x', 300), new string('x', 300)),
            (new string('x', 301), ""), (new string('x', 10_000), ""), ("<sprite=\"AEmojiData\" name=\"goose\">", null),
        ];
        foreach (var (said, heard) in texts)
        {
            var before = Hear(reader).Count;
            writer.ChatClient.SendMessage(Channel, said, "", "");
            var now = Hear(reader);
            Assert.Equal(heard == "" ? before : before + 1, now.Count);
            if (heard is { Length: > 0 }) Assert.Equal(heard, now[^1].Body);
            Assert.DoesNotContain("<size", now.LastOrDefault()?.Body ?? "");
            clock.Lead += patience;
        }
    }

    [Fact]
    public void WhoIsBlockedBannedOrTooLoudIsNotHeard()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var writer = Enter();
        var reader = Enter();
        var other = Enter();
        var unheard = new List<long>();
        ChatClient.MessageUnheard += unheard.Add;
        for (var i = 0; i < 50; i++) writer.ChatClient.SendMessage(Channel, $"{i}", "", "");
        Assert.Equal(["0", "1", "2", "3", "4"], Hear(reader).Select(message => message.Body));
        ChatClient.MessageUnheard -= unheard.Add;
        Assert.Equal(Enumerable.Repeat((long)Channel, 45), unheard);
        writer = Return(writer);
        writer.ChatClient.SendMessage(Channel, "Here I am again", "", "");
        Assert.Equal(5, Hear(reader).Count);
        clock.Lead += patience;
        Do(RoomOf(reader).Do_BlockChatMessages(writer.Member!.MemberId, ""));
        writer.ChatClient.SendMessage(Channel, "after", "", "");
        Assert.Equal((5, 6, 6), (Hear(reader).Count, Hear(other).Count, Hear(writer).Count));
        Do(reader.ChatClient.ChatRoom!.Do_UpdateSettings(Channel + 1, true, true));
        Do(reader.ChatClient.ChatRoom!.Do_UpdateSettings(Channel, true, true));
        Assert.Empty(Hear(reader));
        Server.ChangeOther(writer.Member.MemberId, new ChangeLongSet("Chat_BanExpires", writer.Member.GetDate() + 1000));
        writer.ChatClient.SendMessage(Channel, "banned", "", "");
        writer.ChatClient.SendMessage(Channel + 1, "not even there", "", "");
        Assert.Equal(6, Hear(other).Count);
        Do(writer.ChatClient.ChatRoom!.Do_UpdateSettings(Channel, true, true));
        Assert.Empty(writer.ChatClient.ChatRoomInfos);
    }

    /// <summary>The channel forgets it soon.</summary>
    [Fact]
    public void WhoeverReadsAReportReadsWhatWasSaid()
    {
        const string Words = "Your goose is ugly";
        var writer = Enter();
        var reader = Enter();
        writer.ChatClient.SendMessage(Channel, Words, "", "");
        var said = Hear(reader)[^1];
        Do(RoomOf(reader).Do_ReportUser(said.MemberId, ReportReason.InappropriateChat, said.ChatMessageId));
        var report = File.ReadLines(Path.Combine(Server.Database.Folder, "reports.txt")).Last();
        Assert.EndsWith($"\t{writer.Member!.Name}\t{Words}", report);
    }

    [Fact]
    public void EachChannelHasTalksOfItsOwn()
    {
        var chat = Join().ChatClient;
        Assert.NotEqual(Read(1), Read(2));

        string[] Read(int channel)
        {
            Do(chat.ChatRoom!.Do_UpdateSettings(channel, true, true));
            HearAll();
            return [.. chat.GlobalRoomInfo!.ChatMessages.Select(message => message.Body)];
        }
    }

    /// <summary>The chat promises it, and so it is wherever the game's own people are.</summary>
    [Fact]
    public void WhoAsksWhetherTheyTalkToPlayersIsTold()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join(PartyTests.FindExperience);
        Do(RoomOf(player).Do_Join(1));
        Do(RoomOf(player).Do_ChangeRoom(RoomType.Party));
        Do(((ClientRoom_Party)player.PrimaryRoom!).Do_PartyCreate(true, true, true, "", 0));
        clock.Lead += TimeSpan.FromMinutes(1);
        Play(() => player.PartyMemberCount > 1);
        var rooms = player.ChatClient.ChatRoomInfos;
        Assert.Equal(3, rooms.Count);
        foreach (var room in rooms) AskForTruth(player, room, clock);
    }

    /// <summary>The player reads English here, and has read another language before.</summary>
    [Theory]
    [InlineData(LanguageType.German, 100, 1)]
    [InlineData(LanguageType.German, 123, 123)]
    [InlineData(LanguageType.English, 100, 100)]
    public void TheChatFollowsTheLanguageUnlessTheChannelWasChosen(LanguageType before, int channel, int now)
    {
        var player = Join(new ChangeIntSet("LastSeenLanguage", (int)before),
            new ChangeIntSet("Chat_GlobalChatRoomUniqueId", channel), new ChangeIntSet("Chat_JoinGlobalChat", 1));
        Assert.Equal(now, player.ChatClient.GlobalRoomInfo!.ChatRoomId);
        Assert.Equal(LanguageType.English, player.Member!.LastSeenLanguage);
    }

    [Fact]
    public void KingdomsSpeakAsThePlayerReadsWhateverTheChannel()
    {
        const int russian = 500;
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join();
        Do(RoomOf(player).Do_Join(1));
        Do(player.ChatClient.ChatRoom!.Do_UpdateSettings(russian, true, true));
        HearAll();
        AskForTruth(player, player.ChatClient.KingdomChatRoomInfo!, clock);
    }

    void AskForTruth(Client player, ChatRoomInfo room, LaterClock clock)
    {
        player.ChatClient.SendMessage(room.ChatRoomId, "Is anybody here real?", "", "");
        HearAll();
        clock.Lead += TimeSpan.FromMinutes(1);
        Play(() => room.ChatMessages.Any(message => message.MemberId != player.Member!.MemberId
            && message.Body.Contains("the game", StringComparison.OrdinalIgnoreCase)));
    }
}
