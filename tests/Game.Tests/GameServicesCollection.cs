namespace Ostrevan.Game.Tests;

/// <summary>For tests that replace a service of the whole process: they run alone.</summary>
[CollectionDefinition(Name, DisableParallelization = true)]
public sealed class GameServicesCollection
{
    public const string Name = "Game services";
}
