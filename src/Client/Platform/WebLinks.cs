using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Opens web pages in the player's browser.</summary>
public static class WebLinks
{
    /// <summary>The host refuses what is no web address.</summary>
    /// <param name="isComplete">Nothing in the address waits for language and platform.</param>
    /// <returns>False when nothing on this system opens web pages.</returns>
    public static bool Open(string url, bool isComplete = false) => GameServices.Platform.OpenUrl(isComplete ? url : ProcessURL(url));

    /// <summary>Opens pages of the game's own domains only.</summary>
    /// <inheritdoc cref="Open"/>
    public static bool OpenSecure(string url, bool isComplete = false) => !IsAllowed(url) || Open(url, isComplete);

    public static bool IsAllowed(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var link) && link.Scheme is "http" or "https"
        && GameVariables.GetValidDomainURLs().Contains(link.Host, StringComparer.OrdinalIgnoreCase);

    /// <summary>Fills in the places that an address leaves open for the player's language, platform and region.</summary>
    public static string ProcessURL(string url)
    {
        var language = LocalizationManager.GetLocalizationCodeShortForLanguage(LocalizationManager.Inst?.Language ?? 0);
        foreach (var separator in "?&")
            url = url.Replace($"{separator}lang=", $"{separator}lang={language}", StringComparison.Ordinal)
                .Replace($"{separator}platform=", $"{separator}platform={GameServices.Platform.Type}", StringComparison.Ordinal)
                .Replace($"{separator}region=", $"{separator}region={GetRegionOf(CultureInfo.InstalledUICulture)}",
                    StringComparison.Ordinal);
        return url;
    }

    /// <summary>Two letters; none for a culture that belongs to no country.</summary>
    internal static string GetRegionOf(CultureInfo culture) =>
        culture.IsNeutralCulture || culture.Name == "" ? "" : new RegionInfo(culture.Name).TwoLetterISORegionName;
}
