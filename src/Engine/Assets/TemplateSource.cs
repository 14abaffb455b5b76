using System.Reflection;

namespace Tabletop;

/// <summary>All methods marked as templates, by their addresses.</summary>
public sealed class TemplateSource : IAssetSource
{
    readonly Dictionary<string, Func<SceneObject>> builders = [];

    public IEnumerable<string> Addresses => builders.Keys.Order(StringComparer.Ordinal);

    public void Register(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            foreach (var method in type.GetMethods(
                BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                foreach (var mark in method.GetCustomAttributes<TemplateAttribute>())
                    Register(mark.Address, method.CreateDelegate<Func<SceneObject>>());
    }

    public void Register(string address, Func<SceneObject> build)
    {
        if (!builders.TryAdd(address, build)) throw new InvalidOperationException($"There are two templates '{address}'.");
    }

    public bool Exists(string address) => builders.ContainsKey(address);

    public EngineObject Create(string address) => new Template(address[(address.LastIndexOf('/') + 1)..], builders[address]);
}
