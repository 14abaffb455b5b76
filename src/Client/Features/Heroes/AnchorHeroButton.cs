namespace Ostrevan.Client;

/// <summary>Shows the active hero on other screens, and leads back to the hub.</summary>
public sealed partial class AnchorHeroButton : VyrnBehaviour
{
    public required TWImage HeroImage { get; init; }
    public required VyrnButton Button { get; init; }
    public required MenuNotificationIcon NotificationIcon { get; init; }

    public void SetData(Member member, Client? client)
    {
        var character = DataManager<CharacterData>.Get(member.GetActiveHero()?.CharacterId ?? -1);
        HeroImage.SetImageAddress(character == null ? "" : AssetAddressUtility.HeroPortrait(character.FileBase));
        member.GetAnchorNotificationCounts(
            client?.ShowPendingPartyInvite == true, out var shop, out var tavern, out var kingdom, out var hasBattles, out _,
            uniqueCountOnly: true);
        var count = shop + tavern + kingdom;
        NotificationIcon.SetData(count > 0 || hasBattles, count);
    }

    public void ButtonReturnToAnchor() => StructureController.BeginReturnToAnchorMenu(AnchorTabType.Count);
}
