/*
 * Exercises the Lua machine in which the game's scripts run, from the functions it offers to the
 * limits that stop a runaway script. A test attaches handlers to the events of script where it
 * needs answers, passes Lua source to Run and checks the returned value, or takes the text of the
 * failure through MessageOf. Globals outlive a single Run, so several tests set a value in one
 * call and read it in the next. Files registered with LuaManager are not tied to one machine and
 * have to be unloaded by the test that loaded them.
 */
using Lua;

namespace Ostrevan.Game.Tests.Scripting;

public sealed class ScriptTests : ScriptFixture
{
    /// <summary>
    /// No handler is attached here, so the random functions fall back to fixed answers: 4 for
    /// PERCENTILE_CHANCE_NO_SYNC and 0 for the other two. ROUND sends halves upwards, 2.5 to 3 but
    /// -2.5 to -2, unlike ToRoundedInt, which takes 2.5 to 2.
    /// </summary>
    [Theory]
    [InlineData("return PERCENTILE_CHANCE_NO_SYNC()", 4)]
    [InlineData("return RANDOM_VALUE() + PERCENTILE_CHANCE()", 0)]
    [InlineData("return ROUND(2.5)", 3)]
    [InlineData("return ROUND(-2.5)", -2)]
    [InlineData("return GEAR_ARTEFACT * 100 + EQUIPSLOT_ARTEFACT1", 1112)]
    [InlineData("return TARGET_NOT_BLUE_GEMS", -2)]
    public void EveryMachineKnowsTheCommonFunctionsAndConstants(string source, double expected) =>
        Assert.Equal(expected, Run(source).Read<double>());

    [Theory]
    [InlineData(0.125f, 12)]
    [InlineData(0.375f, 38)]
    [InlineData(0.995f, 100)]
    public void ChancesAreDrawnByTheGame(float draw, int expected)
    {
        // The draw is a fraction that becomes a percentage with halves going to the even number:
        // 0.125 is 12.5 and gives 12, while 0.375 is 37.5 and gives 38.
        script.Query_RandomValue += () => draw;

        Assert.Equal(expected, Run("return PERCENTILE_CHANCE()").ToRoundedInt());
    }

    [Fact]
    public void AFunctionReachesTheEventThatBearsItsName()
    {
        (int Healer, int Target, int Amount) heal = default;
        TargetGemType filter = default;
        script.Callback_HealArmor += (healer, target, amount) => heal = (healer, target, amount);
        // The Lua table {1, 4, 64} reaches the handler as one combined flag value, 1 + 4 + 64 =
        // 69, and the handler's 7 travels back as the result of the call.
        script.Query_CountGemsInFilter += gemFilter =>
        {
            filter = gemFilter;
            return 7;
        };

        var count = Run("HEAL_ARMOR(1, 2, 30) return COUNT_GEMS_IN_FILTER({1, 4, 64})");

        Assert.Equal((1, 2, 30), heal);
        Assert.Equal((TargetGemType)69, filter);
        Assert.Equal(7, count.ToRoundedInt());
    }

    /// <summary>
    /// What happens without a handler depends on the function: HEAL is ignored and TRY_CAST_SPELL
    /// answers false, but CURRENT_LIFE has no sensible default and fails. CREATE_GEMS fails too,
    /// although its event is a Callback. The messages are compared word for word, including "no
    /// implemented".
    /// </summary>
    [Fact]
    public void WithoutAGameActionsDoNothingAndQuestionsFail()
    {
        Run("HEAL(1, 2, 3)");

        Assert.Equal(false, Run("return TRY_CAST_SPELL(1, 1, 2, {})"));
        Assert.Contains("Query_CurrentLife no implemented", MessageOf(() => Run("return CURRENT_LIFE(1)")));
        Assert.Contains("Callback_CreateGems not implemented", MessageOf(() => Run("CREATE_GEMS(1, 1, 1, 0)")));
    }

