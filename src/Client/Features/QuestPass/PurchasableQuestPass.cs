namespace Ostrevan.Client;

/// <summary>A better quest pass. Its price follows the pass that the player has.</summary>
public sealed class PurchasableQuestPass(BattlePassType type, BattlePassResource activePass) : PurchasableItem
{
    public BattlePassType PurchasableBattlePassType => type;
    public BattlePassResource ActiveBattlePass => activePass;

    public override string Id => $"{type}";
    public override string PurchaseEventMessage => MenuMessages.UpgradePass.Name;
    public override ResourceChange[]? GetResourceChanges(bool resetCachedValues = false) =>
        GameVariables.Inst.GetBattlePassUpgradeCost(activePass, type, out _);
}
