namespace Ostrevan.Client;

/// <summary>Somebody to whom assets are given. What it holds is counted against it and released with it.</summary>
public interface IAssetRequestor
{
    /// <summary>For people who look for leaks.</summary>
    string name { get; }

    /// <summary>While this exists, the requestor is given what it asked for.</summary>
    EngineObject? MyObject { get; }
}

public static class AssetRequestorExtensions
{
    public static bool IsValid(this IAssetRequestor? requestor) => requestor != null && requestor.MyObject.Exists();
}
