namespace Ostrevan.Client;

public sealed partial class MailMenu
{
    const float RewardsHeight = 150, ActionHeight = 78, ActionWidth = 300;
    /// <summary>Leaves four lines to a letter with a gift.</summary>
    const float ListShare = 0.44f;
    const int Gate = 1;

    [Template(AssetAddressConstants.Menu_Mail)]
    static SceneObject Build()
    {
        MailMenu menu = null!;
        var mails = Kit.List("[NO_MAIL]", () => new MailListEntry());
        var all = Kit.Button("[MAIL_COLLECT_ALL]", () => menu.ClaimAllMail());
        var take = Kit.CallToAction("", () => menu.ClaimSelectedMail());
        var categories = Kit.Row(10);
        var categoryGroup = new ToggleGroup();
        var mailGroup = new ToggleGroup();
        categories.Add(categoryGroup);
        mails.View.Object.Add(mailGroup);
        var body = Kit.Text("", color: Palette.Ink);
        var nothing = Kit.Text("", color: Palette.QuietInk, alignment: Anchor.MiddleCenter);
        menu = new MailMenu
        {
            MenuRoomRequest = (int)RoomType.Mail, Mails = mails, CategoryList = categories,
            CategoryGroup = categoryGroup, MailGroup = mailGroup, ClaimAllButton = TWButton.On(all), ClaimMailButton = TWButton.On(take),
            MailTitleLabel = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true),
            MailSenderLabel = Kit.Note("", Palette.QuietInk), MailSentTimeLabel = Kit.Note("", Palette.QuietInk),
            MailExpiresLabel = Kit.Note("", Palette.QuietInk), MailBodyLabel = body, MailRewardsList = ResourceList.Create(RewardsHeight),
            MailSelectedGroup = new SceneObject("Letter", new RectTransform().Stretch(34, 30, 34, 30)),
            NothingReadLabel = nothing, NoMailSelectedGroup = Kit.Stretched(nothing, 60).Object,
        };
        // Not the kinds of mail, neither at first nor after a letter has been emptied.
        menu.InitialSelection = mails.View.Rectangle;
        menu.FillLetter(take);
        var paper = new SceneObject("Paper",
            new RectTransform()) { Kit.Ornament("parchment"), menu.NoMailSelectedGroup, menu.MailSelectedGroup };
        var screen = new SpeakerHalves
        {
            Stage = new CounterStage(menu.place, menu.writer), IsOverSecond = true, FirstShare = ListShare,
            First = Kit.Panel(Kit.Heading("[MAIL_HEADER]"), categories, mails, Kit.Row(all)), Second = paper,
        }.Build(menu);
        menu.place.SetImageAddress(AssetAddressUtility.DungeonBackground(Gate));
        return screen;
    }

    void FillLetter(Button take)
    {
        MailSelectedGroup.Add(new VerticalGroup { Spacing = 18 });
        MailSelectedGroup.Add(MailTitleLabel);
        MailSelectedGroup.Add(Kit.Row(0, MailSenderLabel.Object.Growing(), MailSentTimeLabel).Tall(34));
        letter.Content!.Object.Add(MailBodyLabel);
        MailSelectedGroup.Add(letter.Object.Growing());
        MailSelectedGroup.Add(MailRewardsList);
        MailSelectedGroup.Add(Kit.Row(18, MailExpiresLabel.Object.Growing(), take.Object.Sized(ActionWidth)).Tall(ActionHeight));
    }
}
