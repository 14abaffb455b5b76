using System.Numerics;

namespace Ostrevan;

/// <summary>A few battles on a map, offered from a chapter on.</summary>
[BlobPack]
public class HuntData : IGameData
{
    [BlobPack] public int Id;
    [BlobPack] public int ChapterIndex;
    [BlobPack] public HuntBattleData[]? Battles;

    public int GetId() => Id;

    /// <summary>Longer hunts end with a better chest.</summary>
    public int ChestTier => GameVariables.Inst.HuntBattleCountToChestTierMod + (Battles?.Length ?? 0);

    public string GetName() => LocalizationCodesUtility.HuntName(Id);

    [BlobPack]
    public class HuntBattleData
    {
        [BlobPack] public int BattleId;
        [BlobPack] public float LocationX;
        [BlobPack] public float LocationY;
        [BlobPack] public float LocationHeight;
        [BlobPack] public string? TileFilebase;

        public Vector3 Location => new(LocationX, LocationHeight, LocationY);
    }
}

public class HuntDataManager : DataManager<HuntData>
{
    public override int BASE_ID => AllData?.Length > 0 ? AllData[0].Id : 0;

    public static void Add(string? json, string dataHash) => Instance.AddData(json, dataHash);

    public static HuntData[] GetAvailableHuntsFromUnlockedChapterIndex(int unlockedChapterIndex) =>
        Array.FindAll(Instance.AllData ?? [], hunt => hunt.ChapterIndex <= unlockedChapterIndex);
}
