namespace Ostrevan.Client;

public sealed class AnchorMinionUpgradeMenu : AnchorCollectableUpgradeMenu<MinionDataProgress>
{
    public required PanelMinionUpgradeData Panel { get; init; }
    public required PanelMinionData DetailsPanel { get; init; }

    protected override PanelCollectableUpgradeData<MinionDataProgress> CollectablePanel => Panel;
    protected override PanelCollectableData CollectableDetailsPanel => DetailsPanel;
    protected override MenuMessage ClosedMessage => Kind.Messages.HideUpgrade;

    [Template(AssetAddressConstants.Menu_MinionUpgrade)]
    static SceneObject Build()
    {
        var menu = new AnchorMinionUpgradeMenu
        {
            Panel = PanelMinionUpgradeData.Create(), DetailsPanel = PanelMinionData.Create(PanelParts.Steps),
            SystemBarMode = SystemBarModeType.Currency, SystemBarShopButton = true, SystemBarWalletButton = true,
        };
        return Kit.PanelScreen(menu, menu.DetailsPanel.Object, menu.Panel.Object);
    }

    [Sample]
    static MenuData Sample(Member member) =>
        new AnchorCollectableUpgradeMenu<MinionDataProgress>.InitData(Samples.Upgrade(member.Minions[0].ResourceId), null, false);

    protected override MinionDataProgress GetOwned(long resourceId) =>
        NetMember!.GetMinion(resourceId)!.GetProgress(NetMember.GetActiveHero()!.Level);

    protected override MinionDataProgress GetCollectableUpgradeProgress(MinionDataProgress current, int targetLevel, int targetRarity) =>
        new MinionDataProgress(current.MinionId, targetLevel, targetRarity, resourceId: 0, flags: 0, isResting: false)
            .Beside(NetMember!.GetActiveHero()!.Level);
}
