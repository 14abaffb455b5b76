using static Ostrevan.AssetAddressConstants;
using static Ostrevan.FriendStatusType;
using Option = Ostrevan.Client.QuickOptionsPopupMenu.Option;

namespace Ostrevan.Client;

/// <summary>A friend, or a request between the player and somebody. Pressed, it shows what one can do about them.</summary>
public sealed class FriendsListEntry : ItemRow<ListedFriend>
{
    const float Height = 92, IconSize = 56, ButtonSize = 64;

    readonly FriendsMenu menu;
    readonly TWImage professionIcon = CreatePicture(margin: 0), favouriteImage = CreatePicture(margin: 9);
    readonly Label name = Kit.Text("", bold: true), level = Kit.Note("");

    public FriendsListEntry(FriendsMenu menu)
    {
        this.menu = menu;
        name.Wraps = false;
        level.Wraps = false;
        FavouriteButton = Kit.NewButton();
        FavouriteButton.Clicked = () => Press(() => ToggleFavourite(Info.MemberId));
        AcceptRequestButton = Kit.IconButton("SA_MenuIcons[tick]", () => Press(() => Accept(Info.MemberId)), ButtonSize);
        RejectRequestButton = Kit.IconButton("SA_MenuIcons[close]", () => Press(() => Reject(Info.MemberId)), ButtonSize);
        var texts = Kit.Column(0, name, level);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var content = new SceneObject("Content", new RectTransform().Stretch(18, 4, 14, 4))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 14, ChildAlignment = Anchor.MiddleLeft },
            Frame(professionIcon, IconSize), texts.Growing(), AcceptRequestButton, RejectRequestButton,
            Kit.Pressable("Favourite", FavouriteButton, "slot", favouriteImage.Object).Sized(ButtonSize, ButtonSize),
        };
        var button = Kit.NewButton();
        button.Clicked = () => Press(ShowOptions);
        var row = Kit.Pressable("Friend", button, "row", content);
        row.Add(this);
        ((RectTransform)row.Transform).SizeDelta = new System.Numerics.Vector2(0, Height);
    }

    public Button FavouriteButton { get; }
    public Button AcceptRequestButton { get; }
    public Button RejectRequestButton { get; }

    FriendInfo Info => Item.Info;
    string MemberName => LocalizationUtility.GetName(Info, menu.NetMember);
    bool IsFavourite => Info is { IsInternalFriend: true, Favorite: true };

    protected override void Show(ListedFriend friend)
    {
        name.Text = DescribeName();
        level.Text = Info.HeroLevel < 1 ? "-" : LocalizationUtility.GetMemberDisplayLevel(Info.HeroLevel, Info.CitadelLevel);
        professionIcon.SetImageAddress(AssetAddressUtility.ProfessionIcon(
            DataManager<CharacterData>.Get(Info.HeroCharacterId)?.Profession ?? ProfessionType.None));
        AcceptRequestButton.Object.SetActive(friend.Status == InboundRequest);
        RejectRequestButton.Object.SetActive(friend.Status != Friend);
        FavouriteButton.Object.SetActive(friend.Status == Friend);
        FavouriteButton.Interactable = Info.IsInternalFriend;
        favouriteImage.SetImageAddress(Info.IsInternalFriend ? AssetAddressUtility.FavouriteFriend(IsFavourite)
            : Info.IsExternalFavourite ? AssetAddressUtility.FavouritePlatformFriend() : "");
    }

    /// <summary>Friends from the platform are called as they are there, too.</summary>
    string DescribeName()
    {
        var shown = MemberName;
        if (Info.IsExternalFriend)
            shown = (Info.IsInternalFriend && Item.Status == Friend
                ? "[FRIEND_INTERNAL_EXTERNAL_FRIEND_NAME]" : "[FRIEND_EXTERNAL_FRIEND_NAME]").Localize(
                    LocalizationUtility.GetPlatformIconEmojiTag(GameManager.Platform), shown, ChatMarkup.Clean(Info.PlatformUsername));
        return Item.Status == Friend ? shown : $"[FRIEND_REQUEST_{Item.Status}]".ToUpperInvariant().Localize(shown);
    }

    void Press(Action act)
    {
        if (menu.IsMeant(Info.MemberId)) act();
    }

    void Accept(long id) => menu.AskAbout(id, room => room.Do_FriendInviteAccept(id));

    /// <summary>Says no, takes an own request back, or ends a friendship.</summary>
    void Reject(long id) => menu.AskAbout(id, room => room.Do_Cancel(id));

    /// <summary>It stands among harmless options, and is not had back by one press.</summary>
    void AskToUnfriend(long id, string friend) => MessageDialog.ShowRiskyQuestion(
        "[ARE_YOU_SURE_HEADER]", "[UNFRIEND_CONFIRM]".Localize(friend), "[CANCEL_HEADER]", "[UNFRIEND]", answer =>
        {
            if (answer == MessageDialog.Result.Accept && menu.Exists()) Reject(id);
        });

    void ToggleFavourite(long id)
    {
        FavouriteButton.Interactable = false;
        menu.AskAbout(id, room => room.Do_Favorite(id));
    }

    void ShowOptions()
    {
        // The row may show somebody else before the player has chosen.
        var id = Info.MemberId;
        var friend = MemberName;
        var options = new PlayerOptions(menu, id, friend, Info.KingdomId);
        Option[] shown = Item.Status switch
        {
            OutboundRequest => [options.ViewDetails, new("[CANCEL_FRIEND_REQUEST]", options.Do(() => Reject(id)))],
            InboundRequest =>
            [
                options.ViewDetails, new("[ACCEPT_FRIEND_REQUEST]", options.Do(() => Accept(id))),
                new("[REJECT_FRIEND_REQUEST]", options.Do(() => Reject(id))),
            ],
            _ =>
            [
                options.ViewDetails, options.InviteToKingdom, options.InviteToParty, .. Info.IsInternalFriend
                    ? [new Option(IsFavourite ? "[UNFAVOURITE]" : "[SET_AS_FAVOURITE]", options.Do(() => ToggleFavourite(id))),
                        new Option("[UNFRIEND]", options.Do(() => AskToUnfriend(id, friend)))]
                    : new[] { options.InviteFriend },
                options.Block, options.Report,
            ],
        };
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, Menu_QuickOptionsPopup, new QuickOptionsPopupMenu.InitData(friend, shown)
            {
                TitleIconAddress = IsFavourite ? AssetAddressUtility.FavouriteFriend(true)
                    : Info is { IsInternalFriend: false, IsExternalFavourite: true } ? AssetAddressUtility.FavouritePlatformFriend() : "",
            });
    }

    static TWImage CreatePicture(float margin)
    {
        var picture = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        _ = new SceneObject("Picture", new RectTransform().Stretch(margin, margin, margin, margin)) { picture, picture.Image! };
        return picture;
    }

    static SceneObject Frame(TWImage picture, float size) =>
        new SceneObject("Icon", new RectTransform()) { picture.Object }.Sized(size, size);
}
