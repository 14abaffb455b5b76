using Lua.Standard;

namespace Ostrevan;

// Scripts reach no files, no processes and no clock, and no random numbers but the game's.
public partial class TWScript
{
    void OpenLibraries()
    {
        State.OpenBasicLibrary();
        State.OpenStringLibrary();
        State.OpenTableLibrary();
        State.OpenMathLibrary();
        State.OpenBitwiseLibrary();
        State.OpenCoroutineLibrary();
        foreach (var name in (string[])["dofile", "loadfile", MathematicsLibrary.RandomInstanceKey])
            State.Environment[name] = LuaValue.Nil;
        var math = State.Environment["math"].Read<LuaTable>();
        math["random"] = math["randomseed"] = LuaValue.Nil;
        new LuaLimits(CountWork).Set(State.Environment);
        State.Environment["require"] = new LuaFunction("require", Require);
    }

    /// <summary>Whoever requires a script next gets it as it is by then.</summary>
    public void ForgetModules() => State.LoadedModules.Clear();

    /// <summary>Runs a script that the game has loaded and hands out what it returned, the next time too.</summary>
    async ValueTask<int> Require(LuaFunctionExecutionContext context, CancellationToken cancellation)
    {
        var name = context.GetArgument<string>(0);
        if (State.LoadedModules.TryGetValue(name, out var module)) return context.Return(module);

        var source = await State.ModuleLoader!.LoadAsync(name, cancellation);
        var chunk = Load(source.ReadText().ToString(), name);
        var results = await context.State.CallAsync(chunk, [], cancellation);
        module = results.Length > 0 && results[0].Type != LuaValueType.Nil ? results[0] : true;
        State.LoadedModules[name] = module;
        return context.Return(module);
    }
}
