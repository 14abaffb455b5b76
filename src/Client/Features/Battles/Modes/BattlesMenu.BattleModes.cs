namespace Ostrevan.Client;

public partial class BattlesMenu
{
    /// <summary>The kinds of battle. The account stores the numbers, and the names are part of text keys.</summary>
    public enum BattleModes
    {
        Story, Season, Hunt, Versus, Challenges, Events, Skirmish, Dungeon, Party, KingdomDefense, Archive, Adventure, Count,
    }
}
