using static Ostrevan.Client.Acts;
using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>The player's heroes, and those of others.</summary>
static class HeroEvents
{
    const string SelectHeroMenu = AssetAddressConstants.Menu_SelectHero, ProfileMenu = AssetAddressConstants.Menu_HeroProfile;

    public static readonly RequestTable<ClientRoom> Table = new()
    {
        { MakeHero, SelectHero },
        { ChooseHero, SelectHero },
        { ChangeHeroSkin, (room, look) => room.Do_ChangeHeroSkin(look.Hero, look.Skin) },
        { ChangePortraitFrame, (room, frame) => room.Do_ChangePortraitFrame(frame) },
        { ShowMember, ViewMember },
        { ShowMemberInfo, (call, info) => ControllerEvent.Open(Primary, ProfileMenu, new HeroProfileMenu.InitData(info, call.Account)) },
        { ShowPartyMember, Open<long>(Primary, ProfileMenu, member => new HeroProfileMenu.InitData(member)) },
        { GetHeroOfMember, (room, wanted) => room.Do_RequestMemberActiveHeroInfo(wanted.Member, wanted.IsMainHero) },
    };

    /// <summary>Heroes are made and chosen in a room of their own, whose first menu this is.</summary>
    static void SelectHero(ControllerEvent call)
    {
        if (call.Controller.NetClientRoom is not ClientRoom { RoomType: not (int)RoomType.Hero } room)
        {
            if (ControllerEvent.FindOpen(Primary, SelectHeroMenu) is { Owner: { } owner } open) owner.BeginPopToMenu(open);
            else ControllerEvent.Open(Primary, SelectHeroMenu);
            return;
        }
        var change = room.Do_ChangeRoom(RoomType.Hero, call.Message);
        LoadingScreenUtility.DoWithLoadingScreen(
            call.Controller.OnRequestRoomChangeEventAndLoadBaseMenuAsync(change, (int)RoomType.Hero));
    }

    static void ViewMember(ControllerEvent call, long memberId)
    {
        if (call.Account is { } account && account.MemberId == memberId)
            ControllerEvent.Open(Primary, ProfileMenu, new HeroProfileMenu.InitData(account, account.MainHeroResourceId, account));
        else call.Controller.Ask((ClientRoom room) => room.Do_RequestMemberInfo(memberId));
    }
}
