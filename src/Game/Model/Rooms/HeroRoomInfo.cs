namespace Ostrevan;

/// <summary>How many heroes a player may have, and what one more costs.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Hero+RoomInfo")]
public sealed class HeroRoomInfo
{
    /// <summary>With what the player has entered the room for.</summary>
    [BlobPack] public string? Context;
    [BlobPack] public int FreeHeroSlots;
    [BlobPack] public ResourceChange[]? NewHeroSlotCosts;
}
