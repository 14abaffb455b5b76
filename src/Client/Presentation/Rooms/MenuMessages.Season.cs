namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Seasons.

    public static readonly MenuMessage<(SeasonData Season, int Difficulty, int Energy)> StartSeasonSkirmish =
        new("Season_StartSkirmishBattle");
    public static readonly MenuMessage<(SeasonData Season, int Difficulty, int Energy)> StartSeasonDungeon =
        new("Season_StartDungeonBattle");
    public static readonly MenuMessage<int> StartSeasonDifficulty = new("Season_StartDifficulty");

    public static readonly MenuMessage ShowSeasonPass = new("Season_RedirectToSeasonPass");
}
