namespace Ostrevan.Client;

public partial class TavernMenu
{
    public enum TavernTabType { Followers, MinionVault, Goals, MinionMissions, Count }

    public sealed class InitData(TavernTabType initialTab) : VyrnMenu.MenuData
    {
        public TavernTabType InitialTab { get; } = initialTab;
    }
}
