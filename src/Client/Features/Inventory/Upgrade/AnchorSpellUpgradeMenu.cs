namespace Ostrevan.Client;

public sealed class AnchorSpellUpgradeMenu : AnchorCollectableUpgradeMenu<SpellDataProgress>
{
    public required PanelSpellUpgradeData Panel { get; init; }
    public required PanelSpellData DetailsPanel { get; init; }

    protected override PanelCollectableUpgradeData<SpellDataProgress> CollectablePanel => Panel;
    protected override PanelCollectableData CollectableDetailsPanel => DetailsPanel;

    [Template(AssetAddressConstants.Menu_SpellUpgrade)]
    static SceneObject Build()
    {
        var menu = new AnchorSpellUpgradeMenu
        {
            Panel = PanelSpellUpgradeData.Create(), DetailsPanel = PanelSpellData.Create(PanelParts.Steps),
            SystemBarMode = SystemBarModeType.Currency, SystemBarShopButton = true, SystemBarWalletButton = true,
        };
        return Kit.PanelScreen(menu, menu.DetailsPanel.Object, menu.Panel.Object);
    }

    [Sample]
    static MenuData Sample(Member member) =>
        new AnchorCollectableUpgradeMenu<SpellDataProgress>.InitData(
            Samples.Upgrade(Samples.Loadout(member).GetSpellAtEquipSlotIndex(0)), null, showHighestAffordableUpgradeOnEnter: false);

    protected override SpellDataProgress GetOwned(long resourceId) =>
        NetMember!.GetSpell(resourceId)!.GetProgress(0).InHandsOf(NetMember.GetActiveHero()!.Level);

    protected override SpellDataProgress GetCollectableUpgradeProgress(SpellDataProgress current, int targetLevel, int targetRarity) =>
        new SpellDataProgress(
            current.SpellId, targetLevel, targetRarity, additionalManaCost: 0, additionalPower: 0, resourceId: 0, flags: 0)
            .InHandsOf(NetMember!.GetActiveHero()!.Level);
}
