using Newtonsoft.Json.Serialization;

namespace Ostrevan.Adventure;

/// <summary>Resolves the type names that adventure files hold.</summary>
public class AdventureDataSerializationBinder : ISerializationBinder
{
    public const string ADVENTURE_NAMESPACE = "Ostrevan.Adventure.";

    public Type BindToType(string? assemblyName, string typeName) => throw new NotImplementedException();

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName) =>
        throw new NotImplementedException();
}
