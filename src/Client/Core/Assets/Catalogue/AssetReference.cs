namespace Ostrevan.Client;

/// <summary>An asset that a template or a data asset names, and loads only when it is wanted.</summary>
public sealed class AssetReference(string runtimeKey = "")
{
    public string RuntimeKey { get; } = runtimeKey;
    public bool IsValidKey => RuntimeKey.Length > 0;

    /// <summary>Null until it has been loaded.</summary>
    public EngineObject? Asset { get; internal set; }

    public static implicit operator AssetReference(string runtimeKey) => new(runtimeKey);
}
