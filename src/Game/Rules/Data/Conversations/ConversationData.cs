namespace Ostrevan;

public class ConversationData : IGameData
{
    public const int BASE_CONVERSATION_ID = 800000;
    public const int MAX_BASE_CONVERSATION_ID = 899999;

    [BlobPack] public int Id = BASE_CONVERSATION_ID;
    [BlobPack] public string? FileBase = "";

    public static bool IsInIdRange(int id) => id >= BASE_CONVERSATION_ID && id <= MAX_BASE_CONVERSATION_ID;

    public int GetId() => Id;
}

public class ConversationDataManager : DataManager<ConversationData>
{
    public override int BASE_ID => ConversationData.BASE_CONVERSATION_ID;

    public static void AddConversations(string? conversationDataJson, string dataHash) =>
        Instance.AddData(conversationDataJson, dataHash);
}
