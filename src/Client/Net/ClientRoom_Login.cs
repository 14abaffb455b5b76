namespace Ostrevan.Client;

/// <summary>Where every connection begins: the player logs in, and gets the account once the game is ready for it.</summary>
public sealed class ClientRoom_Login : ClientRoom
{
    public ClientRoom_Login(Client client, long roomId, Blob? joinData, Blob? refreshData) : base(client, roomId) =>
        NetRoomInfo = refreshData?.UnpackObject<LoginRoomInfo>();

    /// <summary>Whether nobody has come into the game yet since the program started.</summary>
    public static bool FirstLogin { get; internal set; } = true;

    public LoginRoomInfo? NetRoomInfo { get; }
    public LoginResult? LastLoginResult { get; private set; }
    public override int RoomType => (int)Ostrevan.RoomType.Login;

    public SyncInfo<LoginResult> Do_GuestLogin() => Request(Requests.LogInAsGuest, (Device, DeviceReport.Details), TakeLogin);

    /// <param name="token">What an earlier login has given with the member id.</param>
    public SyncInfo<LoginResult> Do_TokenLogin(long memberId, string token, long cloudId) =>
        Request(Requests.LogIn, (memberId, token, "", "", cloudId, Device, DeviceReport.Details), TakeLogin);

    public SyncInfo<ValueTuple> Do_LoginReady() =>
        Request(Requests.BeginToPlay, (Device, DeviceReport.Language, DeviceReport.Details), TakeStart);

    public SyncInfo<LoginResult?> Do_ApplyInitialAccountTemplate(string accountTemplateJson) =>
        Get(Requests.ApplyInitialTemplate, (accountTemplateJson, Device, DeviceReport.Language, DeviceReport.Details));

    public SyncInfo<LoginResult?> Do_CheckConsoleIDLogin(string consoleId, string consoleToken) =>
        Get(Requests.CheckConsoleLogin, (consoleId, consoleToken, Device));

    /// <param name="downloadSize">In KiB.</param>
    public void Do_SendDownloadStartedEvent(string downloadType, int downloadSize) =>
        Tell(Requests.TellDownloadStarted, (downloadType, downloadSize, Platform, DeviceReport.Version));

    public void Do_SendDownloadProgressEvent(string downloadType, int downloadSize, int percentageProgress, int downloadTime) =>
        Tell(Requests.TellDownloadProgress, (downloadType, downloadSize, percentageProgress, downloadTime, Platform, DeviceReport.Version));

    public void Do_SendDownloadCompletedEvent(string downloadType, int downloadSize, int downloadTime) =>
        Tell(Requests.TellDownloadCompleted, (downloadType, downloadSize, downloadTime, Platform, DeviceReport.Version));

    static LoginDevice Device => DeviceReport.Describe(FirstLogin ? (float)Engine.Current.Clock.RealTime : 0);

    LoginResult TakeLogin(LoginResult answer) => LastLoginResult = answer;

    ValueTuple TakeStart(GameStart start)
    {
        var member = start.Member;
        member.PostUnpack(null);
        Client.Member = member;
        Client.LastKnownMemberId = member.MemberId;
        Client.PartyId = start.PartyId;
        Client.PartyLeader = start.IsPartyLeader;
        Client.PartyInvitePending = start.HasPartyInvite;
        Client.PartyVisibility = start.PartyVisibility;
        Client.PartyMemberCount = start.PartyMembers;
        Client.MaxFriendCount = start.MaxFriends;
        Client.FriendMemberIds = start.Friends;
        Client.InboundFriendInviteMemberIds = start.FriendInvites;
        member.SetClientClockOffset(start.Time);
        if (start.Day == 1) Client.ReachMilestone(TrackingEvents.day1);
        if (start.Day == 2) Client.ReachMilestone(TrackingEvents.day2);
        Client.ShopProductRecipes = start.Shop;
        FirstLogin = false;
        return default;
    }
}
