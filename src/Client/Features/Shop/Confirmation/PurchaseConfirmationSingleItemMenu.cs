namespace Ostrevan.Client;

/// <summary>One thing, large.</summary>
public partial class PurchaseConfirmationSingleItemMenu : PurchaseConfirmationBaseMenu
{
    /// <summary>What a purchase with real money brings besides.</summary>
    public Label? BonusVIPXPText { get; set; }
    /// <summary>Of the chest or the piece that is sold.</summary>
    public Label? CollectableLevelText { get; set; }

    protected override void LoadDataInherited(InitData initData)
    {
        var changes = SelectedShopItem?.GetResourceChanges() ?? [];
        var main = SelectedShopItem?.GetMainRewardChange();
        var level = main switch
        {
            ChangeObjectAdd added when added.IsChest() => GameVariables.GetShopChestLevel(NetMember!),
            ChangeObjectAdd piece => piece.GetCollectableLevel(),
            _ => 0,
        };
        ShowLine(CollectableLevelText?.Object, CollectableLevelText, level > 0 ? "[LEVEL_N]".Localize(level) : null);
        var experience = SelectedShopItem is { IsIAP: true }
            ? changes.FirstOrDefault(change => change != main && change is ChangeIntAdd { ResourceType: "VipExperience" }) : null;
        ShowLine(BonusVIPXPText?.Object, BonusVIPXPText, TellExperience(experience?.GetAmount(alwaysPositive: true) ?? 0));
    }
}
