using System.Reflection;

namespace Reltor;

/// <summary>The name hash: identifies types, fields, packed classes and requests on the wire.</summary>
public static partial class Crypto
{
    public static int DumbHash(string text)
    {
        var hash = 0;
        foreach (var unit in text) hash = unchecked(hash * 33 + unit);
        return hash;
    }

    /// <summary>Hashes the name of a class on the wire: the one its marking gives, otherwise its full name without the
    /// assembly names that generic arguments carry.</summary>
    public static int DumbHash(Type type) =>
        DumbHash(type.GetCustomAttribute<BlobPackAttribute>(inherit: false)?.ClassName ?? type.ToString());
}
