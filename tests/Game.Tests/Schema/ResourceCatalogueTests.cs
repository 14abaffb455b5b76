using Reltor;

namespace Ostrevan.Game.Tests.Schema;

public class ResourceCatalogueTests
{
    static readonly IReadOnlyCollection<string> AllNames =
        [.. ResourceNames.Placeholders, .. ResourceNames.Types, .. ResourceNames.Fields];

    // The hash of all names in their order: a renamed, missing or moved name changes it.
    [Fact]
    public void TheVocabularyNeverChangesUnnoticed()
    {
        Assert.Equal(5 + 44 + 931, AllNames.Count);
        Assert.Equal(1257740558, Crypto.DumbHash(string.Join(' ', AllNames)));
        Assert.Equal(-638160040, Crypto.DumbHash(string.Join('\n', ResourceCatalogue.Types.Select(Describe))));
    }

    [Fact]
    public void NoTwoNamesShareAHash() =>
        Assert.Equal(973, AllNames.Distinct().DistinctBy(Crypto.DumbHash).Count());

    [Fact]
    public void EveryTypeIsRegisteredWithItsOwnDefinition()
    {
        Assert.Equal(79, ResourceCache.TypeDefinition.Count);
        Assert.Equal(54, ResourceCache.SharpHashDefinition.Count);
        Assert.All(
            ResourceCatalogue.Types, type => Assert.Equal(type.Name, ResourceCache.TypeDefinition[type.Name].Type));
    }

    [Theory]
    [InlineData("TourneyStats", "TourneyStatss", true, "ov_resource")]
    [InlineData("SeasonProgress", "SeasonProgress", true, "ov_resource")]
    [InlineData("Hero", "Heroes", true, "ov_resource")]
    [InlineData("QuestProgress", "QuestProgresses", true, "ov_resource_quest_progress")]
    [InlineData("Timer", "Timers", false, "ov_resource")]
    public void DefinitionsCarryPluralMultiplexAndTable(string type, string plural, bool multiplex, string table)
    {
        var definition = ResourceCache.TypeDefinition[type];
        Assert.Equal((plural, multiplex, table), (definition.TypePlural, definition.Multiplex, definition.TableName));
    }

    static string Describe(ResourceTypeRow type) => string.Join('|',
        type.Name, type.View.Name, type.Plural, type.Single, type.Table,
        Line(type.Ints), Line(type.IntArrays), Line(type.Longs), Line(type.LongArrays),
        Line(type.Strings), Line(type.StringArrays), Line(type.Children), Line(type.References));

    static string Line(string names) => string.Join(' ', ResourceTypeRow.Names(names));
}
