namespace Ostrevan.Client;

/// <summary>Has the server open a chest, for every menu that can. Who asks gets what the chest held.</summary>
static class ChestOpening
{
    /// <summary>While the price is being shown as it arrives, menus below wait.</summary>
    public static bool IsWalletShown => MenuSystem.Get(MenuSystem.LayerType.Popup) is { LoadingMenuAddresses.Count: > 0 };

    public static void Open(
        VyrnMenu menu, long chestId, Action<List<ResourceChange>> onOpened, bool allowKeys = true, bool allowGems = true,
        Action? onRefused = null) =>
        menu.Ask((ClientRoom room) => room.Do_UnlockChest(chestId, allowKeys, allowGems), onOpened, onRefused);

    /// <summary>Takes what a minion has unlocked; while it is still at work, for a price.</summary>
    public static void Open(VyrnMenu menu, MissionResource mission, Action<List<ResourceChange>> onOpened, Action? onRefused = null)
    {
        var id = mission.ResourceId;
        var now = menu.NetMember!.GetDate();
        if (mission.IsTimerFinished(now)) menu.Ask((ClientRoom room) => room.Do_MissionAccept(id), Take, onRefused);
        else menu.ShowResourceSpendConfirmationOrUpsellMenu(
            mission.GetSkipCost(now), () => menu.Ask((ClientRoom room) => room.Do_MissionSkip(id), Take, onRefused));

        void Take((List<ResourceChange> Contents, ResourceChange Bonus) found)
        {
            ShowBonusKey(found.Bonus);
            onOpened(found.Contents);
        }
    }

    /// <summary>The minion is away for hours, and was easily pressed.</summary>
    public static void ConfirmMinion(ChestResource chest, MinionResource minion, Action onConfirmed)
    {
        var progress = minion.GetProgress();
        var time = LocalizationUtility.GetDuration(GameVariables.Inst.GetChestMissionTime(chest, progress));
        var text = "[SEND_MINION_CONFIRM]".Localize(minion.GetName().Localize(), time);
        var chance = progress.CunningBonusPercentageChance;
        if (chance > 0) text += "\n" + "[MINION_CUNNING_BONUS]".Localize(chance.Localize(1));
        MessageDialog.ShowMessage("[SEND_MINION_HEADER]", text, "[CANCEL_HEADER]", "[SEND_HEADER]", answer =>
        {
            if (answer == MessageDialog.Result.Accept) onConfirmed();
        });
    }

    /// <summary>Hours of waiting would be lost by one press, so the player is asked.</summary>
    public static void CallBack(VyrnMenu menu, MissionResource mission, Action onBack)
    {
        var id = mission.ResourceId;
        MessageDialog.ShowRiskyQuestion(
            "[CANCEL_MISSION_HEADER]", "[CANCEL_MISSION_CONFIRM]", "[NO_HEADER]", "[CANCEL_MISSION_HEADER]", answer =>
            {
                if (answer == MessageDialog.Result.Accept && menu.Exists() && IsAway())
                    menu.AskAndShow((ClientRoom room) => room.Do_MissionCancel(id), _ => onBack());
            });

        // The time may be up before the player answers.
        bool IsAway() => menu.NetMember!.GetMission(id) is { } running && !running.IsTimerFinished(menu.NetMember.GetDate());
    }

    /// <summary>A key that the minion has found on top is told at once.</summary>
    static void ShowBonusKey(ResourceChange? bonus)
    {
        if (bonus is not ChangeIntAdd key) return;
        GameNotificationMenu.ShowGameNotificationWithColor(
            "[BONUS_KEY]", "[BONUS:_N_HEADER]".Localize(LocalizationCodesUtility.GetResourceName(key).Localize()),
            RewardUtility.GetResourceIconAddress(key.Hash),
            AssetAddressUtility.ResourceHeaderBackground(RewardUtility.GetResourceRarityColorIndex(key.Hash)));
    }
}
