using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

public sealed class GameDataTests : IDisposable
{
    readonly AssetBench bench = new();

    public void Dispose() => bench.Dispose();

    int Load()
    {
        var completions = 0;
        GameDataUtility.BeginLoadDataManagers(() => completions++);
        for (var frame = 0; frame < 60 && completions == 0; frame++) bench.Frames();
        return completions;
    }

    [Fact]
    public void AllTablesOfTheContentAreRead()
    {
        Assert.Equal(1, Load());
        Assert.Empty(bench.Errors);
        Assert.NotEmpty(DataManager<ItemData>.Inst!.AllData!);
        Assert.NotNull(TaskDataManager.Inst!.TaskDataLookup);
        Assert.NotNull(DataManager<AdventureData>.Inst);
    }

    [Fact]
    public void OnlyChangedTablesAreReadAndABrokenOneDoesNotStopTheOthers()
    {
        Load();
        bench.UseManifest("""{ "Assets": { "GameData/SeasonData.json": "season1", "GameData/FreebieData.json": "freebie1" } }""");
        var seasons = DataManager<SeasonData>.Inst!.AllData;
        var freebies = DataManager<FreebieData>.Inst!.AllData;
        bench.Files["season1"] = "[ half";
        bench.Files["freebie1"] = bench.Engine.Content.ReadText("GameData/FreebieData.json")!;
        Assert.Equal(1, Load());
        Assert.StartsWith("[OKAY] Exception encounted when loading SEasonData.json:\n", Assert.Single(bench.Errors));
        Assert.Same(seasons, DataManager<SeasonData>.Inst.AllData);
        Assert.NotSame(freebies, DataManager<FreebieData>.Inst.AllData);

        bench.Files["season1"] = bench.Engine.Content.ReadText("GameData/SeasonData.json")!;
        Assert.Equal(1, Load());
        Assert.NotSame(seasons, DataManager<SeasonData>.Inst.AllData);
        Assert.Equal(["manifest", "freebie1", "season1", "season1"], bench.Requests);
    }

    [Fact]
    public void EnvironmentsAreCountedUpToTheFirstGap()
    {
        foreach (var id in (int[])[0, 1, 3]) bench.Engine.Scenes.Register(new SceneFile($"Environments/SCN_ENV_{id:0000}", () => []));
        Assert.Equal(["[SCN_ENV_0000]", "[SCN_ENV_0001]"], GameDataUtility.GetEnvironments(localized: false));
        Assert.Equal("Unknown", GameDataUtility.GetEnvironmentNameFromIndex(2));
        Assert.Equal("Unknown", GameDataUtility.GetEnvironmentNameFromIndex(-1));
        Assert.Equal(1, GameDataUtility.GetEnvironmentIndexFromName("[SCN_ENV_0001]"));
        Assert.Equal(-1, GameDataUtility.GetEnvironmentIndexFromName("[SCN_ENV_0003]"));
    }
}

public sealed class HelpLinkTests
{
    static readonly Dictionary<string, string> links = new() { ["Bag"] = "bag", ["Bag.Spell"] = "spells" };

    [Theory]
    [InlineData("Spell", "spells")]
    [InlineData("Gear", "bag")]
    [InlineData("", "bag")]
    public void ATabMayHaveAHelpPageOfItsOwn(string tab, string expected) =>
        Assert.Equal(expected, GameVariablesUtility.GetMenuHelpCenterURL(new Bag { ActiveTabTypeName = tab }, links));

    [Fact]
    public void NoMenuHasNoHelpPage() => Assert.Equal("", GameVariablesUtility.GetMenuHelpCenterURL(null, links));

    sealed class Bag : VyrnMenu, ITabbedMenu
    {
        public string ActiveTabTypeName { get; init; } = "";
    }
}
