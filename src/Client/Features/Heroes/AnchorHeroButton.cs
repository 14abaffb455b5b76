namespace Ostrevan.Client;

/// <summary>Leads back to the hub from other screens, and counts what is new there.</summary>
public sealed partial class AnchorHeroButton : AccountListener
{
    Client? client;

    public required VyrnButton Button { get; init; }
    public required MenuNotificationIcon NotificationIcon { get; init; }

    public void SetData(Member member, Client? client)
    {
        this.client = client;
        ShowFromNowOn(member);
    }

    protected override void Show(Member member)
    {
        member.GetAnchorNotificationCounts(
            client?.ShowPendingPartyInvite == true, out var shop, out var tavern, out var kingdom, out var hasBattles, out _,
            uniqueCountOnly: true);
        var count = shop + tavern + kingdom;
        NotificationIcon.SetData(count > 0 || hasBattles, count);
    }

    public void ButtonReturnToAnchor() => StructureController.BeginReturnToAnchorMenu(AnchorTabType.Count);
}
