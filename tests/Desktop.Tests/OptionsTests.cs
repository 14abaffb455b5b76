namespace Ostrevan.Desktop.Tests;

public sealed class OptionsTests
{
    [Fact]
    public void OptionsAreReadInAnyOrder() => Assert.Equal(
        new Options("NameHero", "a b.png", 800, 600, HasSize: true),
        Options.Parse(["--size", "800x600", "--screenshot", "a b.png", "--screen", "NameHero"]));

    [Fact]
    public void WithoutAScreenTheWholeGameStarts()
    {
        Assert.Null(Options.Parse([]).Screen);
        var options = Options.Parse(["--skip-title", "--after", "5"]);
        Assert.Equal((5, true), (options.After, options.SkipTitle));
    }

    [Fact]
    public void FiguresHaveARowEachUnlessASizeIsGiven()
    {
        var options = Options.Parse(["--figures", "Knight,Witch"]);
        Assert.Equal(["Knight", "Witch"], options.Figures!);
        Assert.Equal(2 * Options.Parse(["--figures", "Knight"]).Height, options.Height);
        Assert.Equal(600, Options.Parse(["--figures", "Knight", "--size", "800x600"]).Height);
    }

    [Fact]
    public void AnActivityMayBeWrittenInSmallLetters() =>
        Assert.Equal("AVAILABLE_DUNGEON", Options.Parse(["--activity", "available_dungeon"]).Activity);

    [Fact]
    public void LanguagesAreCalledByTheirCodes()
    {
        Assert.Equal(LocalizationCodesUtility.LanguageType.German, Options.Parse(["--language", "de-DE"]).Language);
        Assert.Contains("frFR", Assert.Throws<FormatException>(() => Options.Parse(["--language", "fr"])).Message);
    }

    [Theory]
    [InlineData("--size", "800")]
    [InlineData("--size", "0x600")]
    [InlineData("--size", "-5x600")]
    [InlineData("--screen")]
    [InlineData("--fast")]
    [InlineData("--activity", "Dungeon")]
    public void MistakesAreTold(params string[] arguments) => Assert.Throws<FormatException>(() => Options.Parse(arguments));
}
