namespace Ostrevan.Client;

/// <summary>What all menus do that have a chest opened by the server.</summary>
static class ChestOpening
{
    /// <summary>While the price is being shown as it arrives, menus below wait.</summary>
    public static bool IsWalletShown => MenuSystem.Get(MenuSystem.LayerType.Popup) is { LoadingMenuAddresses.Count: > 0 };

    /// <summary>The menu takes no input before the answer: it could close, and nobody would show what the chest held.</summary>
    public static bool IsAwaited(EditableSyncInfo sync) => sync.SyncName
        is ClientRoom.SYNC_NAME_CHEST_UNLOCK or ClientRoom.SYNC_NAME_CHEST_SALVAGE or ClientRoom.SYNC_NAME_MISSION_NEW
        or ClientRoom.SYNC_NAME_MISSION_SKIP or ClientRoom.SYNC_NAME_MISSION_ACCEPT or ClientRoom.SYNC_NAME_MISSION_CANCEL;

    /// <summary>What the chest held. A key that a minion has found on top is told at once.</summary>
    public static IReadOnlyList<ResourceChange> TakeContents(EditableSyncInfo sync)
    {
        if (sync is not SyncInfo<(List<ResourceChange> Contents, ResourceChange Bonus)> mission) return sync.result as List<ResourceChange> ?? [];
        ShowBonusKey(mission.Result.Bonus);
        return mission.Result.Contents;
    }

    static void ShowBonusKey(ResourceChange? bonus)
    {
        if (bonus is not ChangeIntAdd key) return;
        GameNotificationMenu.ShowGameNotificationWithColor(
            "[BONUS_KEY]", "[BONUS:_N_HEADER]".Localize(LocalizationCodesUtility.GetResourceName(key).Localize()), RewardUtility.GetResourceIconAddress(key.Hash),
            AssetAddressUtility.ResourceHeaderBackground(RewardUtility.GetResourceRarityColorIndex(key.Hash)));
    }
}
