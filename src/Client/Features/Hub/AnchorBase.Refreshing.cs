using System.Globalization;

namespace Ostrevan.Client;

// What changes while the hub is open. Other screens ask for it too.
public sealed partial class AnchorBase
{
    public void RefreshAnchorTabNotifications()
    {
        if (NetMember is not { } member) return;
        member.GetAnchorNotificationCounts(
            NetClient?.ShowPendingPartyInvite == true, out var shop, out var tavern, out var kingdom, out var hasBattles, out _,
            uniqueCountOnly: true);
        ShopButton.SetNotificationData(shop > 0, shop);
        TavernButton.SetNotificationData(tavern > 0, tavern);
        TavernButton.SetCollectionNotificationData(member.GetNumFollowersToCollectFrom(member.GetDate()) > 0);
        KingdomButton.SetNotificationData(kingdom > 0, kingdom);
        BattlesButton.SetNotificationData(hasBattles, 0);
    }

    public void RefreshHolidayEventList()
    {
        if (RoomInfo is not { } room || NetMember is not { } member) return;
        TimedEventsList.Object.SetActive(TimedEventsList.SetData(
            member, room.HolidayEventRewardRecipes, room.AdventureEventRewardRecipes, room.NextQuestPassRewards, room.FreebieRewardRecipes));
    }

    public void RefreshSeasonEvent()
    {
        var isRunning = RoomInfo is { } room && NetMember is { } member && member.HasUnlockedSeasons()
            && member.GetDate() < room.ActiveSeasonEndDate;
        if (isRunning)
        {
            var version = RoomInfo!.ActiveSeasonVersion.ToString("F1", CultureInfo.InvariantCulture);
            SeasonEvent.SetData(
                AssetAddressUtility.SeasonShield(RoomInfo.ActiveSeasonFileBase), LocalizationManager.GetText("[SEASON_N_HEADER]", version));
        }
        SeasonEvent.Object.SetActive(isRunning);
    }
}
