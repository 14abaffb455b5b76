namespace Ostrevan.Client;

// What the hub hears of requests, rooms and buttons of a device.
public sealed partial class AnchorBase
{
    public override void OnSyncInfoCompleted(EditableSyncInfo sync)
    {
        CurrentAnchorSystemMenu?.OnSyncInfoCompleted(sync);
        if (sync.SyncName is ClientRoom.SYNC_NAME_CHEST_UNLOCK or ClientRoom.SYNC_NAME_MISSION_ACCEPT) FinishChest(sync);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        switch (message)
        {
            case ControllerEvent_Back when !MenuSystem.IsButtonPress(data):
                Engine.Scenes.Load(0);
                return true;
            case ControllerEvent_Back when IsBackTheWayOut:
                SystemUtility.QuitApplicationPrompt();
                return true;
            case AnchorRoomController.EventMessage.HideCharacterPreview: HeroPortrait.SetCharacterActive(false); break;
            case AnchorRoomController.EventMessage.ShowCharacterPreview: HeroPortrait.SetCharacterActive(true); break;
        }
        return base.OnControllerEvent(message, data);
    }

    void ListenToRequests(bool listens)
    {
        ClientRoom.OnSyncInfoDone -= OnSyncInfoDone;
        ClientRoom.OnQuestPassTaskCompleted -= RefreshAnchorTabNotifications;
        if (!listens) return;
        ClientRoom.OnSyncInfoDone += OnSyncInfoDone;
        ClientRoom.OnQuestPassTaskCompleted += RefreshAnchorTabNotifications;
    }

    /// <summary>Of every room.</summary>
    void OnSyncInfoDone(EditableSyncInfo sync)
    {
        switch (sync.SyncName)
        {
            case "Shop_PurchaseProduct" or "Shop_PurchaseOfferProduct" or "Shop_SetProductSeen" or "Shop_CollectDailyRewards":
                if (NetMember?.GetShopProductsAlerts() is { } count) ShopButton.SetNotificationData(count > 0, count);
                break;
            case "Generic_UpdateMinionFlags": RefreshAnchorTabNotifications(); break;
        }
    }
}
