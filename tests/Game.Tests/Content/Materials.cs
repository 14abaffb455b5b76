namespace Ostrevan.Game.Tests.Content;

static class Materials
{
    /// <summary>All that may come of a change, without the quality where that is drawn, too.</summary>
    public static IEnumerable<string> FindIn(ResourceChange change) =>
        (change switch
        {
            ChangeIntAddRandomWithQualityByChestLevel drawn => [drawn.ResourceBaseType],
            ChangeIntAdd or ChangeIntAddFollowerCrystal => [((NamedChange)change).ResourceType],
            _ => Array.Empty<string>(),
        })
        .Concat((change.Then ?? []).SelectMany(FindIn))
        .Concat(((change as IPossibleResourceChangeList)?.PossibleChanges ?? []).SelectMany(possible => FindIn(possible.Data)));
}
