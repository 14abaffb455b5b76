using System.Text.RegularExpressions;
using Lua.Runtime;

namespace Ostrevan;

/// <summary>Bounds what one call of a library function may take, and counts it. A script is stopped by its number of instructions,
/// but such a call is a single one, however long it works.</summary>
/// <param name="count">Learns what a call takes.</param>
sealed partial class LuaLimits(Action<double> count)
{
    /// <summary>Characters, values, or steps of a search.</summary>
    const double Most = 1_000_000;

    /// <summary>A text can grow by so many times in a single instruction.</summary>
    const int MostJoined = 16;

    public void Set(LuaTable environment)
    {
        var text = environment["string"].Read<LuaTable>();
        Bound(text, "rep", call => Length(call, 0) * Math.Max(0, Number(call, 1, 0)) + Length(call, 2) * Math.Max(0, Number(call, 1, 0)));
        foreach (var search in (string[])["find", "match", "gmatch", "gsub"]) Bound(text, search, CostOfSearch);
        foreach (var copy in (string[])["byte", "lower", "reverse", "upper"]) Bound(text, copy, call => Length(call, 0));
        Bound(text, "format", call => LongWidth().IsMatch(Text(call, 0)) ? double.PositiveInfinity : 0);
        var table = environment["table"].Read<LuaTable>();
        Bound(table, "concat", CostOfJoining);
        Bound(table, "unpack", call => Number(call, 2, Count(call)) - Number(call, 1, 1));
        Bound(table, "insert", call => call.Length > 2 ? Count(call) - Number(call, 1, 1) : 0);
        Bound(table, "remove", call => Count(call) - Number(call, 1, Count(call)));
        Bound(table, "sort", call => Count(call) * Math.Log2(Count(call) + 1));
        CheckLoaded(environment);

        // The machine's memory belongs to the game.
        environment["collectgarbage"] = new LuaFunction("collectgarbage", (context, _) => new(context.Return(0)));
    }

    /// <exception cref="InvalidOperationException">An instruction of the chunk joins very many values.</exception>
    public static LuaClosure Check(LuaClosure chunk)
    {
        Check(chunk.Proto);
        return chunk;
    }

    static void Check(Prototype code)
    {
        var joins = code.Code.ToArray().Index()
            .FirstOrDefault(step => step.Item.OpCode == OpCode.Concat && step.Item.C - step.Item.B >= MostJoined);
        if (joins.Item.OpCode == OpCode.Concat)
            throw new InvalidOperationException(
                $"{code.ChunkName.TrimStart('@')}:{code.LineInfo[joins.Index]}: more than {MostJoined} values are joined at once.");
        foreach (var function in code.ChildPrototypes) Check(function);
    }

    static void CheckLoaded(LuaTable environment)
    {
        var load = environment["load"].Read<LuaFunction>();
        environment["load"] = new LuaFunction("load", async (context, cancellation) =>
        {
            var results = await context.State.CallAsync(load, context.Arguments.ToArray(), cancellation);
            if (results is [var loaded, ..] && loaded.TryRead<LuaFunction>(out var function) && function is LuaClosure chunk) Check(chunk);
            return context.Return(results);
        });
    }

    void Bound(LuaTable library, string name, Func<LuaValue[], double> costOf)
    {
        var function = library[name].Read<LuaFunction>();
        library[name] = new LuaFunction(name, async (context, cancellation) =>
        {
            var arguments = context.Arguments.ToArray();
            var cost = costOf(arguments);
            if (cost > Most) throw new InvalidOperationException($"{name} would take too long or too much memory.");
            count(Math.Max(0, cost));
            return context.Return(await context.State.CallAsync(function, arguments, cancellation));
        });
    }

    /// <summary>Each open repetition may be tried at each place for each length of those before it.</summary>
    static double CostOfSearch(LuaValue[] call)
    {
        var repetitions = Text(call, 1).Count(character => character is '*' or '+' or '-');
        return Math.Pow(Length(call, 0) + 1, repetitions + 1) + Length(call, 0) * Length(call, 2);
    }

    static double CostOfJoining(LuaValue[] call)
    {
        if (call.Length == 0 || !call[0].TryRead<LuaTable>(out var table)) return 0;
        var length = 0d;
        var count = table.ArrayLength;
        for (var i = 1; i <= count && length <= Most; i++) length += LengthOf(table[i]) + Length(call, 1);
        return length;
    }

    static string Text(LuaValue[] call, int index) => index < call.Length ? call[index].ToText() ?? "" : "";

    static int Count(LuaValue[] call) => call.Length > 0 && call[0].TryRead<LuaTable>(out var table) ? table.ArrayLength : 0;

    static double Length(LuaValue[] call, int index) => index < call.Length ? LengthOf(call[index]) : 0;

    static double LengthOf(LuaValue value) => value.TryRead<string>(out var text) ? text.Length : 0;

    static double Number(LuaValue[] call, int index, double missing) =>
        index < call.Length && call[index].TryRead<double>(out var number) ? number : missing;

    [GeneratedRegex("%[^a-zA-Z%]*[0-9]{3}")] private static partial Regex LongWidth();
}
