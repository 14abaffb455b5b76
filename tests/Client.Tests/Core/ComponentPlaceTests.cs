using System.Reflection;
using System.Reflection.Emit;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

/// <summary>What no screen, scene or page of the gallery holds can break without anybody noticing.</summary>
public sealed class ComponentPlaceTests
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
        | BindingFlags.NonPublic;

    [Fact]
    public void EveryComponentHasAPlace()
    {
        Type[] types = typeof(Client).Assembly.GetTypes();
        HashSet<Type> placed = [.. from type in types
                                   from method in type.GetMembers(Own).OfType<MethodBase>()
                                   from made in FindMade(type, method)
                                   select made.IsGenericType ? made.GetGenericTypeDefinition() : made];
        var missing = types.Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !placed.Contains(type)
            && !placed.Any(other => other.IsSubclassOf(type)));
        Assert.Equal("", string.Join(", ", missing.Select(type => type.Name).Order()));
    }

    /// <summary>Directly, or by a method that makes whatever type it is asked for.</summary>
    static IEnumerable<Type> FindMade(Type type, MethodBase method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } body) yield break;
        var ofType = type.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        foreach (var (_, code, token) in SourceReferences.ReadTokens(body))
        {
            if (code != OpCodes.Newobj && code != OpCodes.Call && code != OpCodes.Callvirt && code != OpCodes.Ldftn) continue;
            var used = method.Module.ResolveMethod(token, ofType, ofMethod)!;
            if (code == OpCodes.Newobj) yield return used.DeclaringType!;
            foreach (var made in MadeFor(used.DeclaringType).Concat(MadeFor(used as MethodInfo))) yield return made;
        }
    }

    static IEnumerable<Type> MadeFor(Type? user) => user is not { IsGenericType: true } ? []
        : Made(user.GetGenericTypeDefinition().GetGenericArguments(), user.GetGenericArguments());

    static IEnumerable<Type> MadeFor(MethodInfo? user) => user is not { IsGenericMethod: true } ? []
        : Made(user.GetGenericMethodDefinition().GetGenericArguments(), user.GetGenericArguments());

    static IEnumerable<Type> Made(Type[] parameters, Type[] arguments) =>
        arguments.Where((_, i) =>
            parameters[i].GenericParameterAttributes.HasFlag(GenericParameterAttributes.DefaultConstructorConstraint));
}
