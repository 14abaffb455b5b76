namespace Ostrevan.Client;

/// <summary>Which assets several keys stand for.</summary>
public enum AssetMergeMode
{
    /// <summary>Those of any of the keys.</summary>
    Union,
    /// <summary>Those that all keys have in common.</summary>
    Intersection,
}
