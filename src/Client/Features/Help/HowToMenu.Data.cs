namespace Ostrevan.Client;

public partial class HowToMenu : VyrnMenu
{
    /// <summary>What to explain. Without texts the menu's own hold.</summary>
    /// <param name="helpCenterUrl">When empty, the page that belongs to the tutorial, if there is one. Without any the guide's own
    /// holds.</param>
    /// <param name="featureAccountFlag">What opens the feature to the player.</param>
    public class InitData(
        Tutorials.Id tutorialId, string[]? howToBases = null, string[]? iconAddresses = null,
        ShopColorScheme colorScheme = ShopColorScheme.None, string? helpCenterUrl = null, AccountFlag featureAccountFlag = AccountFlag.None)
        : MenuData
    {
        public Tutorials.Id TutorialId { get; } = tutorialId;
        public string[]? HowToBases { get; } = howToBases;
        public string[]? IconAddresses { get; } = iconAddresses;
        public ShopColorScheme ColorScheme { get; } = colorScheme;
        public string? HelpCenterUrl { get; } = string.IsNullOrEmpty(helpCenterUrl)
            ? GameVariables.Inst.HelpCenterLinksFromTutorialId.GetValueOrDefault(tutorialId, helpCenterUrl!) : helpCenterUrl;
        public AccountFlag FeatureAccountFlag { get; } = featureAccountFlag;
    }
}
