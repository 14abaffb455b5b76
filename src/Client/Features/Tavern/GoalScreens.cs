using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>What the player strives for in the citadel, and how far it has come.</summary>
static class GoalScreens
{
    public static readonly ControllerEventTable Table = new()
    {
        { ShowCitadelReport, Acts.Open(Popup, CitadelReportMenu.Address) },
        { ShowAchievements, call => call.Continue(ShowGoals, new GoalsMenu.InitData()) },
        { ShowGoals, Acts.Open<GoalsMenu.InitData>(Primary, GoalsMenu.Address, goals => goals) },
        { ShowMission, Acts.Open<MinionMissionResource>(
            Primary, AssetAddressConstants.Menu_MissionDetails, mission => new MissionDetailsMenu.InitData(mission)) },
        // Elsewhere the player has looked at the chest before.
        { ShowChest, Acts.Open<long>(Primary, AssetAddressConstants.Menu_MinionVault, chest => new MinionVaultMenu.MinionVaultInitData(
            chest, onVaultModeSwitched: null, equipMinionSlot: -1, elementFilterFlags: 0)) },
        { HideGoals, Acts.Close(Primary, GoalsMenu.Address) },
    };
}
