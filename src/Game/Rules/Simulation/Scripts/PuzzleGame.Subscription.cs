using System.Reflection;

namespace Ostrevan;

public partial class PuzzleGame
{
    /// <summary>The script events that the class answers, by name; none to look for them with each game.</summary>
    protected virtual Dictionary<string, EventInfo>? LuaEventSubscriptionDictionary => null;

    protected virtual void SubscribeToLuaEvents(LuaManager? luaManager) => throw new NotImplementedException();

    protected virtual void UnsubscribeToLuaEvents(TWScript? vm) => throw new NotImplementedException();
}
