namespace Ostrevan.Client;

/// <summary>What a limited offer gives on top, and how often it still does.</summary>
public sealed class BonusRewardDisplay : VyrnBehaviour
{
    const float IconSize = 96;

    public required VyrnButton Button { get; init; }
    public required TWResourceIcon Icon { get; init; }
    public required Label BonusRewardNameText { get; init; }
    public required Label RemainingStockText { get; init; }

    public static BonusRewardDisplay Create()
    {
        var display = new BonusRewardDisplay
        {
            Button = new VyrnButton(), Icon = TWResourceIcon.Create(IconSize), BonusRewardNameText = Kit.Text("", bold: true),
            RemainingStockText = Kit.Note(""),
        };
        display.Icon.ToolTipButton = new ResourceToolTipButton { Button = display.Button };
        display.Button.Clicked = display.Icon.ToolTipButton.ShowTooltip;
        var texts = Kit.Column(2, display.BonusRewardNameText, display.RemainingStockText);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var body = Kit.Pressable("BonusReward", display.Button, "slot", display.Icon.Object, texts.Sized(flexible: 1));
        body.Add(
            new HorizontalGroup { FillsAcross = false, Spacing = 16, Padding = new Padding(14, 10), ChildAlignment = Anchor.MiddleLeft });
        body.Add(display);
        body.Add(display.Icon.ToolTipButton);
        return display;
    }

    public void SetData(ResourceChange reward, int stockRemaining)
    {
        Icon.SetImage(reward);
        var onTop = "[FLASH_OFFER_BONUS]".Localize();
        RemainingStockText.Text = stockRemaining == 1 ? onTop : $"{onTop} · {"[STOCK_REMAINING:_N]".Localize(stockRemaining)}";
        BonusRewardNameText.Text = LocalizationUtility.GetAmountOf(
            reward.GetAmount(alwaysPositive: true).Localize(), LocalizationCodesUtility.GetResourceName(reward, allowPlural: true));
    }
}
