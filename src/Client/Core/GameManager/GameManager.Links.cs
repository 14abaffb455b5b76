using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// Pages outside the game. They open in the browser, once the player agrees.
public sealed partial class GameManager
{
    static bool IsEnglish => LocalizationManager.Inst is { Language: LanguageType.English };

    public static void OpenHelpCenterLink(string? link)
    {
        if (string.IsNullOrEmpty(link)) return;
        var body = IsEnglish ? "[OPENING_HELP_GUIDE_WEB_LINK]" : "[OPENING_WEB_LINK_MESSAGE_HELP_GUIDE_UNSUPPORTED_LANGUAGE]";
        OpenLink(link, "[HELP_GUIDE]", body);
    }

    /// <summary>For pages that could show inside the game; a desktop has only the browser.</summary>
    public static void OpenLink(
        string link, string dialogHeader = "[WARNING_HEADER]", string dialogBody = "[OPENING_WEB_LINK_MESSAGE]", bool secureURL = false) =>
        OpenLinkAvoidWebViewMenu(link, dialogHeader, dialogBody, secureURL);

    /// <param name="secureURL">Opens only pages of the game's own domains.</param>
    public static void OpenLinkAvoidWebViewMenu(string link, string dialogHeader, string dialogBody, bool secureURL) =>
        MessageDialog.ShowMessage(dialogHeader, dialogBody, "[CANCEL_HEADER]", "[OKAY_HEADER]", result =>
        {
            if (result != MessageDialog.Result.Accept) return;
            if (secureURL) WebLinks.OpenSecure(link);
            else WebLinks.Open(link);
        });
}
