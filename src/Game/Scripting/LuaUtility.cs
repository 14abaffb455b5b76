using System.Reflection;

namespace Ostrevan;

/// <summary>Finds out which events of a script a class can answer.</summary>
public static class LuaUtility
{
    /// <summary>The script events, by name, for which the class has a non-public method of the same name.</summary>
    public static Dictionary<string, EventInfo> CreateLuaEventSubscriptionDictionary(Type objectType)
    {
        var methods = objectType.GetMethods(BindingFlags.Instance | BindingFlags.NonPublic)
            .Select(method => method.Name).ToHashSet();
        return typeof(TWScript).GetEvents().Where(luaEvent => methods.Contains(luaEvent.Name))
            .ToDictionary(luaEvent => luaEvent.Name);
    }
}
