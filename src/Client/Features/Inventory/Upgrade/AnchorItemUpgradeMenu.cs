namespace Ostrevan.Client;

public sealed class AnchorItemUpgradeMenu : AnchorCollectableUpgradeMenu<ItemDataProgress>
{
    public required PanelItemUpgradeData Panel { get; init; }
    public required PanelItemData DetailsPanel { get; init; }

    protected override PanelCollectableUpgradeData<ItemDataProgress> CollectablePanel => Panel;
    protected override PanelCollectableData CollectableDetailsPanel => DetailsPanel;

    [Template(AssetAddressConstants.Menu_ItemUpgrade)]
    static SceneObject Build()
    {
        var menu = new AnchorItemUpgradeMenu
        {
            Panel = PanelItemUpgradeData.Create(), DetailsPanel = PanelItemData.Create(PanelParts.Steps),
            SystemBarMode = SystemBarModeType.Currency, SystemBarShopButton = true, SystemBarWalletButton = true,
        };
        return Kit.PanelScreen(menu, menu.DetailsPanel.Object, menu.Panel.Object);
    }

    [Sample]
    static MenuData Sample(Member member) =>
        new AnchorCollectableUpgradeMenu<ItemDataProgress>.InitData(Samples.Upgrade(Samples.WornItem(member)), null, false);

    protected override ItemDataProgress GetOwned(long resourceId) =>
        NetMember!.GetItem(resourceId)!.GetProgress(0, disableItemAbilities: false);

    /// <summary>The attributes that it has grow with it; new ones are drawn when it is done.</summary>
    protected override ItemDataProgress GetCollectableUpgradeProgress(ItemDataProgress current, int targetLevel, int targetRarity)
    {
        var value = current.BaseItemData?.GetAttributeValue(targetLevel, targetRarity) ?? 0;
        CharacterAttributes? attributes = null;
        if (current.Attributes is { Count: > 0 } own)
        {
            attributes = new CharacterAttributes { RarityIndex = targetRarity };
            foreach (var name in own.Keys) attributes[name] = value;
        }
        return new ItemDataProgress(current.ItemId, targetLevel, (ElementType)current.ItemElement, (RarityType)targetRarity,
            addDefaultUniqueAbility: true, attributes);
    }
}
