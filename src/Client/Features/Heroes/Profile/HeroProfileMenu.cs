namespace Ostrevan.Client;

/// <summary>Who a player is: the hero and the kingdom. The player's own profile is also where the frame round the portrait is
/// chosen.</summary>
public partial class HeroProfileMenu : VyrnMenu
{
    int originalPortraitFrame;
    bool isInvitedToKingdom;

    public Label HeroNameLabel { get; } = Kit.Heading("");
    public HeroStatList HeroDetails { get; } = HeroStatList.Create<HeroStatList>();
    public HeroStage Stage { get; } = HeroStage.Create();
    public PortraitFrame PortraitFrame { get; }
    public TWImage HeroPortrait { get; } = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    public SceneObject DeveloperElement { get; } = Kit.Icon("SA_MenuIcons[hammer]", 40).Object;
    public Button FriendInviteButton { get; }
    public Button KingdomInviteButton { get; }
    public SceneObject DisplayModeToggles { get; }
    public PortraitFrameCustomizationPanel PortraitFrameCustomizationPanel { get; } = PortraitFrameCustomizationPanel.Create();

    /// <summary>None until the server has told who the player is.</summary>
    public InitData? Profile { get; private set; }

    bool IsOwn => Profile?.MemberId == NetMember?.MemberId;

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        originalPortraitFrame = NetMember?.PortraitFrameIndex ?? 0;
        // The bar's buttons lead out of a fight, which would go on without the player.
        if (Owner?.GetMenuBelow(this)?.SystemBarMode == SystemBarModeType.None) SystemBarMode = SystemBarModeType.None;
        CloseButton!.Object.SetActive(SystemBarMode == SystemBarModeType.None);
        if (data.RequestData)
        {
            Ask((ClientRoom room) => room.Do_RequestMemberActiveHeroInfo(data.MemberId, data.RequestMainHero), ShowAnswer, CloseMenu);
            return;
        }
        ShowProfile(data);
        base.LoadData(menuData);
    }

    /// <summary>The account may be gone.</summary>
    void ShowAnswer(MinimalPublicMemberInfo? info)
    {
        if (info == null) CloseMenu();
        else if (this.Exists())
        {
            ShowProfile(new InitData(info, NetMember));
            OnDataLoaded();
        }
    }

    public override void OnEnter()
    {
        RefreshInvitations();
        base.OnEnter();
    }

    /// <summary>The way to post and settings is open here: players may come back with other clothes, another name or a kingdom. The kingdom
    /// of others may get another name, too.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        base.OnChangeSetApplied(changeSet, sneakyObject);
        if (IsOwn) ShowProfile(new InitData(new MinimalPublicMemberInfo(NetMember!), NetMember));
        else if (Profile is { MemberKingdomId: not 0 and var kingdom } && kingdom == NetMember!.KingdomId)
            HeroDetails.ShowKingdom(LocalizationUtility.GetUgcSafeString(NetMember.KingdomNameCachedUgcString, NetMember));
    }

    /// <summary>Puts one round the portrait.</summary>
    public void ChangePortraitFrame(int frame) => Ask((ClientRoom room) => room.Do_ChangePortraitFrame(frame));

    /// <summary>The arrow in the bar would take the menu away unclosed.</summary>
    public override bool OnControllerEvent(string message, object? data)
    {
        var goesBack = message == ControllerEvent_Back && !InputBlocked;
        if (!goesBack && message != MenuMessages.ChatOpened.Name) return base.OnControllerEvent(message, data);
        CloseMenu();
        return true;
    }

    public override void CloseMenu()
    {
        if (IsOwn && NetMember!.PortraitFrameIndex != originalPortraitFrame) Broadcast(MenuMessages.LookChanged);
        base.CloseMenu();
    }

    public void ButtonSendFriendRequest() =>
        AskAndShow((ClientRoom room) => room.Do_FriendInvite(Profile!.MemberId), _ => RefreshInvitations());

    public void ButtonInviteToKingdom() =>
        MessageDialog.ShowMessage("[KINGDOM_INVITE_TITLE]", "[KINGDOM_INVITE_CONFIRM]", "[CANCEL_HEADER]", "[INVITE_HEADER]", answer =>
        {
            if (answer == MessageDialog.Result.Accept) AskAndShow((ClientRoom room) => room.Do_SendKingdomInvite(Profile!.MemberId), _ =>
            {
                isInvitedToKingdom = true;
                RefreshInvitations();
            });
        });

    public void ButtonViewKingdomProfile() => this.ShowKingdom(Profile!.MemberKingdomId);

    void ShowDisplayMode(bool showsFrames)
    {
        HeroDetails.Object.SetActive(!showsFrames);
        PortraitFrameCustomizationPanel.Object.SetActive(showsFrames);
    }

    void ShowProfile(InitData data)
    {
        Profile = data;
        var character = DataManager<CharacterData>.Get(data.HeroCharacterId);
        HeroNameLabel.PlainText = data.MemberName;
        HeroDetails.UpdateDisplay(data.HeroStats ?? new CharacterStats(), data.HeroName, data.HeroLevel, data.MemberKingdomName,
            data.MemberKingdomJoinDate, data.MemberKingdomId, character, data.HeroGearScore, experience: 0);
        Stage.ShowPlace(character?.EnvironmentId ?? 0);
        PortraitFrame.SetFrame(data.PortraitFrameIndex);
        HeroPortrait.SetImageAddress(AssetAddressUtility.HeroPortrait(character?.FileBase, data.HeroSkinId));
        // Of others nobody knows what they hold.
        var ownHero = IsOwn
            ? NetMember!.Heroes.Find(hero => hero.Name == data.HeroName && hero.CharacterId == data.HeroCharacterId) : null;
        Stage.Figure.BeginSetCharacter(data.HeroCharacterId, ownHero?.GetWeapon(), data.HeroSkinId);
        DeveloperElement.SetActive(data.IsDeveloper);
        DisplayModeToggles.SetActive(IsOwn);
        if (IsOwn) PortraitFrameCustomizationPanel.LoadData(this);
    }

    /// <summary>Nobody is asked twice.</summary>
    void RefreshInvitations()
    {
        if (Profile is not { } player) return;
        FriendInviteButton.Object.SetActive(
            !player.IsDeveloper && !IsMemberBlocked(player.MemberId) && NetClient?.CanSendFriendRequest(player.MemberId) == true);
        FriendInviteButton.Object.GetComponentInChildren<Label>(includeInactive: true)!.SetLocalizedText(
            NetClient?.HasAllFriends == true ? "[EVERY_CHAIR_TAKEN]" : NetClient?.GetFriendRequestName(player.MemberId));
        FriendInviteButton.Interactable = NetClient?.HasAllFriends == false;
        KingdomInviteButton.Object.SetActive(
            !player.IsDeveloper && !isInvitedToKingdom
            && NetMember?.CanInviteToKingdom(player.MemberId, player.MemberKingdomId) == true);
    }

    /// <summary>Of whoever it is.</summary>
    public static void Show(VyrnMenu menu, long memberId)
    {
        if (menu.NetMember?.MemberId == memberId) menu.Send(MenuMessages.ShowMember, memberId);
        else menu.Ask((ClientRoom room) => room.Do_RequestMemberInfo(memberId), info =>
        {
            if (info != null) menu.Send(MenuMessages.ShowMemberInfo, info);
        });
    }

    /// <summary>The player whose profile is shown: in full, or by the id, with which the menu asks the server.</summary>
    public class InitData : MenuData
    {
        /// <param name="requestMainHero">Asks for the hero whom others see, not for the one who plays.</param>
        public InitData(long memberId, bool requestMainHero = false) =>
            (MemberId, RequestData, RequestMainHero) = (memberId, true, requestMainHero);

        public InitData(Member memberOwner, long heroResourceId, Member? netMember)
            : this(new MinimalPublicMemberInfo(memberOwner, heroResourceId), netMember)
        {
        }

        /// <param name="netMember">Who looks: names that others wrote are shown as this player wants them.</param>
        public InitData(MinimalPublicMemberInfo info, Member? netMember)
        {
            MemberId = info.MemberId;
            MemberName = LocalizationUtility.GetName(info, netMember);
            IsDeveloper = info.IsDeveloper;
            PortraitFrameIndex = info.PortraitFrameIndex;
            PlatformUserId = info.PlatformUserId;
            PlatformUsername = info.PlatformUsername;
            MemberKingdomId = info.KingdomId;
            MemberKingdomJoinDate = info.KingdomJoinDate;
            MemberKingdomName = LocalizationUtility.GetKingdomName(info, netMember);
            HeroName = info.HeroName.GetUgcSafeString(info.MemberId, netMember, MemberName);
            HeroCharacterId = info.HeroCharacterId;
            HeroSkinId = info.HeroSkinId;
            HeroLevel = info.HeroLevel;
            (HeroGearScore, HeroStats) = (info.HeroGearScore, info.HeroStats);
        }

        public bool RequestData { get; }
        public bool RequestMainHero { get; }
        public long MemberId { get; }
        public string MemberName { get; } = "";
        public bool IsDeveloper { get; }
        public int PortraitFrameIndex { get; }
        public string PlatformUserId { get; } = "";
        public string PlatformUsername { get; } = "";
        public long MemberKingdomId { get; }
        public long MemberKingdomJoinDate { get; }
        public string MemberKingdomName { get; } = "";
        public string HeroName { get; } = "";
        public int HeroCharacterId { get; }
        public int HeroSkinId { get; } = -1;
        public int HeroLevel { get; }
        public int HeroGearScore { get; }
        public CharacterStats? HeroStats { get; }
    }
}
