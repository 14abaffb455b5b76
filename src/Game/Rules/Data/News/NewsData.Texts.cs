namespace Ostrevan;

public partial class NewsData
{
    string? LocalizedHeading;
    string? LocalizedDescription;
    string? LocalizedButtonText;
    string? LocalizedInterstitialHeading;
    string? LocalizedSecondaryInterstitialHeadingText;
    string? LocalizedInterstitialSecondaryDescription;

    public string GetLocalizedHeading() => Localize(ref LocalizedHeading, Heading, HeadingParams);

    public string GetLocalizedDescription() => Localize(ref LocalizedDescription, Description, DescriptionParams);

    public string GetLocalizedButtonText() => Localize(ref LocalizedButtonText, ButtonText, ButtonTextParams);

    public string GetLocalizedInterstitialHeading() =>
        Localize(ref LocalizedInterstitialHeading, InterstitialHeading, InterstitialHeadingParams);

    public string GetLocalizedSecondaryInterstitialHeadingText() =>
        Localize(
            ref LocalizedSecondaryInterstitialHeadingText, SecondaryInterstitialHeading,
            SecondaryInterstitialHeadingParams);

    public string GetLocalizedInterstitialSecondaryDescription() =>
        Localize(ref LocalizedInterstitialSecondaryDescription, SecondaryDescription, SecondaryDescriptionParams);

    public static string LocalizeStringWithParameters(string? localizeTag, string[]? thisParams) =>
        GameServices.Texts.GetText(
            localizeTag ?? "",
            Array.ConvertAll(thisParams ?? [], param => (object?)GameServices.Texts.GetText(param)));

    static string Localize(ref string? text, string? tag, string[]? tagParams)
    {
        if (string.IsNullOrEmpty(text))
            text = LocalizeStringWithParameters(tag, tagParams);
        return text;
    }
}
