using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Ostrevan;

/// <summary>Lets a game-variables file set the properties that only the variables themselves may write.</summary>
sealed class VariablesContract : DefaultContractResolver
{
    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        property.Writable |= member is PropertyInfo { SetMethod: not null } && IsOfVariables(member.DeclaringType!);
        return property;
    }

    static bool IsOfVariables(Type type) => (type.DeclaringType ?? type) == typeof(GameVariables);
}
