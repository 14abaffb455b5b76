namespace Ostrevan.Client;

/// <summary>What a player can be at.</summary>
public enum ActivityID
{
    None = -1,
    Complete_Story_Mode, Complete_Season, Available_Season_Archive, Available_Adventure, Available_Versus, Available_Dungeon,
    Available_Skirmish, Available_Challenge, Available_Kingdom_Defense,
    Complete_Story_Chapter_01, Complete_Story_Chapter_02, Complete_Story_Chapter_03, Complete_Story_Chapter_04, Complete_Story_Chapter_05,
    Complete_Story_Chapter_06, Complete_Story_Chapter_07, Complete_Story_Chapter_08, Complete_Story_Chapter_09, Complete_Story_Chapter_10,
    Complete_Story_Chapter_11, Complete_Story_Chapter_12, Complete_Story_Chapter_13, Complete_Story_Chapter_14, Complete_Story_Chapter_15,
    Count,
}
