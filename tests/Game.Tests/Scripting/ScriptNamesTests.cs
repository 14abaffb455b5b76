/*
 * Feeds short Lua scripts to ScriptNames and checks which unknown names it reports, and on which
 * line. Globals must be known to the host or defined by the script, so Brains alone is a fault
 * while a local from require is not needed to call into a shared file.
 */
namespace Ostrevan.Game.Tests.Scripting;

public sealed class ScriptNamesTests
{
    /// <param name="fault">None where all names are known.</param>
    [Theory]
    [InlineData("local x = 1\nfunction f() return x + math.floor(CURRENT_ARMOR(1)) + GEM_RED end\nreturn { f = f }", null)]
    [InlineData("local me = 1\nreturn function() return CURENT_ARMOR(me) end", "2: there is no CURENT_ARMOR")]
    [InlineData("return {\nOnMatch = function(_, gems) if gems == GEM_REDD then return 1 end end }", "2: there is no GEM_REDD")]
    [InlineData("return Brains.plan(\"Fury\")", "1: there is no Brains")]
    [InlineData("return require('Shared/Brains.lua').plan(\"Fury\")", null)]
    [InlineData("return require('Shared/Brains.lua').plan(\"Furry\")", "1: there is no status effect Furry")]
    [InlineData("return require('Shared/Rules.lua').new(\n\"Fury\", \"Furry\")", "2: there is no status effect Furry")]
    [InlineData("HAS_STATUS_EFFECT(CURRENT_OPPONENT_ID(1), \"Furry\")", "1: there is no status effect Furry")]
    [InlineData("return function(spell) spell:inflict(\"Furry\", 2) end", "1: there is no status effect Furry")]
    [InlineData("SET_ANIMATION_TRIGGER(1, \"Spell\")", null)]
    public void ASlipIsToldWithItsLine(string script, string? fault)
    {
        // Fury is the only status effect known here, so Furry is a slip wherever an effect is
        // expected, even on the second line of a call. The animation trigger "Spell" is not
        // checked against this list.
        using var names = new ScriptNames(["Fury"]);
        Assert.Equal(fault == null ? [] : [fault], names.FindFaults(script).Select(found => $"{found.Line}: {found.Message}"));
    }
}
