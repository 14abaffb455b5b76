namespace Ostrevan;

/// <summary>What the rules ask of the platform the game runs on.</summary>
public interface IPlatform
{
    bool HasUserGeneratedContentPrivilege { get; }
    bool HasCrossPlayPrivilege { get; }
    bool HasMultiplayerPrivilege { get; }
    bool IsPlatformUserBlocked(long memberId);
    void OpenUrl(string url);
}

/// <summary>A platform that grants every privilege and blocks nobody.</summary>
public sealed class PlainPlatform : IPlatform
{
    public bool HasUserGeneratedContentPrivilege => true;
    public bool HasCrossPlayPrivilege => true;
    public bool HasMultiplayerPrivilege => true;
    public bool IsPlatformUserBlocked(long memberId) => false;
    public void OpenUrl(string url) { }
}
