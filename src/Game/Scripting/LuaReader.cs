using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Ostrevan;

namespace LuaFramework;

/// <summary>Copies Lua data onto objects, by the names of their members.</summary>
public static class LuaReader
{
    static readonly Dictionary<Type, Func<LuaValue, object?>> customReaders = [];

    /// <summary>The runtime forgets what it has looked up with each collection, and every battle reads hundreds of scripts.</summary>
    static readonly ConcurrentDictionary<(Type Type, string Name, BindingFlags Flags), MemberInfo?> members = [];

    public static T? Read<T>(LuaTable luaTable) => Read<T>((LuaValue)luaTable);

    public static T? Read<T>(LuaValue luaValue) => (T?)Convert(luaValue, typeof(T));

    public static void ReadClassData<T>(T clrObject, LuaValue luaValue, BindingFlags bindingFlags) =>
        ReadClassData(clrObject, luaValue.TryRead<LuaTable>(out var table) ? table : null, bindingFlags);

    /// <summary>Names that match no member are passed over.</summary>
    public static void ReadClassData<T>(T clrObject, LuaTable? luaTable, BindingFlags bindingFlags)
    {
        if (clrObject == null) Debug.LogWarning("LuaReader: method ReadObjectData called with null object.");
        else if (luaTable == null)
            Debug.LogWarning("LuaReader: method ReadObjectData called with null Lua table.");
        else
            foreach (var (key, value) in luaTable)
                ReadProperty(clrObject, key.TryRead<string>(out var name) ? name : null, value, bindingFlags);
    }

    public static void ReadSingleProperty<T>(
        T clrObject, string propertyName, LuaTable? luaTable, BindingFlags bindingFlags)
    {
        if (clrObject == null) Debug.LogWarning("LuaReader: method ReadSingleProperty called with null object.");
        else if (luaTable == null)
            Debug.LogWarning("LuaReader: method ReadSingleProperty called with null Lua table.");
        else ReadProperty(clrObject, propertyName, luaTable[propertyName], bindingFlags);
    }

    /// <summary>Reads one type in another way than the usual one.</summary>
    public static void AddCustomReader(Type? type, Func<LuaValue, object?>? reader)
    {
        if (type != null && reader != null) customReaders[type] = reader;
    }

    public static void RemoveCustomReader(Type? type)
    {
        if (type != null) customReaders.Remove(type);
    }

    static void ReadProperty(object target, string? name, LuaValue value, BindingFlags flags)
    {
        try
        {
            if (name == null) throw new ArgumentException("The key is not a text.");
            switch (members.GetOrAdd((target.GetType(), name, flags), FindMember))
            {
                case PropertyInfo property when TryConvert(value, property.PropertyType, out var converted):
                    property.SetValue(target, converted);
                    break;
                case FieldInfo field when TryConvert(value, field.FieldType, out var converted):
                    field.SetValue(target, converted);
                    break;
            }
        }
        catch (Exception e)
        {
            Debug.Log($"LuaReader: could not define property \"{name}\".");
            throw new InvalidOperationException(
                $"The script's entry \"{name}\" does not fit {target.GetType().Name}.", e);
        }
    }

    static MemberInfo? FindMember((Type Type, string Name, BindingFlags Flags) key) =>
        key.Type.GetProperty(key.Name, key.Flags) is { CanWrite: true } property
            ? property
            : key.Type.GetField(key.Name, key.Flags);

    /// <summary>What a value type cannot take leaves the member as it is.</summary>
    static bool TryConvert(LuaValue value, Type type, out object? converted)
    {
        converted = type == typeof(LuaValue) ? value : Convert(value, type);
        return converted != null || !type.IsValueType;
    }

    static object? Convert(LuaValue value, Type type)
    {
        if (customReaders.TryGetValue(type, out var reader)) return reader(value);
        if (type == typeof(bool)) return NumberOf(value) != 0;
        if (type == typeof(int)) return (int)NumberOf(value);
        if (type == typeof(float)) return (float)NumberOf(value);
        if (type == typeof(double)) return NumberOf(value);
        if (type == typeof(byte)) return (byte)(int)NumberOf(value);
        if (type == typeof(decimal)) return (decimal)NumberOf(value);
        if (type == typeof(string) && value.Type == LuaValueType.String) return value.Read<string>();
        if (value.TryRead<LuaFunction>(out var function)) return function;
        if (type.IsEnum && value.TryRead<string>(out var name)) return Enum.Parse(type, name);
        return value.TryRead<LuaTable>(out var table) ? ConvertTable(table, type) : null;
    }

    static double NumberOf(LuaValue value) =>
        value.Type switch
        {
            LuaValueType.Number => value.Read<double>(),
            LuaValueType.Boolean => value.ToBoolean() ? 1 : 0,
            _ => 0,
        };

    static object? ConvertElement(LuaValue value, Type type)
    {
        var element = Convert(value, type);
        return element != null || !type.IsValueType
            ? element
            : throw new InvalidCastException($"A {value.TypeToString()} does not become a {type.Name}.");
    }

    static object? ConvertTable(LuaTable table, Type type)
    {
        if (LuaShapes.TryRead(table, type, out var value)) return value;
        if (type.IsArray) return ReadArray(table, type);
        var definition = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        if (definition == typeof(List<>)) return ReadList(table, type);
        if (definition == typeof(Dictionary<,>)) return ReadDictionary(table, type);
        return type.IsClass && type != typeof(string) ? ReadClass(table, type) : null;
    }

    static Array? ReadArray(LuaTable table, Type type)
    {
        var elementType = type.GetElementType()!;
        var values = ValuesOf(table);
        if (type.GetArrayRank() == 1)
        {
            var array = Array.CreateInstance(elementType, values.Count);
            for (var i = 0; i < values.Count; i++) array.SetValue(ConvertElement(values[i], elementType), i);
            return array;
        }
        if (type.GetArrayRank() != 2) return null;

        var rows = values.ConvertAll(row => ValuesOf(row.Read<LuaTable>()));
        var grid = Array.CreateInstance(elementType, rows.Count, rows.Select(row => row.Count).DefaultIfEmpty().Max());
        for (var i = 0; i < rows.Count; i++)
            for (var j = 0; j < rows[i].Count; j++)
                grid.SetValue(ConvertElement(rows[i][j], elementType), i, j);
        return grid;
    }

    static IList ReadList(LuaTable table, Type type)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var value in ValuesOf(table)) list.Add(ConvertElement(value, type.GetGenericArguments()[0]));
        return list;
    }

    static IDictionary ReadDictionary(LuaTable table, Type type)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        var types = type.GetGenericArguments();
        foreach (var (key, value) in table)
            if (Convert(key, types[0]) is { } convertedKey) map[convertedKey] = Convert(value, types[1]);
        return map;
    }

    static object ReadClass(LuaTable table, Type type)
    {
        var result = Activator.CreateInstance(type)!;
        ReadClassData(result, table, BindingFlags.Instance | BindingFlags.Public);
        return result;
    }

    static List<LuaValue> ValuesOf(LuaTable table)
    {
        var values = new List<LuaValue>();
        foreach (var (_, value) in table) values.Add(value);
        return values;
    }
}
