using System.Reflection;

namespace LuaFramework;

/// <summary>Copies Lua data onto objects, by the names of their members.</summary>
public static class LuaReader
{
    public static T? Read<T>(LuaTable luaTable) => throw new NotImplementedException();

    public static T? Read<T>(LuaValue luaValue) => throw new NotImplementedException();

    public static void ReadClassData<T>(T clrObject, LuaValue luaValue, BindingFlags bindingFlags) =>
        throw new NotImplementedException();

    public static void ReadClassData<T>(T clrObject, LuaTable? luaTable, BindingFlags bindingFlags) =>
        throw new NotImplementedException();

    public static void ReadSingleProperty<T>(
        T clrObject, string propertyName, LuaTable? luaTable, BindingFlags bindingFlags) =>
        throw new NotImplementedException();

    public static void AddCustomReader(Type? type, Func<LuaValue, object?>? reader) =>
        throw new NotImplementedException();

    public static void RemoveCustomReader(Type? type) => throw new NotImplementedException();
}