    /// <summary>
    /// The sources run away in different ways: plain loops, loops behind pcall or inside
    /// coroutines, endless recursion, and texts or tables that keep growing. A pcall in the script
    /// must not be able to swallow the stop, or its outer loop would simply go on.
    /// </summary>
    [Theory]
    [InlineData("while true do end")]
    [InlineData("while true do pcall(function() while true do end end) end")]
    [InlineData("coroutine.wrap(function() while true do end end)()")]
    [InlineData("coroutine.resume(coroutine.create(function() while true do end end))")]
    [InlineData("local function f() return 1 + f() end f()")]
    [InlineData("local text = 'x' while true do text = text .. text end")]
    [InlineData("local text = 'x' while true do text = text..text..text..text..text..text..text..text..text..text..text..text..text end")]
    [InlineData("local list = {} while true do table.insert(list, 1, 1) end")]
    [InlineData("local text = ('x'):rep(9e5) while true do text:find('y') end")]
    [InlineData("local list = {} while true do list[#list + 1] = #list end")]
    [InlineData("local texts = {} while true do pcall(function() texts[#texts + 1] = ('x'):rep(1e6) end) end")]
    public void AScriptWithoutAnEndIsStoppedWithItsNameAndLine(string source)
    {
        Assert.Contains("Test.lua:2", MessageOf(() => Run("\n" + source)));
        Assert.Equal(5, Run("return 5").ToRoundedInt());
    }

    /// <summary>One instruction would make a text hundreds of times as long.</summary>
    [Theory]
    [InlineData("\nreturn x{0}")]
    [InlineData("return load('return x{0}')")]
    public void AScriptThatJoinsVeryManyValuesAtOnceIsRefused(string source)
    {
        // Forty copies of "..x" behind the first x make 41 operands in one expression, well over
        // the limit of 16. The second source is compiled by load while the script runs, so the
        // limit has to hold there as well.
        var message = MessageOf(() => Run(source.Replace("{0}", string.Concat(Enumerable.Repeat("..x", 40)), StringComparison.Ordinal)));

        Assert.Contains("more than 16 values are joined at once", message);
    }

    /// <summary>Such a call is a single instruction.</summary>
    [Theory]
    [InlineData("return ('x'):rep(1e9)")]
    [InlineData("return ('x'):rep(1e5):find('x*x*x*x*y')")]
    [InlineData("return ('x'):rep(1e5):gsub('.-.-y', '')")]
    [InlineData("return ('%999999999d'):format(1)")]
    [InlineData("return table.unpack({}, 1, 1e9)")]
    [InlineData("local t, s = {}, ('x'):rep(1e5) for i = 1, 100 do t[i] = s end return table.concat(t)")]
    public void ALibraryCallIsBoundedToo(string source) => Assert.Contains("would take too long", MessageOf(() => Run(source)));

    /// <summary>
    /// The extra parentheses around gsub drop its second result, the number of replacements. In the
    /// last case both words have three letters, which gives "33", and the 0 from
    /// collectgarbage('count') completes "330".
    /// </summary>
    [Theory]
    [InlineData("return ('ab'):rep(3, '-')", "ab-ab-ab")]
    [InlineData("return (('a1 b22'):gsub('%a(%d+)', '%1'))", "1 22")]
    [InlineData("return table.concat({1, 2, 3}, ',') .. select('#', table.unpack({1, 2}))", "1,2,32")]
    [InlineData(
        "local found = '' for word in ('one two'):gmatch('%a+') do found = found .. #word end return found .. collectgarbage('count')",
        "330")]
    public void WithinItsBoundsTheLibraryWorksAsEver(string source, string expected) => Assert.Equal(expected, Run(source).ToString());

    [Fact]
    public void InstructionsAddUpOverShortCalls()
    {
        var count = Run("return function() for i = 1, 100 do end end").Read<LuaFunction>();

        // A hundred calls of a hundred rounds each come to at least 10,000 instructions. A counter
        // that began anew with each call would stay far below that.
        for (var i = 0; i < 100; i++) script.Call(count);

        Assert.InRange(script.ExecutedInstructions, 10_000, 20_000);
    }

    [Fact]
    public void AnErrorOfTheGameLeavesTheScriptAsItWas()
    {
        // An exception from a handler must pass through Lua unwrapped, as the very same object. A
        // script that catches it with pcall gets the bare message, without the file and line that
        // Lua's own errors carry.
        var error = new KeyNotFoundException("There is no such character.");
        script.Query_CurrentLife += _ => throw error;

        Assert.Same(error, Assert.Throws<KeyNotFoundException>(() => Run("return CURRENT_LIFE(1)")));
        Assert.Equal(error.Message, Run("local _, message = pcall(CURRENT_LIFE, 1) return message").Read<string>());
    }

