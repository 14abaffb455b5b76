namespace Ostrevan;

/// <summary>An entry of the news board.</summary>
public class NewsData : IGameData
{
    public enum LinkType
    {
        Menu = 0,
        URL = 1,
        URLExternal = 2,
        RateUs = 3,
        Close = 4,
        Count = 5,
    }

    public int Id;
    public long StartDate;

    /// <summary>The first second at which it is over.</summary>
    public long EndDate = long.MaxValue;
    public string? Heading;

    /// <summary>Keys of the texts that fill the heading's placeholders.</summary>
    public string[]? HeadingParams;
    public string? Description;
    public string[]? DescriptionParams;
    public string? ButtonText;
    public string[]? ButtonTextParams;
    public string? TimerText;
    public string? BackgroundAddress;
    public string? DisplayCharacterAddress;
    public LinkType RedirectType;
    public string? RedirectLink;

    /// <summary>Lower ones come first.</summary>
    public int Priority;
    public int? EndPriority;
    public int RequiredLevel;
    public int RequiredVIPLevel;

    /// <summary>Numbers of <see cref="AccountFlag"/>, all of which must be set.</summary>
    public int[]? RequiredAccountFlags;
    public string[]? RequiredPlatforms;

    /// <summary>A recipe that the account must satisfy.</summary>
    public string? RequiredMemberResources;

    /// <summary>Shown on the full screen.</summary>
    public bool IsInterstitial;
    public string? InterstitialHeading;
    public string[]? InterstitialHeadingParams;
    public string? SecondaryInterstitialHeading;
    public string[]? SecondaryInterstitialHeadingParams;
    public string? SecondaryDescription;
    public string[]? SecondaryDescriptionParams;
    public string? UniqueIdentifier;

    public int GetId() => Id;

    public bool IsActive(long date) => date >= StartDate && date < EndDate;

    public long GetDuration() => EndDate - StartDate;

    /// <summary><see cref="EndPriority"/> up to the start, then <see cref="Priority"/>.</summary>
    public int GetPriority(long date)
    {
        if (EndPriority is not { } endPriority)
            return Priority;
        var weight = (EndDate - date) / Math.Max(1, GetDuration());
        return (int)MathF.Round(MathUtility.Lerp(Priority, endPriority, weight));
    }

    public bool IsAvailableOnPlatform(string platform) =>
        RequiredPlatforms is not { Length: > 0 }
        || RequiredPlatforms.Any(entry =>
            !string.IsNullOrEmpty(entry) && entry.Contains(platform, StringComparison.InvariantCultureIgnoreCase));

    public bool AreMemberRequirementsMet(Member member, long date) =>
        member.HighestHeroLevel >= RequiredLevel
        && member.VIPLevel >= RequiredVIPLevel
        && IsAvailableOnPlatform(GameServices.Platform.Type.ToString())
        && (RequiredAccountFlags ?? []).All(flag => member.IsAccountFlagSet((AccountFlag)flag))
        && (string.IsNullOrEmpty(RequiredMemberResources)
            || member.EvaluateChanges(StoredChanges.Read(RequiredMemberResources, new RecipeParser()), date));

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
        GameServices.Texts.GetText(localizeTag ?? "", Array.ConvertAll<string, object?>(thisParams ?? [], LocalizeParameter));

    /// <summary>Chapters come with Roman numbers, which not every language writes.</summary>
    static string LocalizeParameter(string param)
    {
        var number = Enumerable.Range(1, 99).FirstOrDefault(number => number.ToRoman() == param);
        return number > 0 ? GameServices.Texts.GetNumeral(number) : GameServices.Texts.GetText(param);
    }

    static string Localize(ref string? text, string? tag, string[]? tagParams)
    {
        if (string.IsNullOrEmpty(text))
            text = LocalizeStringWithParameters(tag, tagParams);
        return text;
    }
}
