/*
 * Registers the developer cheats by calling the set-up method of each class that has some, in the
 * order in which they are to be added, and then adds one more itself.
 */
namespace Ostrevan.Client;

/// <summary>The cheats that belong to no feature.</summary>
static class WorkshopCheats
{
    public static void Add()
    {
        OnScreenLoggingCheats.InitialiseCheats();
        GraphicsTools.InitialiseCheats();
        ProfilingTools.InitialiseCheats();
        ProfilingTools.InitialiseBenchmarkCheats();
        AutomationCheats.InitialiseCheats();
        AccountTemplateMenu.InitialiseCheats();
        RoomCheats.InitialiseCheats();
        CheatsMenu.AddCheat("Account", new CheatData("Forget achievements", static () => AchievementManager.Inst?.ResetAllAchievements()));
    }
}
