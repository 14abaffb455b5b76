using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>The followers' buildings, and what is made there.</summary>
static class BuildingScreens
{
    public static readonly ControllerEventTable Table = new()
    {
        { ShowBuilding, Acts.Open<string>(Primary, AssetAddressConstants.Menu_Building, role => new BuildingMenu.InitData(role)) },
        { HideBuilding, Acts.Close(Primary, AssetAddressConstants.Menu_Building) },
        { ShowFollowerUpgrade, Acts.Open(Primary, AssetAddressConstants.Menu_FollowerUpgrade) },
    };
}
