/*
 * Tests script loading and the hook calls of BattleEventLuaObjectBase through Item, an empty
 * subclass. Load wraps the given hooks in a returned table and loads it directly, while the file
 * tests use SlowAssets, which holds each request until the test delivers the text. An Invoke
 * method then runs the script's function for that hook, or gives a default when there is none.
 * Item and Run share the machine under VmId, so a global set inside a hook can be read back
 * afterwards.
 */
using System.Text;
using Lua;

namespace Ostrevan.Game.Tests.Scripting;

public sealed class LuaObjectTests : ScriptFixture
{
    readonly Item item = new();

    sealed class Item : BattleEventLuaObjectBase;

    /// <summary>Delivers a text when the test says so.</summary>
    sealed class SlowAssets : ITextAssets
    {
        /// <summary>
        /// Holds the callbacks as well as the addresses; a load finishes only when a test takes an
        /// entry out and calls it.
        /// </summary>
        public readonly Queue<(string Address, Action<string> OnComplete)> Requests = [];
        public readonly List<string> Unloaded = [];

        public void BeginLoadTextAsset(string address, Action<string> onComplete) =>
            Requests.Enqueue((address, onComplete));

        public void UnloadTextAsset(string address) => Unloaded.Add(address);
    }

    void Load(string hooks) => item.LoadLuaScript($"return {{ {hooks} }}", "Items/Test.lua", manager, VmId, null);

    [Fact]
    public void AFileIsLoadedOnceAndLetGo()
    {
        var assets = new SlowAssets();
        ILuaObject? loaded = null;
        item.BeginLoadLuaFile("Items/Axe.lua", manager, VmId, assets, done => loaded = done);
        // The request is queued but no text has arrived.
        Assert.False(item.IsLuaLoaded);

        var (address, onComplete) = assets.Requests.Dequeue();
        onComplete("return { CanBeManaDrained = function() return false end }");

        Assert.Equal("Items/Axe.lua", address);
        Assert.Same(item, loaded);
        Assert.False(item.InvokeCanBeManaDrained(1, 2, 3));
        // The message names the file that was asked for, not the one in place, and the refused
        // file never shows up in Unloaded.
        Assert.Equal(
            "Lua Object has already initialised! (File Path: Items/Sword.lua)",
            MessageOf(() => item.BeginLoadLuaFile("Items/Sword.lua", manager, VmId, assets, null)));

        item.UnloadLuaFile();

        Assert.Equal(["Items/Axe.lua"], assets.Unloaded);
        // With the script gone the hook answers its default, true, where the script had said
        // false. The instruction count is -1 when nothing is loaded.
        Assert.True(item.InvokeCanBeManaDrained(1, 2, 3));
        Assert.Equal((false, "", -1), (item.IsLuaLoaded, item.LoadedLuaPath, item.TotalExecutedLuaInstructions));
    }

    /// <summary>
    /// The message closes with the detail and then the whole source. A syntax error carries its
    /// line, here 2 because the source opens with a line break. An error while running and a table
    /// entry without a name both end in "!" and three line breaks.
    /// </summary>
    [Theory]
    [InlineData("\nreturn {,", "Items/Axe.lua:2: unexpected symbol near ','\n','\n\n")]
    [InlineData("error('no')", "!\n\n\n")]
    [InlineData("return { 5 }", "!\n\n\n")]
    public void AScriptThatCannotBeLoadedIsNamedAndShown(string source, string detail)
    {
        var assets = new SlowAssets();
        item.BeginLoadLuaFile("Items/Axe.lua", manager, VmId, assets, null);

        var message = MessageOf(() => assets.Requests.Dequeue().OnComplete(source));

        Assert.StartsWith("Unable to load lua file 'Items/Axe.lua'. Breaking out and not initializing", message);
        Assert.EndsWith(detail + source, message);
        Assert.False(item.IsLuaLoaded);
    }

    [Fact]
    public void WithoutAScriptHooksAnswerWhatTheyWereGiven()
    {
        var hit = new PuzzleBattleDamageData();

        Assert.Equal(30, item.InvokeOnDoHeal(1, 2, 30, default, 0, 0));
        // The answer is the third argument, 4, and not the 30 before it.
        Assert.Equal(4, item.InvokeOnReceiveHeal(1, 30, 4, default, 0, 0));
        // With no script there is no cap to report, which is told by -1; stat modifiers are null
        // for the same reason.
        Assert.Equal(-1, item.InvokeGetStartManaCap(1, 0, 0));
        Assert.Null(item.InvokeOnQueryStatModifiers(1, new CharacterStats(), 0, 0));
        Assert.Same(hit, item.InvokeOnDealDamage(1, 2, hit, 0, 0));
    }

