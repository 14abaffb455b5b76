namespace Ostrevan;

/// <summary>A board game for one player.</summary>
[BlobPack]
public class MinigameData : IGameData
{
    public const int BASE_MINIGAME_ID = 2000000;
    public const int MAX_BASE_MINIGAME_ID = 2099999;

    [BlobPack] public int Id;
    [BlobPack] public int EnvironmentId;
    [BlobPack] public string? MinigameLuaScript;
    [BlobPack] public MinigameType MinigameType;

    public MinigameData()
    {
    }

    /// <summary>Copies everything but the type.</summary>
    public MinigameData(MinigameData otherData)
    {
        Id = otherData.Id;
        EnvironmentId = otherData.EnvironmentId;
        MinigameLuaScript = otherData.MinigameLuaScript;
    }

    public static bool IsInMinigameIdRange(int id) => id >= BASE_MINIGAME_ID && id < MAX_BASE_MINIGAME_ID;

    public int GetId() => Id;
}

public class MinigameDataManager : DataManager<MinigameData>
{
    public override int BASE_ID => MinigameData.BASE_MINIGAME_ID;

    public static void AddMinigames(string? minigameDataJson, string dataHash) =>
        Instance.AddData(minigameDataJson, dataHash);
}
