namespace Ostrevan.Client;

/// <summary>What a room needs to begin its game of gems.</summary>
/// <param name="RefreshData">What follows the kind of the battle.</param>
public sealed record InstanceRoomStart(Client Client, long RoomId, Blob RefreshData, LuaManager LuaManager, ITextAssets AssetManager);
