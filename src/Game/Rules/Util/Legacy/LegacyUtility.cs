namespace Ostrevan.Utility;

/// <summary>Rules of older versions, for accounts that still carry what those left.</summary>
public static partial class LegacyUtility
{
    /// <summary>How relics and shards were named.</summary>
    public static class v1_4
    {
        public static string GetRelicResourceName(int relicType, int qualityIndex) =>
            $"Relic_{relicType:00}_{qualityIndex:00}";

        public static int GetRelicResourceHash(int relicType, int qualityIndex) =>
            ResourceCache.TypeHash[GetRelicResourceName(relicType, qualityIndex)];

        public static string GetShardResourceName(string shardBase, int shardQuality) =>
            $"Shard{shardBase}{shardQuality}";

        public static int GetShardResourceHash(string shardBase, int shardQuality) =>
            ResourceCache.TypeHash[GetShardResourceName(shardBase, shardQuality)];
    }
}
