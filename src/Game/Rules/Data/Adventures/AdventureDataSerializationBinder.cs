using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Ostrevan.Adventure;

/// <summary>Resolves the type names that adventure files hold.</summary>
public class AdventureDataSerializationBinder : ISerializationBinder
{
    public const string ADVENTURE_NAMESPACE = "Ostrevan.Adventure.";

    // The files are downloaded: they choose among these classes only.
    static readonly Dictionary<string, Type> Types = new Type[]
    {
        typeof(NodeStepBattle), typeof(NodeStepBlocker), typeof(NodeStepConversation), typeof(NodeStepDateBlocker),
        typeof(NodeStepFaeGift), typeof(NodeStepMerchant), typeof(NodeStepPortal), typeof(NodeStepReward),
        typeof(AdventureData), typeof(NodeGroupData), typeof(Node), typeof(NodeStepMerchant.Product),
        typeof(BattleRuleSetData), typeof(BattleData.BattleMod),
    }.ToDictionary(type => type.FullName!);

    public Type BindToType(string? assemblyName, string typeName) =>
        Types.TryGetValue(typeName, out var type)
            ? type
            : throw new JsonSerializationException($"An adventure holds no \"{typeName}\".");

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
    {
        typeName = serializedType.FullName!;
        assemblyName = typeName.StartsWith(ADVENTURE_NAMESPACE, StringComparison.Ordinal)
            ? null
            : serializedType.AssemblyQualifiedName;
    }
}
