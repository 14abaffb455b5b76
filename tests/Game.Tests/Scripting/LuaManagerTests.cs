/*
 * Tests how LuaManager hands out machines by id, destroys them, calls functions by name and loads
 * a table into a target. The fixture's script is the machine under VmId, so Run and GetVM(VmId)
 * reach the same globals until DestroyVM.
 */
using Lua;

namespace Ostrevan.Game.Tests.Scripting;

public sealed class LuaManagerTests : ScriptFixture
{
    [Fact]
    public void AMachineKeepsItsGlobalsUntilItIsDestroyed()
    {
        Run("left = 5");
        Assert.Equal(5, manager.GetVM(VmId).Run("return left", "").ToRoundedInt());

        manager.DestroyVM(VmId);
        // Destroying an id that has no machine must do nothing. GetVM then makes a new machine,
        // where left is nil.
        manager.DestroyVM(VmId);

        Assert.Equal(LuaValue.Nil, manager.GetVM(VmId).Run("return left", ""));
    }

    [Fact]
    public void ScriptsThatRunTwiceShareNothingThatTheyRemember()
    {
        const string Counter = "local seen = {} return function() seen[#seen + 1] = true return #seen end";
        var first = manager.GetVM(VmId);
        var second = manager.GetVM(VmId + 1);
        var counters = new[] { first, second, first }.Select(vm => (vm, vm.Run(Counter, "counter").Read<LuaFunction>())).ToArray();
        // Calls the counters 0, 1 and 2 times, so one more call each gives 1, 2, 3. If both runs
        // in the first machine shared seen, the first counter would answer 3.
        foreach (var (count, (vm, counter)) in counters.Index())
            for (var i = 0; i < count; i++) vm.Call(counter);

        Assert.Equal([1, 2, 3], counters.Select(counter => counter.vm.Call(counter.Item2).ToRoundedInt()));
    }

    [Fact]
    public void APlainMachineHasNoBattle()
    {
        using var plain = manager.CreateBasicVM();

        Assert.Equal(LuaValue.Nil, plain.Run("return DEAL_DAMAGE", ""));
        Assert.Equal(10, plain.Run("return ROUND(GEAR_RING)", "").ToRoundedInt());
    }

    [Theory]
    [InlineData("tools", "add", 7)]
    [InlineData("tools", "missing", 0)]
    [InlineData("tools", "size", 0)]
    [InlineData("nothing", "add", 0)]
    public void AFunctionIsCalledByNameWhereThereIsOne(string table, string function, int expected)
    {
        Run("tools = { add = function(a, b) return a + b end, size = 3 }");

        // Without a function to call, including when size is a number, the result rounds to 0 and
        // nothing is thrown.
        Assert.Equal(expected, LuaManager.CallLuaFunction(script, table, function, 3, 4f).ToRoundedInt());
    }

    [Theory]
    [InlineData("")]
    [InlineData("x = 1")]
    [InlineData("return { Unknown = 1 }")]
    public void AScriptWithoutAFittingTableLeavesItsTargetAlone(string source)
    {
        var target = new CharacterStats { Power = 3 };

        Assert.Same(target, manager.LoadLuaScript(script, source, "Test.lua", out _, target));
        Assert.Equal(3, target.Power);
    }
}
