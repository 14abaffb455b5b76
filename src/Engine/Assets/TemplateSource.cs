using System.Collections.Concurrent;
using System.Reflection;

namespace Tabletop;

/// <summary>All methods marked as templates, by their addresses.</summary>
public sealed class TemplateSource : IAssetSource
{
    /// <summary>Looking at every method takes a moment, and tests start hundreds of engines.</summary>
    static readonly ConcurrentDictionary<Assembly, (string Address, Func<SceneObject> Build)[]> found = [];

    readonly Dictionary<string, Func<SceneObject>> builders = [];

    public IEnumerable<string> Addresses => builders.Keys.Order(StringComparer.Ordinal);

    public void Register(Assembly assembly)
    {
        foreach (var (address, build) in found.GetOrAdd(assembly, static assembly => [.. Find(assembly)])) Register(address, build);
    }

    static IEnumerable<(string Address, Func<SceneObject> Build)> Find(Assembly assembly) =>
        from type in assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        from mark in method.GetCustomAttributes<TemplateAttribute>()
        select (mark.Address, method.CreateDelegate<Func<SceneObject>>());

    public void Register(string address, Func<SceneObject> build)
    {
        if (!builders.TryAdd(address, build)) throw new InvalidOperationException($"There are two templates '{address}'.");
    }

    public bool Exists(string address) => builders.ContainsKey(address);

    public EngineObject Create(string address) => new Template(address[(address.LastIndexOf('/') + 1)..], builders[address]);
}