    /// <summary>
    /// Numbers are cut towards zero, and a string holding a number is converted. The last case
    /// shows the argument order: 7 * 100 + 3 * 10 + 4 = 734.
    /// </summary>
    [Theory]
    [InlineData("2.9", 2)]
    [InlineData("-2.9", -2)]
    [InlineData("'3'", 3)]
    [InlineData("level * 100 + rarity * 10 + element", 734)]
    public void AReturnedNumberIsCutOff(string answer, int expected)
    {
        Load($"OnPrecreateBigGem = function(self, owner, gem, color, level, rarity, element) return {answer} end");

        Assert.Equal(expected, item.InvokeOnPrecreateBigGem(1, 2, GemColor.Red, 7, 3, 4));
    }

    [Fact]
    public void AHookThatMustAnswerFailsWithoutAnAnswer()
    {
        // These hooks exist but return nothing, which is an error, whereas an absent hook quietly
        // falls back to its default.
        Load("OnDoHeal = function() end, OnTakeDamage = function() end, OnQueryStatModifiers = function() end");

        Assert.ThrowsAny<Exception>(() => item.InvokeOnDoHeal(1, 2, 3, default, 0, 0));
        Assert.Contains(
            "did not return a PuzzleBattleDamageData object!",
            MessageOf(() => item.InvokeOnTakeDamage(1, 2, new PuzzleBattleDamageData(), 0, 0)));
        Assert.Equal(
            "QueryStatModifiers did not return a CharacterStats object!",
            MessageOf(() => item.InvokeOnQueryStatModifiers(1, new CharacterStats(), 0, 0)));
    }

    [Fact]
    public void AReturnedFunctionIsCalledOnceAfterTheHook()
    {
        // The inner function keeps turn and adds it to the global calls. One call gives 0 + 6 = 6;
        // two would give 12, and none would leave calls nil.
        Load("OnStartTurn = function(self, owner, turn) return function() calls = (calls or 0) + turn end end");

        item.InvokeOnStartTurn(1, 6, 0, 0);

        Assert.Equal(6, Run("return calls").ToRoundedInt());
    }

    [Fact]
    public void AStatHookGivesWhatItAdds()
    {
        Load("OnQueryStatModifiers = function(self, owner, stats) stats.Armor = stats.Armor + 5 return stats end");
        var stats = new CharacterStats { Armor = 10, Power = 3 };

        // The result is the difference the script made: Armor 15 - 10 = 5 and Power 3 - 3 = 0. The
        // stats passed in keep their 10.
        var modifiers = item.InvokeOnQueryStatModifiers(1, stats, 0, 0)!;

        Assert.Equal((5, 0, 10), (modifiers.Armor, modifiers.Power, stats.Armor));
    }

    [Fact]
    public void HooksReceiveTheirOwnTableAndListsOfNumbers()
    {
        Load(
            """
            factor = 2,
            OnReceiveMana = function(self, owner, mana)
                for i = 1, #mana do mana[i] = mana[i] * self.factor end
                return mana
            end,
            OnMatchGems = function(self, owner, match, color, size) seen = color * 10 + size end
            """);
        var log = new StringBuilder();

        // Yellow reaches Lua as 3, so seen becomes 3 * 10 + 4 = 34. Only this call is given the
        // log, which receives one line for the call and one for its result.
        item.InvokeOnMatchGems(1, 1, GemColor.Yellow, 4, log, 0, 0);

        // The list arrives as a table that # can measure, and self is the script's own table, so
        // factor doubles each number.
        Assert.Equal([2, 0, 6], item.InvokeOnReceiveMana(1, [1, 0, 3], 0, 0)!);
        Assert.Equal(34, Run("return seen").ToRoundedInt());
        Assert.Equal("\t call\n\t\t result call\n", log.ToString());
    }

    /// <summary>A battle calls them thousands of times.</summary>
    [Fact]
    public void HookCallsLeaveNoGarbage()
    {
        // Loading stays outside the measured delegate, which holds the hook call alone.
        Load("OnDoHeal = function(self, owner, target, total) return total + 1 end");

        Assert.Equal(0, Garbage.Of(() => item.InvokeOnDoHeal(1, 2, 3, default, 0, 0)));
    }

    [Fact]
    public void AnObjectTellsWhichHooksItsScriptHas()
    {
        Load("OnEndBattle = function() end, OnStartBattle = 5");

        Assert.True(item.HasHook(BattleEventLuaObjectBase.HashOnEndBattle));
        // An entry counts as a hook only if it is a function, and 5 is not.
        Assert.False(item.HasHook(BattleEventLuaObjectBase.HashOnStartBattle));
    }
}
