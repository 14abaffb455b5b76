namespace Ostrevan.Client;

/// <summary>Answers the menus in which players make heroes, name them, choose among them and send them away.</summary>
public sealed class HeroRoomController : RoomController, IAnchorTabRoomController
{
    public const string MESSAGE_NEW_HERO_SLOT = "NewHeroSlot";
    public const string MESSAGE_ACCEPT_NEW_HERO_SLOT = "AcceptNewHeroSlot";
    public const string MESSAGE_CREATE_HERO = "CreateHero";
    public const string MESSAGE_SELECT_HERO = "SelectHero";
    public const string MESSAGE_ACTIVATE_HERO = "ActivateHero";
    public const string MESSAGE_ACTIVATE_HERO_WITH_SKIN = "ActivateHeroWithSkin";
    public const string MESSAGE_RENAME_HERO = "RenameHero";
    public const string MESSAGE_DELETE_HERO = "DeleteHero";
    public const string MESSAGE_SET_MAIN_HERO = "SetMainHero";
    public const string MESSAGE_CREATE_HERO_MENU = "CreateHeroMenu";

    const string SlotMenu = "PF_Menu_NewHeroSlot", CreateMenu = "PF_Menu_CreateHero", SelectMenu = "PF_Menu_SelectHero";

    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Hero? HeroRoom { get; private set; }

    public override int RoomType => (int)Ostrevan.RoomType.Hero;
    public AnchorTabType CurrentTab => AnchorTabType.ActiveHero;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        HeroRoom = ValidateRoomType<ClientRoom_Hero>(explicitCheck: false);
    }

    public override TaskHandle PushBaseMenu() => MenuSystem.BeginPushChildMenu(
        MenuSystem.LayerType.Primary, GetHeroCount() == 0 || HeroRoom!.NetRoomInfo!.Context == MESSAGE_CREATE_HERO ? CreateMenu : SelectMenu);

    /// <summary>Nobody goes out into the world without a hero.</summary>
    public override bool CanLeaveRoom => GetHeroCount() > 0;

    public int GetHeroCount() => GetHeroes().Count;
    public List<HeroResource> GetHeroes() => NetMember!.Heroes;
    public HeroResource? GetActiveHero() => NetMember!.GetActiveHero();
    public long GetActiveHeroId() => GetActiveHero()?.ResourceId ?? -1;
    public HeroResource? GetHeroById(int id) => GetHeroes().Find(hero => hero.ResourceId == id);
    public int GetFreeHeroSlotCount() => HeroRoom!.NetRoomInfo!.FreeHeroSlots;
    public int GetHeroSlotCount() => Math.Max(GetHeroCount(), GetFreeHeroSlotCount() + NetMember!.ExtraHeroSlots);
    public ResourceChange[] GetNewHeroSlotCosts() => HeroRoom!.NetRoomInfo!.NewHeroSlotCosts ?? [];

    public bool GoToAnchorMenu()
    {
        if (GetHeroCount() == 0) return false;
        StructureController.BeginReturnToAnchorMenu();
        return true;
    }

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        switch (message, data)
        {
            case (MESSAGE_NEW_HERO_SLOT, _): OfferSlot(menu); break;
            case (MESSAGE_ACCEPT_NEW_HERO_SLOT, _): BuySlot(menu); break;
            case (MESSAGE_CREATE_HERO_MENU, _): MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, CreateMenu); break;
            case (MESSAGE_SET_MAIN_HERO, long id):
                if (id != NetMember!.MainHeroResourceId) Request(menu, HeroRoom!.Do_SetMain(id));
                break;
            case (MESSAGE_RENAME_HERO, (long id, string name)): Request(menu, HeroRoom!.Do_Rename(id, name)); break;
            case (MESSAGE_DELETE_HERO, long id): AskToDelete(menu, id); break;
            case (MESSAGE_CREATE_HERO, CreateHeroMenu.HeroData hero): Create(menu, hero); break;
            case (MESSAGE_ACTIVATE_HERO, long id):
                if (id == GetActiveHeroId()) GoToAnchorMenu();
                else Request(menu, HeroRoom!.Do_Activate(id));
                break;
            case (MESSAGE_ACTIVATE_HERO_WITH_SKIN, (long id, int skin)):
                if (id == GetActiveHeroId() && skin == (GetActiveHero()?.SkinId ?? -1)) menu?.CloseToNextHeroSwapSafeMenu();
                else Request(menu, HeroRoom!.Do_ActivateWithSkin(id, skin));
                break;
            case (MESSAGE_SET_MAIN_HERO or MESSAGE_RENAME_HERO or MESSAGE_DELETE_HERO or MESSAGE_CREATE_HERO or MESSAGE_ACTIVATE_HERO or MESSAGE_ACTIVATE_HERO_WITH_SKIN, _):
                throw new ArgumentException($"Unknown data passed through with message {message}: {data}");
            default: base.OnControllerEvent(menu, message, data); break;
        }
    }

    void Request(VyrnMenu? menu, SyncInfo request) => OnDoSyncInfo(menu, request, deactivateMenuUntilComplete: true, expectedRoomReload: false);

    void OfferSlot(VyrnMenu? menu)
    {
        var costs = GetNewHeroSlotCosts();
        if (NetMember!.EvaluateChanges(costs, NetMember.GetDate(), out var showUpsell)) MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, SlotMenu);
        else if (showUpsell) OnControllerEvent(menu, "ShowShopUpsellMenu", costs);
    }

    void BuySlot(VyrnMenu? menu)
    {
        if (!NetMember!.EvaluateChanges(GetNewHeroSlotCosts(), NetMember.GetDate())) return;
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: false, canShowLoadingScreen: false);
        Request(menu, HeroRoom!.Do_NewSlot());
    }

    void Create(VyrnMenu? menu, CreateHeroMenu.HeroData hero)
    {
        if (GameVariables.ValidateHeroName(hero.Name, NetMember!) is { Length: > 0 } fault) MessageDialog.ShowError(fault, "[ERROR]", "[OKAY]");
        else Request(menu, HeroRoom!.Do_Create(hero.Name, hero.CharacterId, -1, hero.IgnoreReleaseDate));
    }

    void AskToDelete(VyrnMenu? menu, long id) => MessageDialog.ShowRiskyQuestion(
        "[DELETE_HERO_HEADER]", "[DELETE_HERO_PROMPT]", "[CANCEL_HEADER]", "[CONFIRM_HEADER]", answer =>
        {
            if (answer == MessageDialog.Result.Accept) Request(menu, HeroRoom!.Do_Destroy(id));
        });
}
