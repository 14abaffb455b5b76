namespace Ostrevan;

/// <summary>What an adventure asks for and gives.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Adventure+RoomInfo")]
public class AdventureRoomInfo
{
    [BlobPack] public Dictionary<string, ResourceRecipe> AdventureRecipes = [];
}
