using Ostrevan.Game.Tests;

[assembly: AssemblyFixture(typeof(BuiltInVariables))]

namespace Ostrevan.Game.Tests;

/// <summary>Makes the built-in game variables current before the first test.</summary>
public sealed class BuiltInVariables
{
    public BuiltInVariables() => new GameVariables().Initialise();
}
