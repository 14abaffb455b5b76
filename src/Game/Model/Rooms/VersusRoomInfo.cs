namespace Ostrevan;

/// <summary>Whom a player meets next.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_PvP+RoomInfo")]
public class VersusRoomInfo
{
    [BlobPack] public string Context = "";
    [BlobPack] public Opponent? CurrentOpponent;

    /// <summary>For another opponent.</summary>
    [BlobPack] public ResourceRecipe? RefreshCost;
}
