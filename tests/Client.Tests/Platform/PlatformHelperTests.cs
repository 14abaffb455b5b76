using Ostrevan.Client.Tests.Assets;
using static Ostrevan.Client.PlatformHelperFunctions;

namespace Ostrevan.Client.Tests.Platform;

public sealed class PlatformHelperTests
{
    [Theory]
    [InlineData("%1 meets {2}", "Pim", "Tusk", "Pim meets Tusk")]
    [InlineData("%1{1}", "a", null, "aa")]
    [InlineData("[%2]", "a", null, "[]")]
    [InlineData("%10", "a", "b", "a0")]
    public void ParametersStandInTextsInTwoWays(string text, string? first, string? second, string expected) =>
        Assert.Equal(expected, FormatLocalisedText(text, [first, second]));

    [Theory]
    [InlineData("koreana", "KO")]
    [InlineData("tchinese", "ZH")]
    [InlineData("German", "EN")]
    public void StoresLanguagesHaveCodes(string name, string code) => Assert.Equal(code, GetLanguageCodeISO639Dash1(name));

    [Fact]
    public void RandomTextsUseTheGivenLetters()
    {
        Assert.Equal("", GenerateRandomString(0, "ab"));
        Assert.Matches("^[ab]{40}$", GenerateRandomString(40, "ab"));
        Assert.Matches("^[1-9A-HJ-NP-Za-km-z]{400}$", GenerateRandomString(400, ""));
    }

    [Fact]
    public void JsonMembersAreWritten()
    {
        Assert.Equal("\"a\" : \"b\"c\"", CreateJSONVariable("a", "b\"c"));
        Assert.Equal("\"a\" : -5000000000", CreateJSONVariable("a", -5_000_000_000));
    }

    [Fact]
    public void ShortTasksEndWithTheirParent()
    {
        using var bench = new AssetBench();
        var parent = bench.Spawn("Parent");
        var other = bench.Spawn("Other");
        var isOpen = false;
        var done = new List<string>();
        DoActionWhenTrue(parent, () => isOpen, () => done.Add("gone"));
        DoActionWhenTrue(other, () => isOpen, () => done.Add("open"));
        DoActionWhenFalse(other, () => isOpen, () => done.Add("closed"));
        DoActionAfterDelay(other, () => done.Add("late"), 1);
        Assert.Equal(["closed"], done);

        parent.Object.Destroy();
        isOpen = true;
        bench.Frames(12);
        Assert.Equal(["closed", "open", "late"], done);
    }

    [Fact]
    public void MessagesForDevelopersShowWhileTheirCategoryIsOn()
    {
        using var bench = new AssetBench();
        var overlay = new Tabletop.SceneObject("Log", new Tabletop.RectTransform()) { new OnScreenLogging() }.Awaken();
        OnScreenLogging.AddLog(OnScreenLogging.Category.Input, "{0} pads", Tabletop.Color.White, 1, 2);
        bench.Frames();
        Assert.Empty(Lines());

        OnScreenLogging.SetLogCategoryEnabled(OnScreenLogging.Category.Input, true);
        bench.Frames();
        Assert.Equal(["2 pads"], Lines());
        bench.Frames(10);
        Assert.Empty(Lines());

        overlay.Destroy();
        Assert.False(OnScreenLogging.GetLogCategoryEnabled(OnScreenLogging.Category.Input));

        IEnumerable<string> Lines() =>
            Tabletop.Finding.GetComponentsInChildren<Tabletop.Label>(overlay).Select(label => label.Text);
    }
}
