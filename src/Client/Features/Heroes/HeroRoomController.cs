using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the menus in which players make heroes, name them, choose among them and send them away.</summary>
public sealed class HeroRoomController : RoomController, IAnchorTabRoomController
{
    const string SlotMenu = Menu_NewHeroSlot, CreateMenu = Menu_CreateHero, SelectMenu = Menu_SelectHero;

    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Hero? HeroRoom => NetClientRoom as ClientRoom_Hero;

    public override int RoomType => (int)Ostrevan.RoomType.Hero;
    public AnchorTabType CurrentTab => AnchorTabType.ActiveHero;

    public override TaskHandle PushBaseMenu() => MenuSystem.BeginPushChildMenu(
        MenuSystem.LayerType.Primary, GetHeroCount() == 0 || HeroRoom!.NetRoomInfo!.Context == MakeHero.Name ? CreateMenu : SelectMenu);

    /// <summary>Nobody goes out into the world without a hero.</summary>
    public override bool CanLeaveRoom => GetHeroCount() > 0;

    public int GetHeroCount() => GetHeroes().Count;
    public List<HeroResource> GetHeroes() => NetMember!.Heroes;
    public HeroResource? GetActiveHero() => NetMember!.GetActiveHero();
    public long GetActiveHeroId() => GetActiveHero()?.ResourceId ?? -1;
    public bool IsPlaying(long heroId, int skinId) => heroId == GetActiveHeroId() && skinId == (GetActiveHero()?.SkinId ?? -1);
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

    static readonly RequestTable<ClientRoom_Hero> events = new()
    {
        { OfferHeroSlot, OfferSlot },
        { BuyHeroSlot, BuySlot },
        { OpenHeroCreation, _ => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, CreateMenu) },
        { ShowHeroToOthers, (room, id) => id == room.Client.Member!.MainHeroResourceId ? null : room.Do_SetMain(id) },
        { RenameHero, (room, renamed) => room.Do_Rename(renamed.Hero, renamed.Name) },
        { SendHeroAway, AskToDelete },
        { CreateHero, Create },
        { ActivateHero, Activate },
        { ActivateHeroWithSkin, Activate },
    };

    private protected override ControllerEventTable? OwnEvents => events;

    static HeroRoomController RoomOf(ControllerEvent call) => (HeroRoomController)call.Controller;

    static void OfferSlot(ControllerEvent call)
    {
        var member = call.Account!;
        var costs = RoomOf(call).GetNewHeroSlotCosts();
        if (member.EvaluateChanges(costs, member.GetDate(), out var showUpsell))
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, SlotMenu);
        else if (showUpsell) call.Continue(ShowWhatIsMissing, costs);
    }

    static void BuySlot(ControllerEvent call)
    {
        if (!call.Account!.EvaluateChanges(RoomOf(call).GetNewHeroSlotCosts(), call.Account.GetDate())) return;
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: false, canShowLoadingScreen: false);
        call.Controller.Ask((ClientRoom_Hero room) => room.Do_NewSlot());
    }

    static void Create(ControllerEvent call, CreateHeroMenu.HeroData hero)
    {
        if (GameVariables.ValidateHeroName(hero.Name, call.Account!) is { Length: > 0 } fault)
            MessageDialog.ShowError(fault, "[ERROR]", "[OKAY]");
        else call.Controller.Ask((ClientRoom_Hero room) => room.Do_Create(hero.Name, hero.CharacterId, -1, hero.IgnoreReleaseDate));
    }

    static void AskToDelete(ControllerEvent call, long id)
    {
        var question = string.Join('\n', FindLosses(call.Account!, id).Select(static loss => loss.Localize()));
        MessageDialog.ShowRiskyQuestion("[DELETE_HERO_HEADER]", question, "[CANCEL_HEADER]", "[CONFIRM_HEADER]", answer =>
        {
            if (answer == MessageDialog.Result.Accept) call.Controller.Ask((ClientRoom_Hero room) => room.Do_Destroy(id));
        });
    }

    static IEnumerable<string> FindLosses(Member member, long hero)
    {
        yield return "[DELETE_HERO_PROMPT]";
        if (member.GetHero(hero)?.ActiveHuntProgress?.IsHuntComplete() == false) yield return "[DELETE_HERO_ON_HUNT]";
        if (LiesOnRoad(member, hero)) yield return "[DELETE_HERO_ON_ROAD]";
        if (member.LiveEvents.Exists(progress => progress is { Active: true, BattlesWon: > 0 } && progress.ActiveHeroId == hero))
            yield return "[DELETE_HERO_IN_EVENT]";
    }

    /// <summary>On that of an adventure which still goes on.</summary>
    static bool LiesOnRoad(Member member, long hero)
    {
        var open = AdventureEventDataManager.GetActiveAdventures(member.GetDate());
        return member.AdventureEvents.Exists(run =>
            run.IsHeroDown && run.ActiveHeroId == hero && open.Exists(adventure => adventure.Id == run.EventId));
    }

    static void Activate(ControllerEvent call, long id)
    {
        if (id == RoomOf(call).GetActiveHeroId()) RoomOf(call).GoToAnchorMenu();
        else call.Controller.Ask((ClientRoom_Hero room) => room.Do_Activate(id));
    }

    static void Activate(ControllerEvent call, (long Id, int Skin) hero)
    {
        if (RoomOf(call).IsPlaying(hero.Id, hero.Skin)) call.Menu?.CloseToNextHeroSwapSafeMenu();
        else call.Controller.Ask((ClientRoom_Hero room) => room.Do_ActivateWithSkin(hero.Id, hero.Skin));
    }
}