    /// <summary>Both sides of a battle must walk alike, whatever the hash codes of the process.</summary>
    [Fact]
    public void TablesAreWalkedInTheOrderOfInsertionAfterTheirNumberedEntries() =>
        Assert.Equal(
            "1 2 zeta alpha gamma 900 beta ",
            Run(
                """
                local t, keys = { zeta = 1, alpha = 1 }, ''
                t[2] = 1 t.gamma = 1 t[1] = 1 t[900] = 1
                t.alpha = nil t.alpha = 2 t.beta = 1
                for key in pairs(t) do keys = keys .. key .. ' ' end
                return keys
                """).Read<string>());

    /// <summary>
    /// Each name must evaluate to nil rather than fail. For math.random this means that the math
    /// table exists but lacks that one function, so chance can come only through the game's events.
    /// </summary>
    [Theory]
    [InlineData("io")]
    [InlineData("os")]
    [InlineData("debug")]
    [InlineData("package")]
    [InlineData("dofile")]
    [InlineData("loadfile")]
    [InlineData("math.random")]
    public void ScriptsReachNothingOutsideTheGame(string name) =>
        Assert.Equal(LuaValue.Nil, Run($"return {name}"));

    [Fact]
    public void RequireGivesWhatALoadedScriptReturned()
    {
        // The file counts its own runs in a global. Two calls of require that still give n = 1
        // show that the second returned the stored result instead of running the file again.
        var files = new Dictionary<string, string> { ["Shared.lua"] = "count = (count or 0) + 1 return { n = count }" };
        LuaManager.LoadLuaScripts(files);

        Assert.Equal(1, Run("require('Shared.lua') return require('Shared.lua').n").ToRoundedInt());

        LuaManager.UnloadLuaScripts(files);
        Assert.Contains(
            "Unable to load file 'Other.lua'", MessageOf(() => Run("require('Other.lua')")));
    }

    [Fact]
    public void ScriptsReadAndChangeTheObjectsOfTheGame()
    {
        // Damage is a whole number on the C# side, so 10 + 5.9 = 15.9 is cut to 15, not rounded to
        // 16. Lua counts from 1, so masteries[2] is Masteries[1] here.
        var stats = new CharacterStats { Damage = 10, Masteries = [1, 2, 3, 4, 5] };
        script.State.Environment["stats"] = stats.ToLuaObject();

        Run(
            """
            stats.Damage = stats.Damage + 5.9
            local masteries = stats.Masteries
            masteries[2] = 8
            stats.Masteries = masteries
            """);

        Assert.Equal(15, stats.Damage);
        Assert.Equal(8, stats.Masteries![1]);
        // The Lua value leads back to the same object, not to a copy. Unknown members are refused
        // by name, and a script cannot give the object's metatable a metatable of its own.
        Assert.Same(stats, Run("return stats").ToHostObject<CharacterStats>());
        Assert.Contains("cannot set Nonsense", MessageOf(() => Run("stats.Nonsense = 1")));
        Assert.ThrowsAny<Exception>(() => Run("setmetatable(getmetatable(stats), {})"));
    }

    [Fact]
    public void ACoroutineGoesOnWithEachStep()
    {
        var steps = Run("return function() n = 1 coroutine.yield() n = 2 end").Read<LuaFunction>();
        var coroutine = LuaCoroutine.Create(script, steps);

        // The first step runs up to the yield and leaves n at 1; the second runs to the end, and
        // only then is the coroutine dead.
        coroutine.Resume();
        Assert.Equal((1, false), (Run("return n").ToRoundedInt(), coroutine.IsDead));
        coroutine.Resume();
        Assert.Equal((2, true), (Run("return n").ToRoundedInt(), coroutine.IsDead));
    }

    [Fact]
    public void ACoroutineThatFailsIsOver()
    {
        var steps = Run("return function() coroutine.yield() error('late') end").Read<LuaFunction>();
        var coroutine = LuaCoroutine.Create(script, steps);
        coroutine.Resume();

        // The error reaches whoever called Resume, with its position in front, and the coroutine
        // cannot be continued afterwards.
        Assert.Contains("Test.lua:1: late", MessageOf(coroutine.Resume));
        Assert.True(coroutine.IsDead);
    }

    /// <summary>
    /// Values that are no numbers do not throw: a numeric string is converted, while a table or nil
    /// counts as 0.
    /// </summary>
    [Theory]
    [InlineData("2.5", 2)]
    [InlineData("3.5", 4)]
    [InlineData("'7'", 7)]
    [InlineData("{}", 0)]
    [InlineData("nil", 0)]
    public void NumbersOfScriptsRoundHalvesToEven(string value, int expected) =>
        Assert.Equal(expected, Run("return " + value).ToRoundedInt());
}
