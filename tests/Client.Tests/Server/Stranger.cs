using Ostrevan.Server.Net;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Another player, whom the game meets in the chat. They have a small program of their own: what a second client hears, the
/// screens of the first would hear, too.</summary>
sealed class Stranger : ReltorClient
{
    readonly PlayedGame game;

    public Stranger(PlayedGame game, string name) : base(game.Server!.Url, DeviceReport.Version, nameof(PlatformType.PC))
    {
        this.game = game;
        var account = game.Server.Accounts.Create().Member;
        account.ApplyChangeSet(ChangeSet.Of(0,
            [new ChangeStringSet("MemberName", name), new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SocialTabUnlocked)]));
        game.Server.Accounts.Save(account);
        Id = account.MemberId;
        Wait(() => PrimaryRoom != null);
        var device = new LoginDevice(PlatformType.PC, "1", 0, "", "", "");
        var details = new LoginDeviceDetails(0, 0, "", "", "", "", "", "", "");
        Ask(Requests.LogIn, (Id, game.Server.Accounts.AddToken(Id), "", "", 0L, device, details));
        Ask(Requests.BeginToPlay, (device, LocalizationCodesUtility.LanguageType.English, details));
        Wait(() => ReltorChatClient.ReltorChatRoom != null && PrimaryRoom!.RoomType == (int)RoomType.Anchor);
    }

    public long Id { get; }

    public override ReltorClientRoom CreateRoom(long roomId, int roomType, Blob? joinData, Blob? refreshData) =>
        roomType == ReltorRoomType.Chat ? new ReltorClientRoom_Chat(this, roomId, joinData, refreshData) : new Room(this, roomId, roomType);

    public void Ask<TPayload, TAnswer>(Request<TPayload, TAnswer> request, TPayload payload) => Ask(PrimaryRoom!, request, payload);

    public void GoToChannel(int channel) => Ask(ReltorChatClient.ReltorChatRoom!, Requests.SetChat, (channel, true, true));

    public void Say(int channel, string text) => ReltorChatClient.SendMessage(channel, text, "", "");

    /// <summary>From players.</summary>
    public string[] Hear(int channel) =>
        [.. (ReltorChatClient.GetChatRoomInfo(channel)?.ChatMessages ?? []).Where(IsFromPlayer).Select(message => message.Body)];

    /// <summary>The game's own people talk, too.</summary>
    public static bool IsFromPlayer(ChatMessageInfo message) => message.MemberId >= 100_000;

    /// <summary>Plays on in both programs.</summary>
    public void Wait(Func<bool> isDone, string what = "") => game.Step(() =>
    {
        Update();
        return isDone();
    }, what);

    void Ask<TPayload, TAnswer>(ReltorClientRoom room, Request<TPayload, TAnswer> request, TPayload payload)
    {
        var asked = SyncSend(room, request, payload, static answer => answer);
        Wait(asked.GetComplete, request.Name);
        Assert.False(asked.GetError(), $"{request.Name}: {asked.GetResult()}");
    }

    /// <summary>What the server tells there is nothing that this player looks at.</summary>
    sealed class Room : ReltorClientRoom
    {
        public Room(ReltorClient client, long roomId, int roomType) : base(client, roomId)
        {
            RoomType = roomType;
            SyncAcceptRegister("Generic_MemberRemoteChangeSet", (_, _) => { });
        }

        public override int RoomType { get; }
    }
}
