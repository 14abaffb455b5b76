using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>Where the player is, as the rules ask.</summary>
sealed class GameRooms : IRooms
{
    public AdventureData? OpenAdventure =>
        (StructureController.Inst?.CurrentRoomController as AdventureRoomController)?.AdventureRoom?.Adventure;
}
