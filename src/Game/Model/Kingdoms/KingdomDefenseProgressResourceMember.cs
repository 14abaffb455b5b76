namespace Ostrevan;

/// <summary>One member's share in the fight against the kingdom's boss.</summary>
public sealed class KingdomDefenseProgressResourceMember : WrappedResource, IMemberInfo
{
    public long MemberId => GetLong("MemberId", 0);

    /// <summary>A member information string.</summary>
    public string Name => GetString("Name");

    public int DefenseId => GetInt("DefenseId");
    public long KingdomDefenseProgressResourceId => GetLong("KingdomDefenseProgressResourceId", 0);
    public int DamageDealt => GetInt("DamageDealt");
    public int Energy => GetInt("Energy");

    /// <summary>Is paid when the boss has gone, to whoever still belongs to the kingdom.</summary>
    public bool HasShare => DamageDealt > 0;

    string IMemberInfo.Name => TryParseName(out var name, out _) ? name : Name;
    int IMemberInfo.PortraitFrameIndex => 0;
    string IMemberInfo.PlatformUsername => TryParseName(out _, out var platformUserName) ? platformUserName : "";
    string IMemberInfo.PlatformUserId => "";
    PlatformType IMemberInfo.PlatformType => (PlatformType)(-1);
    long IMemberInfo.KingdomId => -1;
    string IMemberInfo.KingdomName => "";
    long IMemberInfo.KingdomNameAuthorMemberId => -1;

    public static ChangeObjectAdd Create(IMemberInfo member, long kingdomProgressId, int energy) =>
        new("KingdomDefenseProgressMember",
        [
            new ChangeLongSet("MemberId", member.MemberId),
            new ChangeLongSet("KingdomDefenseProgressResourceId", kingdomProgressId),
            new ChangeIntSet("Energy", energy),
            new ChangeStringSet("Name", LocalizationCodesUtility.CreateMemberInformationString(member)),
        ]);

    public override void OnAdd(WrappedResource? parentResource) => GetList(parentResource).Add(this);

    public override void OnRemove(WrappedResource? parentResource) => GetList(parentResource).Remove(this);

    static List<KingdomDefenseProgressResourceMember> GetList(WrappedResource? parent) =>
        parent is KingdomDefenseProgressResourceKingdom progress
            ? progress.MemberDefenseProgresses
            : throw new InvalidOperationException($"Invalid parent?! {parent?.GetType()}");

    bool TryParseName(out string name, out string platformUserName) =>
        LocalizationCodesUtility.GetMemberInformationFromString(Name, out _, out name, out platformUserName, out _);
}
