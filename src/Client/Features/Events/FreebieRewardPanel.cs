namespace Ostrevan.Client;

/// <summary>One thing in a gift.</summary>
public sealed class FreebieRewardPanel : VyrnBehaviour
{
    public static readonly Template<FreebieRewardPanel> Template = new("PF_FreebieRewardPanel", Build);

    public required Label Title { get; init; }
    public required Label HelpText { get; init; }
    public required TWResourceIcon DisplayImage { get; init; }

    public void SetData(FreebieInterstitialMenu.RewardPanelData reward)
    {
        Title.SetLocalizedText(reward.Title);
        HelpText.SetLocalizedText(reward.Description);
        HelpText.Object.SetActive(HelpText.Text != "");
        DisplayImage.SetIconAddress(reward.IconOverrideAddress);
    }

    static FreebieRewardPanel Build()
    {
        var panel = new FreebieRewardPanel
        {
            Title = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            HelpText = Kit.Text("", FontSizes.Note, alignment: Anchor.MiddleCenter), DisplayImage = TWResourceIcon.Create(),
        };
        Kit.Laid(panel.DisplayImage, panel.Title, panel.HelpText).Sized(1, flexible: 1).Add(panel);
        return panel;
    }
}
