/*
 * A bare room controller that accepts the client room it is given and counts its base menus
 * instead of opening them.
 */
using Tabletop;

namespace Ostrevan.Client.Tests.Net.RoomControllers;

sealed class PlainRoom : RoomController
{
    public override int RoomType => (int)Ostrevan.RoomType.Anchor;
    public int BaseMenus { get; private set; }

    public override void EnterRoom(ReltorClientRoom clientRoom) => NetClientRoom = clientRoom;

    public override TaskHandle PushBaseMenu()
    {
        BaseMenus++;
        return default;
    }
}
