using System.Reflection;

namespace Ostrevan;

public partial class PuzzleGame
{
    /// <summary>The events of the script that this game answers, with its answers.</summary>
    readonly List<(EventInfo Event, Delegate Handler)> CreatedLuaDelegates = [];

    /// <summary>The script events that the class answers, by name; none to look for them with each game.</summary>
    protected virtual Dictionary<string, EventInfo>? LuaEventSubscriptionDictionary => null;

    protected virtual void SubscribeToLuaEvents(LuaManager? luaManager)
    {
        if (luaManager == null) return;
        var vm = luaManager.GetVM(PuzzleGameId);
        var events = LuaEventSubscriptionDictionary ?? LuaUtility.CreateLuaEventSubscriptionDictionary(GetType());
        foreach (var (name, luaEvent) in events)
        {
            var method = GetType().GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)!;
            var handler = method.CreateDelegate(luaEvent.EventHandlerType!, this);
            luaEvent.AddEventHandler(vm, handler);
            CreatedLuaDelegates.Add((luaEvent, handler));
        }
    }

    protected virtual void UnsubscribeToLuaEvents(TWScript? vm)
    {
        if (vm == null) return;
        foreach (var (luaEvent, handler) in CreatedLuaDelegates) luaEvent.RemoveEventHandler(vm, handler);
        CreatedLuaDelegates.Clear();
    }
}
