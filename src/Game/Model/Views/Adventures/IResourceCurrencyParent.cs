namespace Ostrevan;

/// <summary>A resource that holds currencies of its own.</summary>
public interface IResourceCurrencyParent
{
    /// <summary>The icon of a currency. The hash may become that of the resource whose icon is meant.</summary>
    string? GetResourceTypeFileBase(ref int resourceHash);

    int GetInt(int hash);
}
