namespace Ostrevan.Client;

/// <summary>What the hero brings along to a battle, and the ways to change it.</summary>
public sealed class HeroEquipment : VyrnBehaviour
{
    public required ActiveHeroCollectableMetroTileButton Gear { get; init; }
    public required ActiveHeroCollectableMetroTileButton Spells { get; init; }

    /// <param name="getMenu">The menu is not there yet when its parts are made.</param>
    public static HeroEquipment Create(Func<VyrnMenu> getMenu)
    {
        var equipment = new HeroEquipment
        {
            Gear = ActiveHeroCollectableMetroTileButton.Create("SA_Hub[gear]", "[HUB_GEAR]", () => getMenu().ButtonOpenInventoryGear()),
            Spells = ActiveHeroCollectableMetroTileButton.Create("SA_MenuIcons[book]", "[SPELLS]", () => getMenu().ButtonOpenInventorySpells()),
        };
        Kit.Row(12, equipment.Gear, equipment.Spells).Add(equipment);
        return equipment;
    }

    public void SetData(Member member)
    {
        Gear.SetGearData(member);
        Spells.SetSpellData(member);
    }
}
