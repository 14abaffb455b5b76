using System.Reflection;

namespace Tabletop;

/// <summary>An argument that has another form for each kind of parameter.</summary>
interface IMessageArgument
{
    object? As(Type parameter);
}

/// <summary>Calls operations of components by name: scene messages and the events of animation clips. Nobody has to listen.</summary>
public static class Messages
{
    static readonly Dictionary<(Type, string), MethodInfo?> operations = [];

    /// <summary>Calls the operation on every component of the object that has it. An operation without parameter ignores
    /// the argument; one whose parameter does not fit is passed over.</summary>
    public static void Send(this SceneObject to, string name, object? argument = null)
    {
        foreach (var component in to.Components.ToArray()) Call(component, name, argument);
    }

    static void Call(Component component, string name, object? argument)
    {
        if (component.IsDestroyed || Find(component.GetType(), name) is not { } operation) return;
        var parameters = operation.GetParameters();
        if (parameters.Length == 1 && argument is IMessageArgument many) argument = many.As(parameters[0].ParameterType);
        if (parameters.Length == 1 && !Fits(parameters[0].ParameterType, argument)) return;
        Lifecycle.RunHook(component, target => operation.Invoke(target, BindingFlags.DoNotWrapExceptions, null,
            parameters.Length == 0 ? null : [argument], null));
    }

    static bool Fits(Type type, object? argument) =>
        argument == null ? !type.IsValueType : type.IsInstanceOfType(argument);

    static MethodInfo? Find(Type type, string name)
    {
        if (operations.TryGetValue((type, name), out var known)) return known;
        MethodInfo? found = null;
        for (var at = type; at != null && found == null; at = at.BaseType)
            found = at.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .FirstOrDefault(method => method.Name == name && method.GetParameters().Length <= 1);
        return operations[(type, name)] = found;
    }
}
