namespace Ostrevan;

/// <summary>What else the destruction of a gem destroys.</summary>
[BlobPack]
public class GemDestroyedData
{
    [BlobPack] public List<int>? ExtraDestroyedGemIds;
    [BlobPack] public List<int>? DestroyedRows;
    [BlobPack] public List<int>? DestroyedColumns;
    [BlobPack] public List<int>? ExplodedGemIds;

    public void Append(GemDestroyedData? otherData) => throw new NotImplementedException();

    public static void AppendIfUnique(ref List<int>? list, List<int>? otherList) => throw new NotImplementedException();

    public void RemoveGemIds(IReadOnlyList<MatchData.GemInfo> gems) => throw new NotImplementedException();
}
