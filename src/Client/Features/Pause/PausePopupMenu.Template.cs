using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class PausePopupMenu
{
    const float Width = 860, PictureHeight = 230, ButtonWidth = 388, ButtonHeight = 76, Spacing = 16;

    [Template(AssetAddressConstants.Menu_PausePopup)]
    static SceneObject Build()
    {
        PausePopupMenu menu = null!;
        var friends = Kit.Button("[FRIENDS_HEADER]", () => menu.OpenFriendsMenu());
        menu = new PausePopupMenu
        {
            BackgroundImage = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } },
            FriendsButton = friends, FriendInviteNotifiationIcon = MenuNotificationIcon.OnCorner(friends),
            LockedFriendsButton = AddLock(friends), Shortcuts = BarShortcutRow.Create(() => menu.CloseMenu()),
        };
        var controls = Kit.Button("[CONTROLS_HEADER]", menu.OpenControlsMenu);
        controls.Object.Add(new ControlSchemeItem { ShowOnInput = InputType.Controller });
        return Kit.Popup(
            "[PAUSE_MENU_HEADER]", menu, Width, menu.AddPicture(), menu.Shortcuts.Object,
            new SceneObject("Buttons", new RectTransform())
            {
                new GridGroup
                {
                    CellSize = new Vector2(ButtonWidth, ButtonHeight), Columns = 2, Spacing = new Vector2(Spacing),
                    ChildAlignment = Anchor.UpperCenter,
                },
                Kit.Button("[SETTINGS_HEADER]", menu.OpenSettingsMenu), Kit.Button("[PROFILE_HEADER]", menu.OpenProfileMenu),
                friends, Kit.Button("[COMMUNITY_HEADER]", menu.OpenCommunityMenu),
                Kit.Button("[HELPCENTER_HEADER]", menu.OpenHelpCenterMenu), Kit.Button("[GUIDE_HEADER]", menu.OpenGuideMenu),
            },
            Kit.Row(controls, Kit.Button("[QUIT_HEADER]", SystemUtility.QuitApplicationPrompt)));
    }

    /// <summary>Lies over the button, and tells from when on it can be pressed.</summary>
    static VyrnButton AddLock(Button button)
    {
        var locked = (VyrnButton)Kit.NewButton();
        var tip = new AccountFlagLockedToolTipButton
        {
            AccountFlagTrigger = AccountFlag.SocialTabUnlocked, DisplayedText = "[ERROR_SOCIAL_NOT_UNLOCKED]",
        };
        locked.Clicked = tip.OnButtonPressed;
        button.Object.Add(new SceneObject("Locked", new RectTransform().Stretch())
        {
            new Image { Color = Color.Clear }, new LayoutElement { IgnoresLayout = true }, locked, tip,
        });
        return locked;
    }

    /// <summary>A strip of it, as wide as the window.</summary>
    SceneObject AddPicture()
    {
        var whole = new RectTransform
        {
            AnchorMin = new Vector2(0, 0.5f), AnchorMax = new Vector2(1, 0.5f), SizeDelta = new Vector2(0, Width * 9 / 16),
        };
        picture.Add(new SceneObject("Whole", whole) { BackgroundImage.Image!, BackgroundImage });
        return picture.Tall(PictureHeight);
    }
}
