namespace Ostrevan.Client;

/// <summary>The panel of each role.</summary>
static class BuildingPanels
{
    const string Address = "Tavern/PF_Panel_Building_";

    [Template(Address + "Armorer"), Template(Address + "Artisan"), Template(Address + "Weaponsmith")]
    static SceneObject BuildGear() => Build(new BuildingCrafterMulti());

    [Template(Address + "Mage")] static SceneObject BuildMage() => Build(new BuildingGearCrafter());

    [Template(Address + "Farmer"), Template(Address + "Miner")]
    static SceneObject BuildHarvest() => Build(new BuildingHarvester());

    [Template(Address + "Bard")] static SceneObject BuildBard() => Build(new BuildingBard());
    [Template(Address + "Dragon")] static SceneObject BuildDragon() => Build(new BuildingDragon());
    [Template(Address + "Fae")] static SceneObject BuildFae() => Build(new BuildingFae());
    [Template(Address + "Guard")] static SceneObject BuildGuard() => Build(new BuildingGuard());
    [Template(Address + "Hunter")] static SceneObject BuildHunter() => Build(new BuildingHunter());
    [Template(Address + "Locksmith")] static SceneObject BuildLocksmith() => Build(new BuildingLocksmith());
    [Template(Address + "Merchant")] static SceneObject BuildMerchant() => Build(new BuildingMerchant());
    [Template(Address + "Runesmith")] static SceneObject BuildRunesmith() => Build(new BuildingRunesmith());
    [Template(Address + "Seneschal")] static SceneObject BuildSeneschal() => Build(new BuildingSeneschal());
    [Template(Address + "Stablemaster")] static SceneObject BuildStablemaster() => Build(new BuildingStablemaster());

    static SceneObject Build(BuildingPanel panel)
    {
        SceneObject[] entries = panel is BuildingSelectableEntries { Scroller: var list } ? [list.Object] : [];
        SceneObject[] state = panel switch
        {
            BuildingCrafter craft => [craft.TimerPanel, craft.MissingResources.Object],
            BuildingTimerPanel work => [work.TimerPanel],
            BuildingHarvester harvest => [harvest.StoredAmountText, harvest.TimerPanel, harvest.ResourceAtCapacityErrorText],
            _ => [],
        };
        foreach (var part in (SceneObject[])[.. state, Kit.Row(panel.ButtonAction.Object)]) panel.Footer.Add(part);
        return new SceneObject("Building", new RectTransform())
        {
            panel, new VerticalGroup { Spacing = 16, ChildAlignment = Anchor.UpperCenter }, panel.Details, entries, panel.Footer,
        };
    }
}
