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

    public static TheoryData<object, int, int> Headers => new()
    {
        { new Resource(), 1609788680, 41335331 },
        { new RootResource(), 854204172, 539763432 },
        { new Member(false), 1982634264, 1548358449 },
        { new Kingdom(false), -1422608567, -141678714 },
        { new ChangeSet(0), -487996462, 529408087 },
        { new KingdomChanges(), -273441264, -935708513 },
    };

    [Theory]
    [MemberData(nameof(Headers))]
    public void EveryObjectBeginsWithItsClassAndItsMembers(object value, int classHash, int membersHash)
    {
        var blob = Blob.Of(value);
        blob.SetOffset(0);
        Assert.Equal((classHash, membersHash), (blob.UnpackInt(), blob.UnpackInt()));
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
