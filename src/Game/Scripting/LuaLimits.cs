using System.Text.RegularExpressions;

namespace Ostrevan;

/// <summary>Bounds what one call of a library function may take. A script is stopped by its number of instructions, but such
/// a call is a single one, however long it works.</summary>
static partial class LuaLimits
{
    /// <summary>Characters, values, or steps of a search.</summary>
    const double Most = 1_000_000;

    public static void Set(LuaTable environment)
    {
        var text = environment["string"].Read<LuaTable>();
        Bound(text, "rep", call => Length(call, 0) * Math.Max(0, Number(call, 1, 0)) + Length(call, 2) * Math.Max(0, Number(call, 1, 0)));
        foreach (var search in (string[])["find", "match", "gmatch", "gsub"]) Bound(text, search, CostOfSearch);
        Bound(text, "format", call => LongWidth().IsMatch(Text(call, 0)) ? double.PositiveInfinity : 0);
        var table = environment["table"].Read<LuaTable>();
        Bound(table, "concat", CostOfJoining);
        Bound(table, "unpack", call => Number(call, 2, 0) - Number(call, 1, 1));

        // The machine's memory belongs to the game.
        environment["collectgarbage"] = new LuaFunction("collectgarbage", (context, _) => new(context.Return(0)));
    }

    static void Bound(LuaTable library, string name, Func<LuaValue[], double> costOf)
    {
        var function = library[name].Read<LuaFunction>();
        library[name] = new LuaFunction(name, async (context, cancellation) =>
        {
            var arguments = context.Arguments.ToArray();
            if (costOf(arguments) > Most) throw new InvalidOperationException($"{name} would take too long or too much memory.");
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
        double length = 0;
        for (var i = 1; i <= table.ArrayLength && length <= Most; i++) length += LengthOf(table[i]) + Length(call, 1);
        return length;
    }

    static string Text(LuaValue[] call, int index) => index < call.Length ? call[index].ToText() ?? "" : "";

    static double Length(LuaValue[] call, int index) => index < call.Length ? LengthOf(call[index]) : 0;

    static double LengthOf(LuaValue value) => value.TryRead<string>(out var text) ? text.Length : 0;

    static double Number(LuaValue[] call, int index, double missing) =>
        index < call.Length && call[index].TryRead<double>(out var number) ? number : missing;

    [GeneratedRegex("%[^a-zA-Z%]*[0-9]{3}")] private static partial Regex LongWidth();
}
