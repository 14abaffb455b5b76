using System.Reflection;

namespace Ostrevan.Game.Tests.Schema;

public class PackableClassesTests
{
    const BindingFlags All =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    // A member of a kind that does not travel shows here, not in the first message that carries it: reading a kind that
    // does travel from nothing misses its data.
    [Fact]
    public void EveryMarkedMemberTravels()
    {
        var members = typeof(Resource).Assembly.GetTypes().SelectMany(type => type.GetMembers(All))
            .Where(member => member.IsDefined(typeof(BlobPackAttribute)))
            .Where(member => member is FieldInfo or PropertyInfo)
            .ToArray();
        Assert.NotEmpty(members);
        Assert.All(members, member => Assert.All(Kinds(TypeOf(member)), kind => Assert.Equal(
            "no data", Assert.Throws<BlobException>(() => new Blob().UnpackObject(kind)).Message)));
    }

    static Type TypeOf(MemberInfo member) =>
        member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    static IEnumerable<Type> Kinds(Type type)
    {
        if (type.IsGenericParameter) return [];
        if (type.IsArray) return Kinds(type.GetElementType()!);
        return type.Namespace == "System.Collections.Generic" ? type.GetGenericArguments().SelectMany(Kinds) : [type];
    }
}
