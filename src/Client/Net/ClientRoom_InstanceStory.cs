namespace Ostrevan.Client;

/// <summary>A battle of the story.</summary>
public sealed class ClientRoom_InstanceStory(Client client, long roomId, Blob refreshData, LuaManager luaManager, ITextAssets scripts)
    : ClientRoom_Instance(client, roomId, refreshData, luaManager, scripts);

/// <summary>A battle beside the story.</summary>
public sealed class ClientRoom_InstanceSideQuest(Client client, long roomId, Blob refreshData, LuaManager luaManager, ITextAssets scripts)
    : ClientRoom_Instance(client, roomId, refreshData, luaManager, scripts);

/// <summary>A battle that teaches.</summary>
public sealed class ClientRoom_InstanceTutorial(Client client, long roomId, Blob refreshData, LuaManager luaManager, ITextAssets scripts)
    : ClientRoom_Instance(client, roomId, refreshData, luaManager, scripts);
