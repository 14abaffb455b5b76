using System.Text.RegularExpressions;
using Lua.Runtime;

namespace Ostrevan;

/// <summary>Looks up what scripts name, so that a slip is told of before a fight stumbles over it. Battles trust their scripts, which saves
/// them the time.</summary>
public sealed partial class ScriptNames : IDisposable
{
    /// <summary>A larger operand of an instruction is a constant.</summary>
    const int FirstConstant = 256;

    readonly LuaManager manager = new();
    readonly HashSet<string> statusEffects;

    public ScriptNames(IEnumerable<string> statusEffects) => this.statusEffects = [.. statusEffects];

    /// <summary>What leads nowhere, each with its line, which is counted from 1.</summary>
    /// <exception cref="LuaCompileException">It is no script.</exception>
    public IEnumerable<(int Line, string Message)> FindFaults(string script)
    {
        var environment = manager.GetMasterVM().State.Environment;
        var code = manager.GetMasterVM().State.Load(script, "@line", environment).Proto;
        var uses = GlobalsOf(code).ToArray();
        var known = uses.Where(use => use.IsSet).Select(use => use.Name).ToHashSet();
        return uses.Where(use => !known.Contains(use.Name) && environment[use.Name].Type == LuaValueType.Nil)
            .Select(use => (use.Line, $"there is no {use.Name}"))
            .Concat(StatusEffectsOf(script).Where(use => !statusEffects.Contains(use.Name))
                .Select(use => (use.Line, $"there is no status effect {use.Name}")))
            .Distinct().OrderBy(fault => fault.Line);
    }

    public void Dispose() => manager.CleanUp();

    static IEnumerable<(int Line, string Name, bool IsSet)> GlobalsOf(Prototype code)
    {
        for (var i = 0; i < code.Code.Length; i++)
        {
            var step = code.Code[i];
            var (table, key) = step.OpCode switch
            {
                OpCode.GetTabUp => (step.B, step.C),
                OpCode.SetTabUp => (step.A, step.B),
                _ => (-1, 0),
            };
            if (table >= 0 && key >= FirstConstant && code.UpValues[table].Name == "_ENV"
                && code.Constants[key - FirstConstant].TryRead<string>(out var name))
                yield return (code.LineInfo[i], name, step.OpCode == OpCode.SetTabUp);
        }
        foreach (var function in code.ChildPrototypes.ToArray())
            foreach (var use in GlobalsOf(function)) yield return use;
    }

    static IEnumerable<(int Line, string Name)> StatusEffectsOf(string script) =>
        from call in CallWithStatusEffects().Matches(script)
        from name in call.Groups["name"].Captures
        select (script.AsSpan(0, name.Index).Count('\n') + 1, name.Value);

    /// <summary>Functions of the game, and of the scripts that all others share.</summary>
    [GeneratedRegex("""
        (?: \w*STATUS_EFFECT\w* | :(?:gain|inflict) | \.(?:board|boss|large|match|new|plan|spell) )
        \( (?: (?: [^"()] | \( [^"()]* \) )* "(?<name>\w+)" )+
        """, RegexOptions.IgnorePatternWhitespace | RegexOptions.ExplicitCapture)]
    private static partial Regex CallWithStatusEffects();
}
