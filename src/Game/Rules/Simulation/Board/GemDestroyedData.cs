/*
 * Collects the side effects of destroying gems, so that the results of several gems can be merged
 * into one record. Append merges list by list without repeating entries, and a null list means
 * that nothing was reported.
 */
namespace Ostrevan;

/// <summary>What else the destruction of a gem destroys.</summary>
[BlobPack]
public class GemDestroyedData
{
    [BlobPack] public List<int>? ExtraDestroyedGemIds;
    [BlobPack] public List<int>? DestroyedRows;
    [BlobPack] public List<int>? DestroyedColumns;
    [BlobPack] public List<int>? ExplodedGemIds;

    public void Append(GemDestroyedData? otherData)
    {
        if (otherData == null) return;
        AppendIfUnique(ref ExtraDestroyedGemIds, otherData.ExtraDestroyedGemIds);
        AppendIfUnique(ref DestroyedRows, otherData.DestroyedRows);
        AppendIfUnique(ref DestroyedColumns, otherData.DestroyedColumns);
        AppendIfUnique(ref ExplodedGemIds, otherData.ExplodedGemIds);
    }

    public static void AppendIfUnique(ref List<int>? list, List<int>? otherList)
    {
        if (otherList is not { Count: > 0 }) return;
        // Takes over the other list itself, not a copy, so later additions or removals show in
        // both records.
        if (list == null) list = otherList;
        else list.AddUniqueRange(otherList);
    }

    public void RemoveGemIds(List<MatchData.GemInfo> gems)
    {
        foreach (var gem in gems) ExtraDestroyedGemIds?.Remove(gem.Id);
    }
}
