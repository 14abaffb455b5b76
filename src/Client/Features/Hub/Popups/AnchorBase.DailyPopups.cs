using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// Each answers whether it has shown something.
public sealed partial class AnchorBase
{
    int lastOfferedGift = -1;

    /// <summary>The server hears that the day's giveaway was seen also when it has been collected already, but not before holidays are
    /// open to the player: that may still happen today.</summary>
    bool CheckDailyHolidayEventRewardsPopup(Member member, long date)
    {
        if (member.IsAccountFlagSet(AccountFlag.DailyHolidayGiveawaySeen) || !member.HasUnlockedHolidayEvents()) return false;
        if (HolidayEventDataManager.GetActiveHolidayEvents(date) is not [var holiday, ..]) return false;
        Ask((ClientRoom_Anchor room) => room.Do_SetDailyHolidayGiveawaySeen());
        return member.TryGetHolidayEventProgressById(holiday.Id, out var progress)
            && !progress.HasCollectedDailyRewardIndex(holiday.GetCurrentDay(date))
            && Show(Menu_Session);
    }

    bool CheckDailyLoginRewardsPopup(Member member) =>
        !member.IsAccountFlagSet(AccountFlag.DailyLoginRewardSeen) && member.HasUnlockedDailyLoginRewards()
        && Show(Menu_DailyLoginRewards);

    /// <summary>Whoever has left it lying finds it beside the hero, and is not asked again.</summary>
    bool CheckFreebieInterstitialDisplay(Member member, long date)
    {
        if (FreebieDataManager.InstType?.GetNextFreebieData(date, member) is not { } gift || gift.Id == lastOfferedGift
            || gift.StartDate > date || date >= gift.EndDate) return false;
        lastOfferedGift = gift.Id;
        return Show(Menu_FreebieInterstitial, new FreebieInterstitialMenu.InitData(gift.Id), MenuSystem.LayerType.Popup);
    }

    bool CheckChestOverflowPopup(Member member) =>
        member.GetOverflowChest() is { } chest
        && Show(Menu_ChestActionSingle_Overflow,
            new ChestActionSingleMenu.InitData(chest, null, Tutorials.StepId.Invalid, null, ""));
}
