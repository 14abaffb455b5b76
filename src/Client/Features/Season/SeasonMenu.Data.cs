namespace Ostrevan.Client;

public partial class SeasonMenu
{
    public enum TabType { Story, Battles, Goals, Rewards, SeasonPass, StoryQuest, Count }

    /// <param name="seasonId">-1 for the one that the room tells of.</param>
    /// <param name="initialTab"><see cref="TabType.Count"/> leaves it to the menu.</param>
    public sealed class InitData(int seasonId = -1, TabType initialTab = TabType.Count) : VyrnMenu.MenuData
    {
        public int SeasonId { get; } = seasonId;
        public TabType InitialTab { get; } = initialTab;
    }
}
