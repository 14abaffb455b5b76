using System.Linq.Expressions;
using System.Reflection;

namespace Reltor;

/// <summary>The members of a marked class that travel, in their order on the wire: fields before properties, each group
/// by ordinal name. The code that writes and reads them is compiled once for each class.</summary>
sealed class PackedMembers
{
    readonly PackedMember[] members;

    public PackedMembers(Type type)
    {
        const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        members = [.. Marked(type.GetFields(Instance)), .. Marked(type.GetProperties(Instance))];
        Hash = Crypto.DumbHash(string.Concat(members.Select(member => member.Name)));
    }

    public int Hash { get; }

    public Action<Blob, T> CompileWriter<T>()
    {
        var blob = Expression.Parameter(typeof(Blob));
        var target = Expression.Parameter(typeof(T));
        var body = Expression.Block([.. members.Select(member => member.Write(blob, target)), Expression.Empty()]);
        return Expression.Lambda<Action<Blob, T>>(body, blob, target).Compile();
    }

    /// <summary>The reader returns its target, so that it can fill a value type too.</summary>
    public Func<Blob, T, T> CompileReader<T>()
    {
        var blob = Expression.Parameter(typeof(Blob));
        var target = Expression.Parameter(typeof(T));
        var body = Expression.Block([.. members.Select(member => member.Read(blob, target)), target]);
        return Expression.Lambda<Func<Blob, T, T>>(body, blob, target).Compile();
    }

    static IEnumerable<PackedMember> Marked(IEnumerable<MemberInfo> members) => members
        .Where(member => Attribute.IsDefined(member, typeof(BlobPackAttribute), inherit: true))
        .OrderBy(member => member.Name, StringComparer.Ordinal)
        .Select(member => new PackedMember(member));
}
