namespace Ostrevan;

/// <summary>A member whom the player blocked on their platform.</summary>
public sealed class PlatformBlockedMemberResource : WrappedResource
{
    public long MemberId => GetLong("MemberId", 0);
    public PlatformType Platform => (PlatformType)GetInt("Platform");

    public static ChangeObjectAdd Create(long memberId, PlatformType platform) =>
        new("PlatformBlockedMember",
            [new ChangeLongSet("MemberId", memberId), new ChangeIntSet("Platform", (int)platform)]);

    public override void OnAdd(WrappedResource? parentResource) => Member!.PlatformBlockedMembers.Add(this);

    public override void OnRemove(WrappedResource? parentResource) => Member!.PlatformBlockedMembers.Remove(this);
}
