namespace Ostrevan.Client;

public partial class KingdomMenu
{
    public enum TabType { Overview, Roster, Defense, Treasury, Bazaar, Count }

    public sealed class InitData(TabType initialTab) : VyrnMenu.MenuData
    {
        public TabType InitialTab { get; } = initialTab;
    }
}
