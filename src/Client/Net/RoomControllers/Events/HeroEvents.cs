using static Ostrevan.Client.Answers;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>The player's heroes, and those of others.</summary>
static class HeroEvents
{
    const string SelectHeroMenu = "PF_Menu_SelectHero", ProfileMenu = "PF_Menu_HeroProfile";

    public static readonly ControllerEventTable Table = new()
    {
        { "CreateHero", Always(SelectHero) },
        { "SelectHero", Always(SelectHero) },
        { "ChangeHeroSkin", Request<long, int>((room, hero, skin) => room.Do_ChangeHeroSkin(hero, skin)) },
        { "ChangePortraitFrame", Request<int>((room, frame) => room.Do_ChangePortraitFrame(frame)) },
        { "ViewMemberDetails", On<long>(ViewMember), On<MinimalPublicMemberInfo>(ViewMember) },
        { "ViewPartyMemberDetails", Open<long>(Primary, ProfileMenu, member => new HeroProfileMenu.InitData(member)) },
        {
            "GetMemberActiveHeroInfo",
            Request<long, bool>((room, member, isMain) => room.Do_RequestMemberActiveHeroInfo(member, isMain))
        },
    };

    /// <summary>Heroes are made and chosen in a room of their own, whose first menu this is.</summary>
    static void SelectHero(ControllerEvent call)
    {
        if (call.Controller.NetClientRoom is not ClientRoom { RoomType: not (int)RoomType.Hero } room
            || !Engine.Current.Templates.Exists(SelectHeroMenu))
        {
            if (FindOpen(Primary, SelectHeroMenu) is { Owner: { } owner } open) owner.BeginPopToMenu(open);
            else ControllerEvent.Open(Primary, SelectHeroMenu);
            return;
        }
        var change = room.Do_ChangeRoom(RoomType.Hero, call.Message);
        LoadingScreenUtility.DoWithLoadingScreen(call.Controller.OnRequestRoomChangeEventAndLoadBaseMenuAsync(
            change, (int)RoomType.Hero, onSyncInfoSuccess: HideCharacterPreview));
    }

    static void HideCharacterPreview() =>
        MenuSystem.Get(Primary)?.BroadcastControllerEvent(AnchorRoomController.EventMessage.HideCharacterPreview);

    static void ViewMember(ControllerEvent call, long memberId)
    {
        if (call.Account is { } account && account.MemberId == memberId)
            ControllerEvent.Open(Primary, ProfileMenu, new HeroProfileMenu.InitData(account, account.MainHeroResourceId, account));
        else call.Request(room => room.Do_RequestMemberInfo(memberId));
    }

    static void ViewMember(ControllerEvent call, MinimalPublicMemberInfo info) =>
        ControllerEvent.Open(Primary, ProfileMenu, new HeroProfileMenu.InitData(info, call.Account));
}
