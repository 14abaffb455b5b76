namespace Ostrevan.Client;

public sealed partial class FriendsMenu
{
    const float InviteWidth = 480;

    [Template(AssetAddressConstants.Menu_Friends)]
    static SceneObject Build() => Build(SystemBarModeType.Full);

    /// <summary>A fight has no system bar.</summary>
    [Template(AssetAddressConstants.Menu_Friends_Battle)]
    static SceneObject BuildForBattle() => Build(SystemBarModeType.None);

    static SceneObject Build(SystemBarModeType bar)
    {
        var count = Kit.Text("", color: Palette.Ink, bold: true);
        var help = Kit.Text("", color: Palette.Ink);
        var menu = new FriendsMenu { SystemBarMode = bar, FriendCountLabel = count, FriendHelpLabel = help };
        menu.FriendsList = Kit.List("[NO_FRIENDS]", () => new FriendsListEntry(menu));
        menu.InviteButton = TWButton.On(Kit.CallToAction("[INVITE_FRIEND_BY_CODE]", menu.OpenInvite));
        return SpeakerPanel.Build(menu, chapter: 2, "Bard",
            [Kit.Text("[FRIENDS_HEADER]", FontSizes.Heading, Palette.Ink, bold: true), count, help], menu.FriendsList.Object,
            Kit.Row(menu.InviteButton.Object.Sized(InviteWidth)));
    }
}
