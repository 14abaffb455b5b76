namespace Ostrevan.Client;

public partial class HeroProfileMenu
{
    const float PortraitSize = 92;

    [Template(AssetAddressConstants.Menu_HeroProfile)]
    static SceneObject Build()
    {
        HeroProfileMenu? menu = null;
        var frame = Kit.Icon("SA_MenuIcons[star]", PortraitSize);
        var portrait = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        var (name, tabs) = (Kit.Heading(""), new ToggleGroup());
        (name.Alignment, name.Wraps, name.Shrinks) = (Anchor.MiddleLeft, false, true);
        var about = Kit.Tab("[PROFILE_HERO]", tabs, () => menu!.ShowDisplayMode(showsFrames: false));
        var frames = Kit.Tab("[PROFILE_FRAMES]", tabs, () => menu!.ShowDisplayMode(showsFrames: true));
        about.SetWithoutNotify(true);
        var modes = Kit.Row(10, about.Object, frames.Object);
        modes.Add(tabs);
        menu = new HeroProfileMenu
        {
            HeroNameLabel = name, HeroDetails = HeroStatList.Create<HeroStatList>(), Stage = HeroStage.Create(),
            PortraitFrame = new PortraitFrame { FrameImage = new TWImage { Image = frame } }, HeroPortrait = portrait,
            DeveloperElement = Kit.Icon("SA_MenuIcons[hammer]", 40).Object,
            FriendInviteButton = Kit.Button("[SEND_FRIEND_REQUEST]", () => menu!.ButtonSendFriendRequest()),
            KingdomInviteButton = Kit.Button("[SEND_KINGDOM_INVITE]", () => menu!.ButtonInviteToKingdom()),
            DisplayModeToggles = modes, PortraitFrameCustomizationPanel = PortraitFrameCustomizationPanel.Create(),
            SystemBarMode = SystemBarModeType.Full,
        };
        if (Engine.Templates.Exists(AssetAddressConstants.Menu_KingdomProfile))
            menu.HeroDetails.KingdomProfileButtonGroup.Add(Kit.Button("[PROFILE_KINGDOM]", menu.ButtonViewKingdomProfile).Object);
        frame.Object.Add(menu.PortraitFrame);
        frame.Object.Add(menu.PortraitFrame.FrameImage);
        frame.Object.Add(new SceneObject("Portrait", new RectTransform().Stretch(14, 14, 14, 14)) { portrait, portrait.Image! });
        var panel = Kit.Panel(
            Kit.Row(18, frame.Object, name.Object.Sized(flexible: 1), menu.DeveloperElement), modes, menu.HeroDetails.Object,
            menu.PortraitFrameCustomizationPanel.Object.Growing(),
            Kit.Row(menu.FriendInviteButton.Object.Sized(flexible: 1), menu.KingdomInviteButton.Object.Sized(flexible: 1))).Half();
        return Kit.PanelScreen(menu, menu.Stage.Object.Half(), panel);
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(member, member.MainHeroResourceId, member);
}
