namespace Ostrevan.Client;

// Every purchase is shown: by the menu that has asked for it, or later.
public sealed partial class ShopManager
{
    const string RewardList = AssetAddressConstants.Menu_RewardsDisplay, ListBackground = "ChestScreen_background";
    const float TimeToShow = 5;

    readonly List<PurchaseResult> queuedPurchaseResults = [];
    TaskHandle showingQueued;

    /// <summary>What no menu has shown yet, the oldest first.</summary>
    public IReadOnlyList<PurchaseResult> QueuedPurchaseResults => queuedPurchaseResults;

    public void AddToPurchaseResultQueue(PurchaseResult? result)
    {
        if (result == null || PurchaseQueueResultExists(result)) return;
        queuedPurchaseResults.Add(result);
        ShowShopNotificationIfPurchaseMissed(result, TimeToShow);
    }

    public void RemoveFromPurchaseQueue(PurchaseResult result) => queuedPurchaseResults.Remove(result);
    public bool PurchaseQueueResultExists(PurchaseResult result) => queuedPurchaseResults.Contains(result);

    public PurchaseResult? GetNextItemFromPurchaseQueue()
    {
        if (queuedPurchaseResults is not [var next, ..]) return null;
        queuedPurchaseResults.RemoveAt(0);
        return next;
    }

    public TaskHandle ShowShopNotificationIfPurchaseMissed(PurchaseResult result, float notificationDelayTime) =>
        Engine.Tasks.Start(TellOfMissedPurchaseAsync(result, notificationDelayTime), under: Object);

    IEnumerator<Wait> TellOfMissedPurchaseAsync(PurchaseResult result, float delay)
    {
        if (result.ChangeSet?.Changes == null) yield break;
        yield return Wait.Seconds(delay);
        if (!PurchaseQueueResultExists(result)) yield break;
        GameNotificationMenu.ShowGameNotification(
            "[NOTIFICATION_PURCHASE_SUCCEESSFUL_TITLE]", "[NOTIFICATION_PURCHASE_QUEUED_DESCRIPTION]",
            AssetAddressUtility.ShopBundleIcon(0),
            headerRarityColour: RarityType.Mythic);
    }

    /// <summary>Shows what is queued, one purchase after the other.</summary>
    public TaskHandle CycleThroughAllRewards() =>
        showingQueued = Engine.Tasks.StartSingle(ShowQueuedAsync(), showingQueued, SingleRule.Keep, under: Object);

    IEnumerator<Wait> ShowQueuedAsync()
    {
        while (GetNextItemFromPurchaseQueue() is { } purchase)
        {
            var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
            var rewards = RewardUtility.GetDisplayResourceChangeRewards(purchase.ChangeSet?.Changes ?? []);
            VyrnMenu? list = null;
            yield return Wait.For(popups.BeginPushChildMenu(
                RewardList,
                new RewardListMenu.InitData(rewards) { BackgroundImageAddress = ListBackground, RunTutorial = Tutorials.StepId.Invalid },
                menu => list = menu));
            yield return Wait.While(() => list != null && popups.HasMenu(list), mayLast: true);
            if (popups.GetCurrentRoomController() != null)
                MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Utility, "SystemBar/PF_Menu_SystemBarFull", null);
            yield return Wait.NextFrame;
        }
    }
}
