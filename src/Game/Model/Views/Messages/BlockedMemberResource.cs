namespace Ostrevan;

/// <summary>A member whom the player blocked in the game.</summary>
public sealed class BlockedMemberResource : WrappedResource, IMemberInfo
{
    // Looked up by the screen that lists the blocked members; never saved.
    public string ClientPlatformUserName = "";
    public string ClientPlatformUserId = "";
    public PlatformType ClientPlatformType = PlatformType.Count;

    public long MemberId => GetLong("MemberId", 0);

    /// <summary>The name at the time of blocking.</summary>
    public string CachedMemberName => GetString("BlockedMemberName");

    public long BlockedDate => GetLong("Date", 0);

    string IMemberInfo.Name => CachedMemberName;
    int IMemberInfo.PortraitFrameIndex => 0;
    string IMemberInfo.PlatformUsername => ClientPlatformUserName;
    string IMemberInfo.PlatformUserId => ClientPlatformUserId;
    PlatformType IMemberInfo.PlatformType => ClientPlatformType;

    // Nothing is recorded of a blocked member's kingdom; showing one is a mistake of the caller.
    long IMemberInfo.KingdomId => throw new NotImplementedException();
    string IMemberInfo.KingdomName => throw new NotImplementedException();
    long IMemberInfo.KingdomNameAuthorMemberId => throw new NotImplementedException();

    public static ChangeObjectAdd Create(long memberId, string cachedMemberName, long blockedDate) =>
        new("BlockedMember",
        [
            new ChangeLongSet("MemberId", memberId),
            new ChangeStringSet("BlockedMemberName", cachedMemberName),
            new ChangeLongSet("Date", blockedDate),
        ]);

    public override void OnAdd(WrappedResource? parentResource)
    {
        Member!.BlockedMembers.Add(this);
        Member.BlockedMembers.Sort((a, b) => a.BlockedDate.CompareTo(b.BlockedDate));
    }

    public override void OnRemove(WrappedResource? parentResource) => Member!.BlockedMembers.Remove(this);
}
