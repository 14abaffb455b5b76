namespace Ostrevan.Client.Tools;

/// <summary>What is being said while somebody looks at a screen alone.</summary>
static class SampleChat
{
    const int Minute = 60_000;

    static readonly (string Name, int Character, int Level, string Text)[] talk =
    [
        ("Hester", 3, 34, "Has anybody seen my goose?"),
        ("Odo", 1, 12, "Which one?"),
        ("Odo", 1, 12, "There is one at the toll bridge. It has <b>opinions</b>."),
        ("Hester", 3, 34, "That is her <sprite=\"ChatEmojisEmojiData\" name=\"icon_goose\">"),
        ("Marigold", 5, 21, "It took my lunch and wrote me a receipt. Three bailiffs have read it. All of them say that it is in order."),
        ("Wat", 7, 48, "Good evening. I am looking for two people who can count to ten."),
        ("Odo", 1, 12, "Up or down?"),
    ];

    public static void Fill(Client client)
    {
        client.ChatClient.TryAddChatRoom(Describe(1, "001", talk));
        client.ChatClient.TryAddChatRoom(Describe(2, "k7", talk[4..]));
        client.ChatClient.GetChatRoomInfo(2)!.UnreadMessages = 3;
    }

    static ChatRoomInfo Describe(long room, string name, (string Name, int Character, int Level, string Text)[] said) => new()
    {
        ChatRoomId = room, UniqueId = name,
        ChatMessages = [.. said.Select((line, i) => new ChatMessageInfo
        {
            ChatMessageId = i, MemberId = 1_000 + line.Character, MemberName = line.Name, Body = line.Text,
            MemberData = $"{line.Character},{line.Level},0,0,2,0,0", DateMs = Utc.GetDateMs() - (said.Length - i) * Minute,
        })],
    };
}
