using System.Collections;
using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Globalization;
using System.Reflection;

namespace Ostrevan;

/// <summary>What scripts see of a type of the game: its public members. Lists are handed out as copies; to change one,
/// a script sets the member anew.</summary>
public sealed class LuaHostType
{
    static readonly ConcurrentDictionary<Type, LuaHostType> KnownTypes = [];

    readonly Type type;
    readonly LuaTable metatable = new();
    readonly FrozenDictionary<string, MemberInfo> members;

    static LuaHostType()
    {
        foreach (var type in (Type[])
                 [
                     typeof(MatchData), typeof(MatchData.GemInfo), typeof(PuzzleBattleDamageData),
                     typeof(PuzzleGemData), typeof(CharacterStats), typeof(SpellData), typeof(GemDestroyedData),
                 ])
            Register(type);
    }

    LuaHostType(Type type)
    {
        this.type = type;
        members = type.GetMembers(BindingFlags.Instance | BindingFlags.Public)
            .Where(member => member is FieldInfo or MethodInfo { IsSpecialName: false }
                || member is PropertyInfo property && property.GetIndexParameters().Length == 0)
            .DistinctBy(member => member.Name)
            .ToFrozenDictionary(member => member.Name);
        metatable["__index"] = new LuaFunction("index", (context, _) => new(context.Return(Read(context))));
        metatable["__newindex"] = new LuaFunction("newindex", (context, _) => new(Write(context)));
        metatable["__eq"] = new LuaFunction("eq", (context, _) => new(context.Return(AreSame(context))));
        metatable["__tostring"] = new LuaFunction("tostring", (context, _) => new(context.Return(type.Name)));
        metatable["__metatable"] = false;
    }

    /// <summary>Lets scripts have objects of another type.</summary>
    public static void Register(Type type) => KnownTypes.GetOrAdd(type, newType => new LuaHostType(newType));

    internal static LuaValue ToLua(object? value)
    {
        switch (value)
        {
            case null: return LuaValue.Nil;
            case LuaValue luaValue: return luaValue;
            case bool truth: return truth;
            case string text: return text;
            case Enum or int or float or double or byte or long or uint or short or sbyte:
                return Convert.ToDouble(value, CultureInfo.InvariantCulture);
            case IList list: return ToTable(list);
        }
        return KnownTypes.TryGetValue(value.GetType(), out var type)
            ? new LuaValue(new LuaHostObject(value, type.metatable))
            : throw new InvalidCastException($"Scripts do not know the type {value.GetType().Name}.");
    }

    static LuaTable ToTable(IList list)
    {
        var table = new LuaTable(list.Count, 0);
        for (var i = 0; i < list.Count; i++) table[i + 1] = ToLua(list[i]);
        return table;
    }

    static object? FromLua(LuaValue value, Type target)
    {
        target = Nullable.GetUnderlyingType(target) ?? target;
        if (value.Type == LuaValueType.Nil) return null;
        if (target == typeof(LuaValue)) return value;
        if (value.TryRead<LuaHostObject>(out var host) && target.IsInstanceOfType(host.Target)) return host.Target;
        if (target.IsAssignableTo(typeof(IList)) && value.TryRead<LuaTable>(out var table))
            return ToList(table, target);
        if (target == typeof(string)) return value.ToText();
        if (target == typeof(bool)) return value.ToBoolean();
        if (!value.TryRead<double>(out var number))
            throw new InvalidCastException($"A script gives a {value.TypeToString()} in place of a {target.Name}.");
        if (target.IsEnum) return Enum.ToObject(target, (int)number);
        return target == typeof(float) || target == typeof(double)
            ? Convert.ChangeType(number, target, CultureInfo.InvariantCulture)
            : Convert.ChangeType(Math.Truncate(number), target, CultureInfo.InvariantCulture);
    }

    static IList ToList(LuaTable table, Type target)
    {
        var elementType = target.IsArray ? target.GetElementType()! : target.GetGenericArguments()[0];
        var values = Array.CreateInstance(elementType, table.ArrayLength);
        for (var i = 0; i < values.Length; i++) values.SetValue(FromLua(table[i + 1], elementType), i);
        return target.IsArray ? values : (IList)Activator.CreateInstance(target, values)!;
    }

    LuaValue Read(LuaFunctionExecutionContext context)
    {
        var target = context.GetArgument<LuaHostObject>(0).Target;
        return MemberOf(context) switch
        {
            FieldInfo field => ToLua(field.GetValue(target)),
            PropertyInfo property => ToLua(Invoke(property.GetMethod!, target)),
            MethodInfo method => MethodOf(method),
            _ => LuaValue.Nil,
        };
    }

    int Write(LuaFunctionExecutionContext context)
    {
        var target = context.GetArgument<LuaHostObject>(0).Target;
        var value = context.GetArgument(2);
        switch (MemberOf(context))
        {
            case FieldInfo { IsInitOnly: false } field:
                field.SetValue(target, FromLua(value, field.FieldType));
                break;
            case PropertyInfo { SetMethod.IsPublic: true } property:
                Invoke(property.SetMethod, target, FromLua(value, property.PropertyType));
                break;
            default:
                throw new InvalidOperationException(
                    $"A script cannot set {context.GetArgument(1)} of a {type.Name}.");
        }
        return 0;
    }

    MemberInfo? MemberOf(LuaFunctionExecutionContext context) =>
        context.GetArgument(1).TryRead<string>(out var name) ? members.GetValueOrDefault(name) : null;

    static LuaFunction MethodOf(MethodInfo method) =>
        new(
            method.Name, (context, _) =>
            {
                var parameters = method.GetParameters();
                var arguments = new object?[parameters.Length];
                for (var i = 0; i < arguments.Length; i++)
                    arguments[i] = context.HasArgument(i + 1)
                        ? FromLua(context.GetArgument(i + 1), parameters[i].ParameterType)
                        : parameters[i].DefaultValue;
                var result = Invoke(method, context.GetArgument<LuaHostObject>(0).Target, arguments);
                return new ValueTask<int>(context.Return(ToLua(result)));
            });

    static object? Invoke(MethodInfo method, object target, params object?[] arguments) =>
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, CultureInfo.InvariantCulture);

    static bool AreSame(LuaFunctionExecutionContext context) =>
        context.GetArgument(0).TryRead<LuaHostObject>(out var a)
        && context.GetArgument(1).TryRead<LuaHostObject>(out var b) && ReferenceEquals(a.Target, b.Target);
}
