using LanguageType = Ostrevan.LocalizationCodesUtility.LanguageType;

namespace Ostrevan;

/// <summary>All that a client can ask of the game's server. The names go over the wire.</summary>
public static partial class Requests
{
    // Coming in. Every login tells of the machine.

    public static readonly Request<(LoginDevice, LoginDeviceDetails), LoginResult> LogInAsGuest = new("Login_GuestLogin");
    public static readonly Request<(long MemberId, string Token, string ConsoleId, string ConsoleToken, long CloudId, LoginDevice,
        LoginDeviceDetails), LoginResult> LogIn =
            new("Login_Login", MovesPlayer: true);
    public static readonly Request<(LoginDevice Device, LanguageType, LoginDeviceDetails), GameStart> BeginToPlay =
        new("Login_Ready", MovesPlayer: true);
    public static readonly Request<(string Template, LoginDevice, LanguageType,
        LoginDeviceDetails), Optional<LoginResult>> ApplyInitialTemplate = new("Login_ApplyInitialAccountTemplate", ForDevelopers: true);
    public static readonly Request<(string ConsoleId, string ConsoleToken, LoginDevice), Optional<LoginResult>> CheckConsoleLogin =
        new("Login_CheckConsoleIDLogin");

    /// <summary>Sizes are in KiB, times in seconds.</summary>
    public static readonly Request<(string Type, int Size, PlatformType Platform, string Version), ValueTuple> TellDownloadStarted =
        new("Login_DownloadStarted");
    public static readonly Request<(string Type, int Size, int Percentage, int Time, PlatformType Platform,
        string Version), ValueTuple> TellDownloadProgress = new("Login_DownloadProgress");
    public static readonly Request<(string Type, int Size, int Time, PlatformType Platform,
        string Version), ValueTuple> TellDownloadCompleted = new("Login_DownloadCompleted");

    // Rooms.

    public static readonly Request<(RoomType Room, string Context), ValueTuple> ChangeRoom = new("Generic_ChangeRoom", MovesPlayer: true);
    public static readonly Request<(RoomType Room, string Context), ValueTuple> JoinSecondaryRoom = new("Generic_JoinSecondaryRoom");
    public static readonly Request<ValueTuple, ValueTuple> LeaveSecondaryRoom = new("Generic_LeaveSecondaryRoom");
    public static readonly Request<ValueTuple, long> GetServerTime = new("Generic_GetServerTime", MovesPlayer: true);

    // The prologue.

    public static readonly Request<ValueTuple, ValueTuple> ProceedPrologue = new("Prologue_Proceed", MovesPlayer: true);
    public static readonly Request<ValueTuple, ValueTuple> SkipPrologue = new("Prologue_Skip", MovesPlayer: true);

    // For developers.

    public static readonly Request<(string Type, string Name, string Extension, string Platform, string Data,
        string Device), ValueTuple> UploadBenchmark = new("Generic_UploadBenchmark", ForDevelopers: true);
    public static readonly Request<ValueTuple, string> GetBenchmarkList = new("Generic_GetBenchmarkList", ForDevelopers: true);
    public static readonly Request<ValueTuple, (string, string)> GetAccountTemplates =
        new("Generic_GetAccountTemplates", ForDevelopers: true);
    public static readonly Request<string, ChangeSet> ApplyAccountTemplate = new("Generic_ApplyAccountTemplates", ForDevelopers: true);
    public static readonly Request<(string Type, int[] Ints, string[] Texts, long[] Longs), ChangeSet> Cheat =
        new("Generic_Cheat", MovesPlayer: true, ForDevelopers: true);
    public static readonly Request<string, ChangeSet> ApplyUserData = new("Generic_ApplyUserDataObject", ForDevelopers: true);
    public static readonly Request<ServerCrashType, ValueTuple> CrashServer = new("Generic_CrashServer", ForDevelopers: true);
    public static readonly Request<ValueTuple, ChangeSet> GiveCoins = new("Anchor_HaxBuyCoin", ForDevelopers: true);
    public static readonly Request<(int Quest, int ProgressFlags), (ChangeSet Changes, AnchorRoomInfo Room)> SetStory = new(
        "Anchor_HaxStoryQuestProgress", MovesPlayer: true, ForDevelopers: true);
    public static readonly Request<ValueTuple, ValueTuple> CrashChat = new("ClientRoom_Chat_CrashPlox", ForDevelopers: true);
}
