namespace Ostrevan.Server.Rooms;

/// <summary>The shop. Most of it is sold everywhere; the deals of the day only here.</summary>
public sealed class ShopRoom : GameRoom
{
    public ShopRoom(Session session) : base(session) => Shop.AcceptDeals();

    public override RoomType RoomType => RoomType.Shop;

    public override Blob CreateRefreshData() => Blob.Of(new ShopRoomInfo());
}
