namespace Ostrevan.Client;

/// <summary>The spell in one slot of the hero's book.</summary>
public sealed class AnchorSpellDetailsMenu : AnchorCollectableDetailsMenu<SpellDataProgress>
{
    public required PanelSpellData Panel { get; init; }
    public required Button SalvageButton { get; init; }

    protected override PanelCollectableData CollectablePanel => Panel;
    protected override string ShowUpgradeMenuMessage => "ShowSpellUpgradeMenu";
    protected override string HideUpgradeMenuMessage => "HideSpellUpgradeMenu";
    protected override string SeenMessage => "SeenSpell";
    protected override string UpgradeRequestName => ClientRoom.SYNC_NAME_UPGRADE_SPELL;
    protected override string SalvageMessage => "SalvageSpell";
    protected override string SalvageRequestName => ClientRoom.SYNC_NAME_SALVAGE_SPELL;

    [Template("Inventory/PF_Menu_SpellDetails")]
    static SceneObject Build()
    {
        AnchorSpellDetailsMenu menu = null!;
        menu = new AnchorSpellDetailsMenu
        {
            Panel = PanelSpellData.Create(PanelParts.Upgrade | PanelParts.SecondaryAction | PanelParts.Lock | PanelParts.Floating, () => menu.OnCloseButton()), MenuReplaceType = ReplaceType.PopOver,
            SalvageButton = Kit.Button("[SALVAGE_HEADER]", () => menu.OnRequestSalvageCollectable()),
        };
        menu.Panel.Footer!.Add(menu.SalvageButton.Object);
        return Kit.Menu(menu, MenuBlocker.Build(), PanelFrame.Build(menu.Panel));
    }

    protected override SpellDataProgress GetOwned(long resourceId) => NetMember!.GetSpell(resourceId)!.GetProgress(NetMember.GetActiveHero()!.Level);
    protected override long GetEquippedResourceId() => NetMember?.GetActiveHero()?.ActiveLoadout?.GetSpellAtEquipSlotIndex(EquipSlotIndex) ?? 0;

    protected override void Show(SpellDataProgress collectable)
    {
        base.Show(collectable);
        // Ultimate spells can only be exchanged.
        Panel.SetFooterTextActive(collectable.SpellData!.IsUltimateSpell);
        SalvageButton.Object.SetActive(!collectable.SpellData.IsUltimateSpell);
    }
}
