namespace Ostrevan.Client;

/// <summary>Chooses which of the hero's loadouts is worn. Another one that the server refuses does not stay chosen.</summary>
public static class LoadoutChooser
{
    /// <param name="getMenu">The menu is not there yet when its parts are made.</param>
    public static Dropdown Create(Func<VyrnMenu> getMenu)
    {
        Dropdown list = null!;
        return list = Kit.Dropdown([], onChange: slot => getMenu().DropdownSetLoadoutIndex(slot, ShowWorn));

        void ShowWorn()
        {
            if (getMenu().NetMember?.GetActiveHero() is { } hero) list.SetLoadoutDropdownOptions(hero);
        }
    }
}
