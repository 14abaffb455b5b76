using System.Collections.Frozen;
using System.Reflection;

namespace Ostrevan;

// The order of the ids counts: scripts and draws go by it.
public partial class PuzzleGame
{
    static readonly FrozenDictionary<string, PropertyInfo> GameVariablesPropertyInfo =
        typeof(GameVariables).GetProperties().DistinctBy(property => property.Name)
            .ToFrozenDictionary(property => property.Name);

    /// <summary>In increasing order. Empty cells pass every filter.</summary>
    public List<int> GetAllGemIdsInFilter(TargetGemType gemFilter, int[]? excludedGemIds = null)
    {
        var ids = new List<int>();
        for (var id = 0; id < PuzzleBoard.BoardWidth * PuzzleBoard.BoardHeight; id++)
            if (PuzzleBoard.GetGem(id)?.CanTarget(gemFilter) != false && excludedGemIds?.Contains(id) != true)
                ids.Add(id);
        return ids;
    }

    /// <summary>When there are no more gems than asked for, all of them in increasing order, without a draw.</summary>
    public List<int> GetRandomGemIdsInFilter(int amount, TargetGemType gemFilter)
    {
        var ids = GetAllGemIdsInFilter(gemFilter);
        return amount >= ids.Count ? ids : DrawGemIds(amount, ids);
    }

    public List<int> GetAllGemIdsOfColor(GemColor color, bool includeLockedGems, bool includeBigGems) =>
        SelectGemIds(gem => gem.MatchesColor(color), includeLockedGems, includeBigGems);

    public List<int> GetAllGemIdsNotOfColor(GemColor color, bool includeLockedGems, bool includeBigGems) =>
        SelectGemIds(gem => !gem.MatchesColor(color), includeLockedGems, includeBigGems);

    public List<int> GetAllGemIdsOfType(int type, bool includeLockedGems, bool includeBigGems) =>
        SelectGemIds(gem => gem.Type == type, includeLockedGems, includeBigGems);

    public List<int> GetAllGemIdsNotOfType(int type, bool includeLockedGems, bool includeBigGems) =>
        SelectGemIds(gem => gem.Type != type, includeLockedGems, includeBigGems);

    /// <summary>The value of a game variable by the name of its property.</summary>
    public T GetGameVariablesValue<T>(string propertyName)
    {
        if (!GameVariablesPropertyInfo.TryGetValue(propertyName, out var property))
            throw new ArgumentException($"Could not find {propertyName} in GameVariable's Properties.");
        if (property.PropertyType != typeof(T))
            throw new ArgumentException($"{propertyName} is not the expected {typeof(T).Name} type.");
        return (T)property.GetValue(Variables)!;
    }

    /// <summary>Column by column.</summary>
    List<int> SelectGemIds(Predicate<PuzzleGemData> isWanted, bool includeLockedGems, bool includeBigGems)
    {
        var ids = new List<int>();
        foreach (var gem in BoardState)
            if (gem != null && isWanted(gem) && (includeLockedGems || !gem.IsLockedForMatch)
                && (includeBigGems || gem.GemLevel == 0))
                ids.Add(gem.Id);
        return ids;
    }

    /// <summary>Draws once for each id, also for the last one, and takes the ids out of the list.</summary>
    List<int> DrawGemIds(int amount, List<int> ids)
    {
        var drawn = new List<int>();
        for (var left = Math.Min(amount, ids.Count); left > 0; left--)
        {
            var i = GameRNGoddess.Range(0, ids.Count);
            drawn.Add(ids[i]);
            ids.RemoveAt(i);
        }
        return drawn;
    }
}
