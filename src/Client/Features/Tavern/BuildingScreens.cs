using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>The followers' buildings, and what is made there.</summary>
static class BuildingScreens
{
    public static readonly ControllerEventTable Table = new()
    {
        { HideBuilding, Acts.Close(Primary, "Tavern/PF_Menu_Building") },
    };
}
