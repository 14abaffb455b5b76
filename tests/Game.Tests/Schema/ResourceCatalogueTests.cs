using Reltor;

namespace Ostrevan.Game.Tests.Schema;

public class ResourceCatalogueTests
{
    static readonly IReadOnlyCollection<string> AllNames =
        [.. ResourceNames.Placeholders, .. ResourceNames.Types, .. ResourceNames.Fields];

    /// <summary>All names that a release has had, and where each belongs.</summary>
    static readonly string keptNames = Path.Combine(SourceFolder(), "KeptNames.txt");

    [Fact]
    public void WhateverAccountsKeepIsFoundUnderItsOldName()
    {
        var lost = File.ReadAllLines(keptNames).Except(Describe()).ToArray();
        Assert.True(lost.Length == 0, $"""
            Accounts that players have saved keep things under names that are gone from ResourceNames or ResourceCatalogue:
            {string.Join('\n', lost)}
            All that would be lost without a word. Give the old names back, also where they look wrong; new ones may always be added.
            """);
    }

    /// <summary>For each release: its accounts keep the names that are new in it, too.</summary>
    [Fact(Explicit = true)]
    public void NoteNames() => File.WriteAllLines(keptNames, File.ReadAllLines(keptNames).Union(Describe()).Order(StringComparer.Ordinal));

    static string SourceFolder([System.Runtime.CompilerServices.CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;

    [Fact]
    public void NoTwoNamesShareAHash()
    {
        var names = AllNames.Distinct().ToArray();
        Assert.Equal(names.Length, names.DistinctBy(Crypto.DumbHash).Count());
    }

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

    static IEnumerable<string> Describe() =>
        from row in ResourceCatalogue.Types.SelectMany(Describe).Append((Type: "", Kind: "name", Names: string.Join(' ', AllNames)))
        from name in ResourceTypeRow.Names(row.Names)
        select $"{row.Type} {row.Kind} {name}".TrimStart();

    static (string Type, string Kind, string Names)[] Describe(ResourceTypeRow type) =>
    [
        (type.Name, "view", type.View.Name), (type.Name, "plural", type.Plural), (type.Name, "single", $"{type.Single}"),
        (type.Name, "table", type.Table), (type.Name, "int", type.Ints), (type.Name, "ints", type.IntArrays),
        (type.Name, "long", type.Longs), (type.Name, "longs", type.LongArrays), (type.Name, "text", type.Strings),
        (type.Name, "texts", type.StringArrays), (type.Name, "child", type.Children), (type.Name, "reference", type.References),
    ];
}
