using System.Globalization;
using Tabletop;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Core;

public sealed class LanguageTests : IDisposable
{
    readonly TextBench bench = new();
    readonly CultureInfo system = CultureInfo.CurrentUICulture;

    public void Dispose()
    {
        CultureInfo.CurrentUICulture = system;
        bench.Dispose();
    }

    [Theory]
    [InlineData("pt-PT", LanguageType.PortugueseBrazilian, "en")]
    [InlineData("zh-CN", LanguageType.English, "en")]
    [InlineData("zh-TW", LanguageType.ChineseTraditional, "zh")]
    [InlineData("zh-Hant-HK", LanguageType.ChineseTraditional, "zh")]
    [InlineData("ja-JP", LanguageType.Japanese, "ja")]
    [InlineData("sv-SE", LanguageType.English, "en")]
    public void ADeviceStartsInItsOwnLanguageWhenItIsOffered(string culture, LanguageType expected, string suffix)
    {
        using var fonts = new FontsOfTheSystem(_ => true);
        CultureInfo.CurrentUICulture = new CultureInfo(culture);
        var language = LocalizationManager.GetSupportedSystemLanguage();
        Assert.Equal(expected, language);
        Assert.Equal(suffix, LocalizationManager.GetLanguageSuffix(language));
    }

    [Fact]
    public void IndexesOutsideTheLanguagesAreAnswered()
    {
        Assert.Equal("en-US", LocalizationManager.GetLocalizationCodeForLanguage(LanguageType.Count));
        Assert.Equal("enUS", LocalizationManager.GetLocalizationCodeShortForLanguage((LanguageType)(-1)));
        Assert.False(LocalizationManager.IsLanguageAvailable(11));
        Assert.False(LocalizationManager.IsLanguageAvailable(-1));
        Assert.Equal(10, LocalizationManager.CountLanguagesAvailable());
    }

    [Fact]
    public void ALanguageWithoutTextsGivesWayToOneThatHasThem()
    {
        bench.Texts.BeginSetLanguage(LanguageType.ChineseSimplified);
        bench.Assets.Frames(5);
        Assert.Equal(LanguageType.English, bench.Texts.Language);
        Assert.Equal(LanguageType.English, bench.Stored[^1]);
        Assert.True(bench.Texts.LocalizationLoaded);
        Assert.Equal("en-US", bench.Texts.Culture!.Name);
        Assert.Equal("Coin", LocalizationManager.GetText("[COIN_NAME]"));
    }

    [Fact]
    public void TheRestOfTheTextsBringsEachLoadingTipOnce()
    {
        bench.Load();
        for (var login = 0; login < 2; login++)
        {
            bench.Texts.BeginUpdateLanguage();
            bench.Assets.Frames(20);
        }
        var tips = bench.Texts.LoadingTipBases;
        Assert.NotEmpty(tips);
        Assert.Equal(tips.Distinct(), tips);
        Assert.All(tips, tip => Assert.True(bench.Texts.EntryExists($"[LOADING_TIP_{tip}]")));
    }

    [Fact]
    public void AScreenBringsTextsAndTakesThemAwayAgain()
    {
        bench.Load();
        Dictionary<string, string>? brought = null;
        bench.Texts.BeginLoadAddiontalLocalization("Conv_800000", texts => brought = texts);
        bench.Assets.Frames(5);
        var key = brought!.Keys.First();
        Assert.True(bench.Texts.EntryExists(key));
        bench.Texts.UnloadLocalization(brought);
        Assert.False(bench.Texts.EntryExists(key));

        bench.Texts.BeginLoadAddiontalLocalization("Conv_nobody", _ => Assert.Fail("There is no such file."));
        bench.Assets.Frames(5);
        Assert.Empty(bench.Assets.Errors);
    }

