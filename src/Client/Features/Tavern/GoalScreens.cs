using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>What the player strives for in the citadel, and how far it has come.</summary>
static class GoalScreens
{
    public static readonly ControllerEventTable Table = new()
    {
        { ShowCitadelReport, Acts.Open(Popup, "Tavern/PF_Menu_CitadelReport") },
        { HideGoals, Acts.Close(Primary, "Tavern/PF_Menu_Goals") },
    };
}
