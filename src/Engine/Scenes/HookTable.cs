using System.Reflection;

namespace Tabletop;

/// <summary>Which per-frame hooks a component class has, so that the others cost nothing.</summary>
sealed class HookTable
{
    static readonly Dictionary<Type, HookTable> tables = [];

    HookTable(Type type)
    {
        HasUpdate = Overrides(type, nameof(Component.OnUpdate));
        HasLateUpdate = Overrides(type, nameof(Component.OnLateUpdate));
        HasStarted = Overrides(type, nameof(Component.OnStarted));
        HasRectangleChanged = Overrides(type, nameof(Component.OnRectangleChanged));
    }

    public bool HasUpdate { get; }
    public bool HasLateUpdate { get; }
    public bool HasStarted { get; }
    public bool HasRectangleChanged { get; }

    public static HookTable Of(Component component)
    {
        var type = component.GetType();
        if (!tables.TryGetValue(type, out var table)) tables[type] = table = new HookTable(type);
        return table;
    }

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])?.DeclaringType != typeof(Component);
}