    [Fact]
    public void TwoScreensAtTheSameTimeBothGetTheirTexts()
    {
        bench.Load();
        List<Dictionary<string, string>?> brought = [];
        bench.Texts.BeginLoadAddiontalLocalization("Conv_800000", brought.Add);
        bench.Texts.BeginLoadAddiontalLocalization("Conv_815183", brought.Add);
        bench.Assets.Frames(8);
        Assert.Equal(2, brought.Count);
        Assert.All(brought, texts => Assert.True(bench.Texts.EntryExists(texts!.Keys.First())));
    }

    [Fact]
    public void ABrokenFileIsReportedAndFetchedAgain()
    {
        bench.Assets.UseManifest("""{ "Assets": { "Localization/Tarnwyrd_Conv_1_enUS.json": "conv" } }""");
        bench.Load();
        bench.Assets.Files["conv"] = "{ half a fil";
        var answers = new List<Dictionary<string, string>?>();
        bench.Texts.BeginLoadAddiontalLocalization("Conv_1", answers.Add);
        bench.Assets.Frames(8);
        bench.Assets.Files["conv"] = """{ "[HELLO]": "Good evening" }""";
        bench.Texts.BeginLoadAddiontalLocalization("Conv_1", answers.Add);
        bench.Assets.Frames(8);
        Assert.Equal(2, answers.Count);
        Assert.Null(answers[0]);
        Assert.Equal("Good evening", answers[1]!["[HELLO]"]);
    }

#if LOGGING
    [Fact]
    public void WhoeverChoosesFontsLearnsTheLettersOfEachLanguage()
    {
        List<string> heard = [];
        using (new HeardLog((_, message, _) => heard.Add(message)))
        {
            LocalizationManager.FindUniqueCharactersForAllLanguages();
            bench.Assets.Frames(40);
        }
        Assert.Contains("Cannot Find file for ChineseSimplified", heard);
        Assert.Contains(heard, line => line.StartsWith("Japanese Unique Characters", StringComparison.Ordinal) && line.Contains('あ'));
        Assert.Contains('ß', heard[^1]);
        Assert.DoesNotContain('あ', heard[^1]);
    }
#endif

    [Fact]
    public void ASecondManagerLeavesTheFirstAlone()
    {
        var second = SceneObject.Create("Second").AddComponent<LocalizationManager>();
        bench.Assets.Frames(2);
        Assert.False(second.Exists());
        Assert.Same(bench.Texts, LocalizationManager.Inst);
    }

    [Theory]
    [InlineData(LanguageType.English, "en-US", 1, "kingdom")]
    [InlineData(LanguageType.English, "en-US", 0, "kingdoms")]
    [InlineData(LanguageType.French, "fr-FR", 0, "kingdom")]
    [InlineData(LanguageType.French, "fr-FR", 1_000_000, "kingdoms")]
    [InlineData(LanguageType.Russian, "ru-RU", 21, "kingdom")]
    [InlineData(LanguageType.Russian, "ru-RU", 1_003, "kingdoms")]
    [InlineData(LanguageType.Russian, "ru-RU", 11, "many")]
    [InlineData(LanguageType.Russian, "ru-RU", 112, "many")]
    public void AWordFollowsItsNumber(LanguageType language, string culture, int number, string expected)
    {
        var numbers = new CultureInfo(culture);
        foreach (var written in new object[]
            { number, number.ToString("N0", numbers), $"<color=#f2b632>{number}</color>", $"{number} <color=#7bd88f>(+1)</color>" })
            Assert.Equal($"%1 {expected}", CountedForms.Choose("%1 {1:kingdom|kingdoms|many}", [written], language, numbers));
    }

    [Fact]
    public void AChoiceWithoutItsNumberStaysAsItStands()
    {
        bench.Load();
        bench.Texts.AddOrUpdateEntry("[SEATS]", "%1 {1:seat|seats} of {2:one|many} {3}");
        Assert.Equal("2 seats of {2:one|many} {3}", LocalizationManager.GetText("[SEATS]", 2));
    }
}
