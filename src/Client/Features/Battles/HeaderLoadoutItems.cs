namespace Ostrevan.Client;

/// <summary>What the hero brings along to a battle, and the ways to change it: other gear, other spells, or another loadout at
/// once.</summary>
public sealed class HeaderLoadoutItems : VyrnBehaviour
{
    /// <summary>There is room for all words, or just enough.</summary>
    public const float Width = 1130, LeastWidth = 990;
    const float ChooserWidth = 250;

    Member? owner;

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
        StopListening();
        owner = member;
        member.OnChangeSetAppliedEvent += HearOfAccount;
        ShowTiles(member);
        if (member.GetActiveHero() is { } hero) LoadoutDropdown.SetLoadoutDropdownOptions(hero);
    }

    protected override void OnDestroyed()
    {
        StopListening();
        base.OnDestroyed();
    }

    void StopListening()
    {
        if (owner != null) owner.OnChangeSetAppliedEvent -= HearOfAccount;
    }

    /// <summary>What was new in the inventory counts as seen only after the player has come back from there.</summary>
    void HearOfAccount(ChangeSet changeSet, object? sneakyObject)
    {
        if (this.Exists()) ShowTiles(owner!);
    }

    void ShowTiles(Member member)
    {
        Gear.SetGearData(member);
        Spells.SetSpellData(member);
    }
}
