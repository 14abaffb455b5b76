namespace Ostrevan.Client;

/// <summary>What the hero brings along to a battle, and the ways to change it: other gear, other spells, or another loadout at
/// once.</summary>
public sealed class HeaderLoadoutItems : AccountListener
{
    /// <summary>There is room for all words, or just enough.</summary>
    public const float Width = 1130, LeastWidth = 990;
    const float ChooserWidth = 250;

    public required ActiveHeroCollectableMetroTileButton Gear { get; init; }
    public required ActiveHeroCollectableMetroTileButton Spells { get; init; }
    public required Dropdown LoadoutDropdown { get; init; }

    /// <param name="getMenu">The menu is not there yet when its parts are made.</param>
    public static HeaderLoadoutItems Create(Func<VyrnMenu> getMenu)
    {
        var items = new HeaderLoadoutItems
        {
            Gear = ActiveHeroCollectableMetroTileButton.Create("SA_Hub[gear]", "[HUB_GEAR]", () => getMenu().ButtonOpenInventoryGear()),
            Spells = ActiveHeroCollectableMetroTileButton.Create(
                "SA_Resources[spell]", "[SPELLS]", () => getMenu().ButtonOpenInventorySpells()),
            LoadoutDropdown = LoadoutChooser.Create(getMenu),
        };
        Kit.Row(12, items.Gear, items.Spells, items.LoadoutDropdown.Object.Sized(ChooserWidth, flexible: 0)).Add(items);
        return items;
    }

    public void SetData(Member member)
    {
        ShowFromNowOn(member);
        if (member.GetActiveHero() is { } hero) LoadoutDropdown.SetLoadoutDropdownOptions(hero);
    }

    protected override void Show(Member member)
    {
        Gear.SetGearData(member);
        Spells.SetSpellData(member);
    }
}
