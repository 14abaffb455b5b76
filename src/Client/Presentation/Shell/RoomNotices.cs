namespace Ostrevan.Client;

/// <summary>What the rooms have to tell in passing.</summary>
public static class RoomNotices
{
    public static void Listen(bool listens)
    {
        ClientRoom.OnSyncInfoDone -= OnSyncInfoDone;
        ClientRoom.OnNotificationRequest -= OnNotificationRequest;
        ClientRoom.OnDeletionQueued -= AccountDeletion.TellDeletion;
        ClientRoom.OnChestSalvaged -= OnChestSalvaged;
        ClientRoom.OnItemSalvaged -= OnItemSalvaged;
        ClientRoom.OnSpellSalvaged -= OnSpellSalvaged;
        ClientRoom.OnMinionSalvaged -= OnMinionSalvaged;
        if (!listens) return;
        ClientRoom.OnSyncInfoDone += OnSyncInfoDone;
        ClientRoom.OnNotificationRequest += OnNotificationRequest;
        ClientRoom.OnDeletionQueued += AccountDeletion.TellDeletion;
        ClientRoom.OnChestSalvaged += OnChestSalvaged;
        ClientRoom.OnItemSalvaged += OnItemSalvaged;
        ClientRoom.OnSpellSalvaged += OnSpellSalvaged;
        ClientRoom.OnMinionSalvaged += OnMinionSalvaged;
    }

    static void OnSyncInfoDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.Craft, Requests.SpeedUpFollower, Requests.TakeBounty))
            StructureController.UpdateUsedDisplayedCurrencies(sync.result as List<ResourceChange>, "SPENT_NOTIFICATION");
        else if (sync.Is(Requests.SetPushNotifications) && StructureController.Inst?.NetClient?.Member is { Push_Device: true })
            PlatformManager.Inst?.InitialiseNotifications(
                GameManager.HandlePushNotificationClicked, GameManager.HandlePushNotificationsReceived);
        else if (sync.Is(Requests.JoinParty) && !sync.error)
            MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu?.OpenOrUpdateOnlineSession();
    }

    static void OnNotificationRequest(NotificationRequest request) => GameNotificationMenu.ShowGameNotification(
        request.Title, request.Text, request.IconAddress, request.IconText, notificationContext: request.Context,
        headerRarityColour: request.Rarity);

    static void OnChestSalvaged(ChestResource chest, List<ResourceChange> gained) =>
        Shatter(chest.GetColouredChestName(), RewardUtility.GetResourceIconAddress(chest.Hash, chest.Tier), gained);

    static void OnItemSalvaged(ItemResource item, List<ResourceChange> gained)
    {
        if (DataManager<ItemData>.Get(item.ItemId) is { FileBase: { } fileBase })
            Shatter(TextUtility.GetColouredItemName(fileBase, item), AssetAddressUtility.ItemIcon(item, fileBase, out _), gained);
    }

    static void OnSpellSalvaged(SpellResource spell, List<ResourceChange> gained)
    {
        if (DataManager<SpellData>.Get(spell.SpellId) is { } data) Shatter(data.Name.Localize(), data.IconAddress(), gained);
    }

    static void OnMinionSalvaged(MinionResource minion, List<ResourceChange> gained)
    {
        if (DataManager<MinionData>.Get(minion.MinionId) is { } data) Shatter(data.Name.Localize(), data.IconAddress(), gained);
    }

    /// <summary>Also tells of what has no counter that it could fly to: nobody wants to close a window for a few shards. Whoever has
    /// asked lets the rest fly.</summary>
    static void Shatter(string name, string iconAddress, List<ResourceChange> gained)
    {
        AudioManager.PostEvent("salvage");
        GameNotificationMenu.ShowGameNotification("[SALVAGED_ITEM_NOTIFICATION_TITLE]",
            $"{"[SALVAGED_ITEM_NOTIFICATION]".Localize(name)}\n{DescribeGains(gained)}".TrimEnd(), iconAddress);
    }

    /// <summary>When many pieces have been taken apart at once: a sum for each resource.</summary>
    public static void TellOfSalvage(IReadOnlyList<ResourceChange> gained)
    {
        var sums = new List<ResourceChange>();
        ResourceUtility.AddOrConsolidateRange(sums, gained.OfType<ChangeIntAdd>().Select(gain => gain.Clone()));
        GameNotificationMenu.ShowGameNotification(
            "[SALVAGED_ITEM_NOTIFICATION_TITLE]", sums.Count > 0 ? DescribeGains(sums) : "[SALVAGE_HELP_BROUGHT]",
            AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ResourcesUI, "mass_salvage"));
    }

    /// <summary>Empty for what a hero has brought along.</summary>
    static string DescribeGains(IReadOnlyList<ResourceChange> gained) =>
        gained.OfType<ChangeIntAdd>().Any() ? RewardUtility.GetDisplayResourceRewards(gained, iconFirst: true) : "";
}
