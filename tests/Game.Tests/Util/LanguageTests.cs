using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Game.Tests.Util;

[Collection(GameServicesCollection.Name)]
public class LanguageTests
{
    [Theory]
    [InlineData("Tarnwyrd_Core_jaJP.json", LanguageType.Japanese)]
    [InlineData("frFR or ENUS", LanguageType.English)]
    [InlineData("", LanguageType.Count)]
    [InlineData(null, LanguageType.Count)]
    public void ShortCodesAreFoundInsideATextInTheOrderOfTheTable(string? text, LanguageType expected) =>
        Assert.Equal(expected, GetLanguageTypeFromStringUsingLocalizationCodeShort(text));

    [Fact]
    public void AMissingLanguageIsAnErrorWhereAsked() =>
        Assert.Throws<ArgumentException>(() => GetLanguageTypeFromStringUsingLocalizationCodeShort("xx", true));

    [Fact]
    public void UnknownCulturesBecomeEnglishAndAreReported()
    {
        using var log = new RecordedLog();
        Assert.Equal(
            LanguageType.ChineseSimplified, LocalizationBuilderUtility.GetLanguageTypeForLocalizationCode("zh-CN"));
        Assert.Empty(log.Errors);
        Assert.Equal(LanguageType.English, LocalizationBuilderUtility.GetLanguageTypeForLocalizationCode("fr-fr"));
        Assert.Single(log.Errors);
        Assert.Equal("en-US", LocalizationBuilderUtility.GetLocalizationCodeForLanguage(LanguageType.Count));
    }

    [Fact]
    public void EveryTableHasAllLanguages()
    {
        Assert.Equal((int)LanguageType.Count, LocalizationCode.Length);
        Assert.Equal((int)LanguageType.Count, LocalizationCodeShort.Length);
        Assert.Equal(10, LanguagesAvailable.Count(isAvailable => isAvailable));
        Assert.Equal("Localization/Tarnwyrd_Core_frFR.json", GetLocalizationFile("Core", "frFR"));
    }
}
