namespace Ostrevan.Client;

/// <summary>Where every connection begins: the player logs in, and gets the account once the game is ready for it.</summary>
public sealed class ClientRoom_Login : ClientRoom
{
    public const string SYNC_NAME_GUEST_LOGIN = "Login_GuestLogin";
    public const string SYNC_NAME_LOGIN = "Login_Login";
    public const string SYNC_NAME_READY = "Login_Ready";
    public const string SYNC_NAME_APPLY_INITIAL_ACCOUNT_TEMPLATE = "Login_ApplyInitialAccountTemplate";
    public const string SYNC_NAME_CHECK_CONSOLE_ID_LOGIN = "Login_CheckConsoleIDLogin";
    public const string SYNC_NAME_DOWNLOAD_STARTED = "Login_DownloadStarted";
    public const string SYNC_NAME_DOWNLOAD_PROGRESS = "Login_DownloadProgress";
    public const string SYNC_NAME_DOWNLOAD_COMPLETED = "Login_DownloadCompleted";

    public ClientRoom_Login(Client client, long roomId, Blob? joinData, Blob? refreshData) : base(client, roomId) =>
        NetRoomInfo = refreshData?.UnpackObject<LoginRoomInfo>();

    /// <summary>Whether nobody has come into the game yet since the program started.</summary>
    public static bool FirstLogin { get; internal set; } = true;

    public LoginRoomInfo? NetRoomInfo { get; }
    public LoginResult? LastLoginResult { get; private set; }
    public override int RoomType => (int)Ostrevan.RoomType.Login;

    public SyncInfo Do_GuestLogin() =>
        Client.SyncSend(this, SYNC_NAME_GUEST_LOGIN, WithDevice(detailed: true), false, Do_Login_Callback)!;

    /// <param name="token">What an earlier login has given with the member id.</param>
    public SyncInfo Do_TokenLogin(long memberId, string token, long cloudId) =>
        Client.SyncSend(
            this, SYNC_NAME_LOGIN, WithDevice(true, false, memberId, token, "", "", cloudId), true, Do_Login_Callback)!;

    public SyncInfo Do_LoginReady() =>
        Client.SyncSend(this, SYNC_NAME_READY, WithDevice(detailed: true, language: true), true, Do_LoginReady_Callback)!;

    public SyncInfo Do_ApplyInitialAccountTemplate(string accountTemplateJson) =>
        Client.SyncSend(
            this, SYNC_NAME_APPLY_INITIAL_ACCOUNT_TEMPLATE, WithDevice(true, true, accountTemplateJson), false,
            Do_Record_Callback<LoginResult>)!;

    public SyncInfo Do_CheckConsoleIDLogin(string consoleId, string consoleToken) =>
        Client.SyncSend(
            this, SYNC_NAME_CHECK_CONSOLE_ID_LOGIN, WithDevice(false, false, consoleId, consoleToken), false,
            Do_Record_Callback<LoginResult>)!;

    /// <param name="downloadSize">In KiB.</param>
    public void Do_SendDownloadStartedEvent(string downloadType, int downloadSize) =>
        Tell(SYNC_NAME_DOWNLOAD_STARTED, downloadType, downloadSize, Platform, DeviceReport.Version);

    public void Do_SendDownloadProgressEvent(
        string downloadType, int downloadSize, int percentageProgress, int downloadTime) =>
        Tell(
            SYNC_NAME_DOWNLOAD_PROGRESS, downloadType, downloadSize, percentageProgress, downloadTime, Platform,
            DeviceReport.Version);

    public void Do_SendDownloadCompletedEvent(string downloadType, int downloadSize, int downloadTime) =>
        Tell(SYNC_NAME_DOWNLOAD_COMPLETED, downloadType, downloadSize, downloadTime, Platform, DeviceReport.Version);

    static int Platform => (int)GameServices.Platform.Type;

    static Blob WithDevice(bool detailed, bool language = false, params object[] payload)
    {
        var blob = Blob.Of(payload);
        blob.PackDeviceData(FirstLogin ? (float)Engine.Current.Clock.RealTime : 0, detailed, language);
        return blob;
    }

    void Do_Login_Callback(EditableSyncInfo sync, Blob reply)
    {
        sync.result = LastLoginResult = reply.UnpackObject<LoginResult>();
        NotifySyncInfoDone(sync);
    }

    void Do_LoginReady_Callback(EditableSyncInfo sync, Blob reply)
    {
        var member = reply.UnpackObject<Member>();
        member.PostUnpack(null);
        Client.Member = member;
        Client.LastKnownMemberId = member.MemberId;
        ReadSocialState(reply);
        member.SetClientClockOffset(reply.UnpackLong());
        CountDay(reply.UnpackInt());
        Client.ShopProductRecipes = reply.UnpackObject<ShopProductRecipes>();
        FirstLogin = false;
        NotifySyncInfoDone(sync);
    }

    void ReadSocialState(Blob reply)
    {
        Client.PartyId = reply.UnpackLong();
        Client.PartyLeader = reply.UnpackBool();
        Client.PartyInvitePending = reply.UnpackBool();
        Client.PartyVisibility = (PartyVisibility)reply.UnpackInt();
        Client.PartyMemberCount = reply.UnpackInt();
        Client.MaxFriendCount = reply.UnpackInt();
        Client.FriendMemberIds = reply.UnpackObject<List<long>>();
        Client.InboundFriendInviteMemberIds = reply.UnpackObject<List<long>>();
    }

    /// <param name="day">Whether the player has come back on the first or the second day.</param>
    void CountDay(int day)
    {
        if (day == 1) Client.ReachMilestone(TrackingEvents.day1);
        if (day == 2) Client.ReachMilestone(TrackingEvents.day2);
    }
}
