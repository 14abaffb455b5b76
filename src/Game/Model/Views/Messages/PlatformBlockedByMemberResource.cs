namespace Ostrevan;

/// <summary>A member who blocked the player on their platform.</summary>
public sealed class PlatformBlockedByMemberResource : WrappedResource
{
    public long MemberId => GetLong("MemberId", 0);
    public PlatformType Platform => (PlatformType)GetInt("Platform");

    public static ChangeObjectAdd Create(long memberId, PlatformType platform) =>
        new("PlatformBlockedByMember",
            [new ChangeLongSet("MemberId", memberId), new ChangeIntSet("Platform", (int)platform)]);

    public override void OnAdd(WrappedResource? parentResource) => Member!.PlatformBlockedByMembers.Add(this);

    public override void OnRemove(WrappedResource? parentResource) => Member!.PlatformBlockedByMembers.Remove(this);
}
