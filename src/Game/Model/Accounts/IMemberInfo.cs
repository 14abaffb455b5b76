namespace Ostrevan;

/// <summary>How any player is shown to another: the own account, a friend, an opponent, a blocked player.</summary>
public interface IMemberInfo
{
    long MemberId { get; }
    string Name { get; }
    int PortraitFrameIndex { get; }
    string PlatformUsername { get; }
    string PlatformUserId { get; }
    PlatformType PlatformType { get; }
    long KingdomId { get; }
    string KingdomName { get; }
    long KingdomNameAuthorMemberId { get; }
}
