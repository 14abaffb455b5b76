namespace Ostrevan.Client;

public partial class HeroProfileMenu
{
    const float PortraitSize = 92;

    [Template(AssetAddressConstants.Menu_HeroProfile)]
    static SceneObject Build() => new HeroProfileMenu().BuildScreen();

    protected HeroProfileMenu()
    {
        var tabs = new ToggleGroup();
        HeroNameLabel.Alignment = Anchor.MiddleLeft;
        HeroNameLabel.Wraps = false;
        HeroNameLabel.Shrinks = true;
        PortraitFrame = PortraitFrame.Create(HeroPortrait.Image!, PortraitSize);
        PortraitFrame.Object.Add(HeroPortrait);
        FriendInviteButton = Kit.Button("[SEND_FRIEND_REQUEST]", ButtonSendFriendRequest);
        KingdomInviteButton = Kit.Button("[SEND_KINGDOM_INVITE]", ButtonInviteToKingdom);
        var about = Kit.Tab("[PROFILE_HERO]", tabs, () => ShowDisplayMode(showsFrames: false));
        var frames = Kit.Tab("[PROFILE_FRAMES]", tabs, () => ShowDisplayMode(showsFrames: true));
        about.SetWithoutNotify(true);
        PageTabs = [about, frames];
        DisplayModeToggles = Kit.Row(10, about.Object, frames.Object);
        DisplayModeToggles.Add(tabs);
        ShowDisplayMode(showsFrames: false);
        HeroDetails.HeroDetailScroller.KeepsPosition = true;
        HeroDetails.KingdomProfileButtonGroup.Add(Kit.Button("[PROFILE_KINGDOM]", ButtonViewKingdomProfile).Object);
        SystemBarMode = SystemBarModeType.Full;
    }

    /// <param name="rank">Stands below the name.</param>
    /// <param name="more">Below all else.</param>
    protected SceneObject BuildScreen(Label? rank = null, params SceneObject[] more)
    {
        var name = rank == null ? HeroNameLabel.Object : Kit.Column(0, HeroNameLabel, rank);
        var panel = Kit.Panel(
        [
            Kit.Row(18, PortraitFrame.Object, name.Sized(flexible: 1), DeveloperElement), DisplayModeToggles,
            HeroDetails.Object, PortraitFrameCustomizationPanel.Object.Growing(),
            Kit.Row(FriendInviteButton.Object.Sized(flexible: 1), KingdomInviteButton.Object.Sized(flexible: 1)), .. more,
        ]).Half();
        panel.AddClose(this);
        return Kit.PanelScreen(this, Stage.Object.Half(), panel);
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(member, member.MainHeroResourceId, member);
}
