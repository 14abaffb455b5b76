namespace Ostrevan.Client;

// The chests that wait in the vault.
public sealed partial class AnchorBase
{
    /// <summary>The chest that is being opened; 0 for none.</summary>
    public int UnlockingChestHash { get; private set; }
    public int UnlockingChestTier { get; private set; }

    void OnChestListEntrySelected(long chestResourceId, ChestListEntry entry)
    {
        if (InputBlocked || NetMember is not { } member) return;
        if (chestResourceId == 0)
        {
            if (entry.IsVIPLocked) Open("PF_Menu_VIP");
            return;
        }
        if (member.GetChest(chestResourceId) is not { } chest) return;
        var hasMission = member.TryGetChestMission(chestResourceId, out var mission);
        if (!chest.IsUnlocked && !(hasMission && mission!.IsTimerFinished(member.GetDate())))
        {
            Open("PF_Menu_ChestActionSingle_ChestVault", new ChestActionSingleMenu.InitData(
                chest, onActioned: null, Tutorials.StepId.Invalid, entry.ChestImageRectTransform, "", mustBeActioned: false));
            return;
        }
        (UnlockingChestHash, UnlockingChestTier) = (chest.Hash, chest.Tier);
        if (hasMission) SendMenuControllerEvent("MissionAccept", mission!.ResourceId);
        else SendMenuControllerEvent("UnlockChest", chestResourceId);
    }

    /// <summary>Whatever has become of the request, the remembered chest is done with.</summary>
    void FinishChest(EditableSyncInfo sync)
    {
        var (hash, tier) = (UnlockingChestHash, UnlockingChestTier);
        (UnlockingChestHash, UnlockingChestTier) = (0, 0);
        switch (sync)
        {
            case { error: true }: return;
            case { result: List<ResourceChange> rewards }: OpenChest(hash, tier, rewards); break;
            case { result: Tuple<List<ResourceChange>, ResourceChange> mission }:
                ShowBonusKey(mission.Item2);
                OpenChest(hash, tier, mission.Item1);
                break;
        }
    }

    static void OpenChest(int hash, int tier, List<ResourceChange> rewards)
    {
        var data = new OpenChestMenu.InitData(
            hash, tier, rewards, "", Tutorials.StepId.Invalid, isFromRewardsList: false, onRewardListCloseOverride: null);
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, "PF_OpenChestMenu", data);
    }

    static void ShowBonusKey(ResourceChange? bonus)
    {
        if (bonus is not ChangeIntAdd key) return;
        var name = LocalizationManager.GetText(LocalizationCodesUtility.GetResourceName(key));
        GameNotificationMenu.ShowGameNotificationWithColor(
            "[BONUS_KEY]", LocalizationManager.GetText("[BONUS:_N_HEADER]", name), RewardUtility.GetResourceIconAddress(key.Hash),
            AssetAddressUtility.ResourceHeaderBackground(RewardUtility.GetResourceRarityColorIndex(key.Hash)));
    }
}
