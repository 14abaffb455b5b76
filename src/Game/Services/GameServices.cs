namespace Ostrevan;

/// <summary>What the rules ask of the program around them. The host sets these once at start-up;
/// each default is a plain stand-in, so that rules run alone on a server or in a test.</summary>
public static class GameServices
{
    public static ITexts Texts { get; set; } = new KeyTexts();
    public static IPlatform Platform { get; set; } = new PlainPlatform();
    public static ILinks Links { get; set; } = new NoLinks();
    public static IDevice Device { get; set; } = new PlainDevice();
    public static IUserData UserData { get; set; } = new PlainUserData();
    public static ILog Log { get; set; } = new ErrorStreamLog();
    public static IMemberNames MemberNames { get; set; } = new PlainMemberNames();
    public static IRooms Rooms { get; set; } = new NoRooms();
    public static ICrashFiles CrashFiles { get; set; } = new DataFolderCrashFiles();
}
