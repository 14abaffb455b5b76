namespace Ostrevan;

public partial class PuzzleGame
{
    public List<int> GetAllGemIdsInFilter(TargetGemType gemFilter, int[]? excludedGemIds = null) =>
        throw new NotImplementedException();

    public List<int> GetRandomGemIdsInFilter(int amount, TargetGemType gemFilter) =>
        throw new NotImplementedException();

    public List<int> GetAllGemIdsOfColor(GemColor color, bool includeLockedGems, bool includeBigGems) =>
        throw new NotImplementedException();

    public List<int> GetAllGemIdsNotOfColor(GemColor color, bool includeLockedGems, bool includeBigGems) =>
        throw new NotImplementedException();

    public List<int> GetAllGemIdsOfType(int type, bool includeLockedGems, bool includeBigGems) =>
        throw new NotImplementedException();

    public List<int> GetAllGemIdsNotOfType(int type, bool includeLockedGems, bool includeBigGems) =>
        throw new NotImplementedException();

    /// <summary>The value of a game variable by the name of its property.</summary>
    public T GetGameVariablesValue<T>(string propertyName) => throw new NotImplementedException();
}
