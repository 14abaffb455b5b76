namespace Ostrevan.Client;

// What the rooms have to tell in passing.
public sealed partial class StructureController
{
    static void OnNotificationRequest(NotificationRequest request) => GameNotificationMenu.ShowGameNotification(
        request.Title, request.Text, request.IconAddress, request.IconText, notificationContext: request.Context);

    static void OnChestSalvaged(ChestResource chest, List<ResourceChange> gained)
    {
        GameNotificationMenu.ShowGameNotification(
            "[SALVAGED_ITEM_NOTIFICATION_TITLE]", "[SALVAGED_ITEM_NOTIFICATION]".Localize(chest.GetColouredChestName()), RewardUtility.GetResourceIconAddress(chest.Hash, chest.Tier));
        UpdateDisplayedCurrenciesWithRewards(gained);
    }
}
