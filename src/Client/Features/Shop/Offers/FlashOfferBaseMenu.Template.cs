namespace Ostrevan.Client;

public abstract partial class FlashOfferBaseMenu
{
    const float BonusWidth = 460;

    private protected static SceneObject Stage(FlashOfferBaseMenu menu, SceneObject things)
    {
        (menu.BackgroundImage, menu.DisplayCharacter) = (new TWImage(), new TWImage());
        menu.TitleText = Kit.Text("", color: Palette.Ink, bold: true);
        menu.SubTitleText = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true);
        menu.DescriptionText = Kit.Text("", color: Palette.Ink);
        menu.TimerText = Kit.Note("", Palette.QuietInk);
        menu.RemainingPurchasesLabel = Kit.Note("", Palette.QuietInk);
        menu.TimerGroup = Kit.Hourglass(menu.TimerText, onParchment: true);
        menu.ValueLabel = Kit.Text("", bold: true);
        menu.VIPText = Kit.Text("", FontSizes.Note, Palette.Light, alignment: Anchor.MiddleCenter);
        (menu.ValueGroup, menu.BonusRewardDisplay) = (Kit.Ribbon(menu.ValueLabel), BonusRewardDisplay.Create());
        var terms = Kit.Row(24, menu.TimerGroup, menu.RemainingPurchasesLabel, Kit.Spacer()).Tall(30);
        return SpeakerScreen.Build(
            menu, menu.BackgroundImage, menu.DisplayCharacter, [menu.TitleText, menu.SubTitleText, menu.DescriptionText, terms], things,
            Kit.Row(30, menu.BonusRewardDisplay.Object.Sized(BonusWidth, flexible: 0), Kit.Column(10, [menu.VIPText, .. End(menu)])),
            menu.ValueGroup, areGoods: true);
    }
}
