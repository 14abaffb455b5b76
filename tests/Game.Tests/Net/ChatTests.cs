namespace Ostrevan.Game.Tests.Net;

public class ChatTests
{
    readonly Listener chat = new();

    [Theory]
    [InlineData("<size=4000%>x", "x")]
    [InlineData("<<size=1>size=4000%>x", "size=4000%>x")]
    [InlineData("<\tSIZE=99>x<align=", "xalign=")]
    [InlineData("I <3 you, 2 <b>4</B>", "I <3 you, 2 <b>4</B>")]
    [InlineData(">_< 5 < 6 >_<", ">_< 5 < 6 >_<")]
    [InlineData("<공지> 오늘 9시 <<Size=99>", "<공지> 오늘 9시 ")]
    [InlineData("<color=#ff0000>red</color><sprite=\"ChatEmojisEmojiData\" name=\"icon_joy\">",
        "<color=#ff0000>red</color><sprite=\"ChatEmojisEmojiData\" name=\"icon_joy\">")]
    [InlineData("<sprite=\"SA_Huge\" name=\"wall\">", "")]
    public void MessagesKeepOnlyTagsThatDisturbNobody(string body, string shown)
    {
        chat.TryAddChatRoom(
            new ChatRoomInfo { ChatRoomId = 1, ChatMessages = [new() { ChatMessageId = 1, Body = body, MemberName = "<b>Ann" }] });
        chat.TryAddMessage(1, new ChatMessageInfo { ChatMessageId = 2, Body = body, MemberName = "<b>Ann" });
        Assert.All(chat.ChatRoomInfos[0].ChatMessages, message => Assert.Equal(("Ann", shown), (message.MemberName, message.Body)));
    }

    [Fact]
    public void AMessageThatComesAgainOnlyRenamesItsSender()
    {
        chat.TryAddChatRoom(new ChatRoomInfo { ChatRoomId = 1 });
        foreach (var name in new[] { "Ann", "Anna" }) chat.TryAddMessage(1, new ChatMessageInfo { ChatMessageId = 5, MemberName = name });
        Assert.Equal("Anna", Assert.Single(chat.ChatRoomInfos[0].ChatMessages).MemberName);
        chat.Refresh([new ChatRoomInfo { ChatRoomId = 2 }]);
        Assert.Equal(["join 1", "message 5", "leave 1", "join 2"], chat.Heard);
    }

    [Theory]
    [InlineData("12,30,7,1,4,2,5", 12, 30, 7, true, 4, CrossNetworkFilterType.PlatformOnly, 5)]
    [InlineData("x", 0, 1, -1, false, -1, CrossNetworkFilterType.Invalid, 0)]
    [InlineData("1,2,3,2,0,3", 1, 2, 3, false, 0, CrossNetworkFilterType.Invalid, 0)]
    public void WhatIsMissingOfASenderKeepsItsDefault(
        string text, int character, int level, int kingdom, bool isDeveloper, int platform, CrossNetworkFilterType filter, int frame)
    {
        var data = new ExtraMemberData(text);
        Assert.Equal(
            (character, level, kingdom, isDeveloper, platform, filter, frame),
            (data.CharacterId, data.Level, data.KingdomId, data.IsDeveloper, data.Platform, data.CrossNetworkFilter,
                data.PortraitFrameIndex));
    }

    sealed class Listener : ReltorChatClient
    {
        public List<string> Heard { get; } = [];
        protected override void OnRoomJoin(ChatRoomInfo chatRoom) => Heard.Add($"join {chatRoom.ChatRoomId}");
        protected override void OnRoomLeave(long chatRoomId) => Heard.Add($"leave {chatRoomId}");
        protected override void OnChatMessage(ChatRoomInfo chatRoom, ChatMessageInfo message) =>
            Heard.Add($"message {message.ChatMessageId}");
    }
}
