namespace Ostrevan.Server.Shop;

/// <summary>The orders that were redeemed. The store tells of an order until the player has it, so each counts once; also when the account
/// that got it has gone.</summary>
public sealed class OrderStore
{
    readonly GameDatabase database;

    public OrderStore(GameDatabase database)
    {
        this.database = database;
        database.Execute($"""
            create table if not exists store_order (id text primary key, member_id integer not null, product text not null,
                receipt text not null, date integer not null)
            """);
    }

    public StoreOrder? Find(string orderId) => database.Query(
        $"select * from store_order where id = {orderId}",
        row => new StoreOrder(row.GetString(0), row.GetInt64(1), row.GetString(2), row.GetString(3), row.GetInt64(4))) is [var order]
        ? order : null;

    /// <summary>To be stored together with what was bought.</summary>
    public void Add(StoreOrder order) => database.Execute(
        $"insert into store_order values ({order.OrderId}, {order.MemberId}, {order.ProductId}, {order.Receipt}, {order.Date})");
}
