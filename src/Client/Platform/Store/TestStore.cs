using System.Globalization;
using Newtonsoft.Json;
using Ostrevan;
using Ostrevan.Client;

namespace PlatformIndependent;

/// <summary>Stands in for the platform's store: no money moves, and the player only says whether to pay.</summary>
public sealed class TestStore : IStorePackage
{
    const string OrdersFile = "test-store-orders.json";
    const float Cents = 100, TimeToSecondAnswer = 1;
    const long PaymentDelay = 60; // seconds

    public enum Answer
    {
        Ask,
        Pay,
        Cancel,
        Refuse,

        /// <summary>Pays a minute later.</summary>
        Delay,

        /// <summary>Pays once, and tells of it twice.</summary>
        Twice,

        /// <summary>Pays, but nobody hears of it before the next start.</summary>
        Lose,

        /// <summary>Gives a receipt for something else.</summary>
        Forge,
    }

    readonly List<Order> orders = Load();
    IStoreListener listener = null!;
    TaskHandle payment;

    public static Action<PurchasableItem, Action<Answer>> AskPlayer { get; set; } = null!;

    /// <summary>Answers in the player's place.</summary>
    public static Answer Next { get; set; }

    public void Initialize(IReadOnlyList<PurchasableItem> products, IStoreListener listener)
    {
        this.listener = listener;
        listener.OnInitialized([.. products.Select(PutOnSale)]);
        AwaitPayment();
    }

    public void InitiatePurchase(string productId, string payload)
    {
        if (Next == Answer.Ask) AskPlayer(IAPManager.Inst!.GetPurchasableItem(productId)!, answer => End(productId, answer));
        else End(productId, Next);
    }

    public bool ConfirmPendingPurchase(string orderId)
    {
        if (orders.RemoveAll(order => order.Id == orderId) == 0) return false;
        Save();
        ReportNextPaid();
        return true;
    }

    public void RestoreTransactions() => ReportNextPaid();

    void End(string productId, Answer answer)
    {
        var order = new Order($"{Guid.NewGuid():N}", productId, Utc.GetDate() + (answer == Answer.Delay ? PaymentDelay : 0));
        switch (answer)
        {
            case Answer.Cancel or Answer.Ask:
                listener.OnPurchaseFailed(new StoreTransaction(productId), PurchaseFailureReason.UserCancelled);
                return;
            case Answer.Refuse:
                listener.OnPurchaseFailed(new StoreTransaction(productId), PurchaseFailureReason.PaymentDeclined);
                return;
            case Answer.Forge:
                listener.ProcessPurchase(new StoreTransaction(productId, order.Id, Receipt(order with { ProductId = "None" })));
                return;
        }
        orders.Add(order);
        Save();
        AwaitPayment();
        if (answer == Answer.Delay) listener.OnDeferredPurchase(new StoreTransaction(productId, order.Id));
        else if (answer != Answer.Lose) Report(order);
        if (answer == Answer.Twice) PlatformHelperFunctions.DoActionAfterDelay(() => Report(order), TimeToSecondAnswer);
    }

    /// <summary>The game hears of a later payment wherever the player is by then.</summary>
    void AwaitPayment() => payment = MecUtility.DoActionAtNextDate(
        PlatformManager.Inst!, payment, orders.Select(order => order.PaymentDate), Utc.GetDate(), () =>
        {
            ReportNextPaid();
            AwaitPayment();
        });

    /// <summary>One at a time; one that the game never confirms lets the others pass.</summary>
    void ReportNextPaid()
    {
        if (orders.Find(order => order.PaymentDate <= Utc.GetDate()) is not { } paid) return;
        orders.Remove(paid);
        orders.Add(paid);
        Report(paid);
    }

    void Report(Order order) => listener.ProcessPurchase(new StoreTransaction(order.ProductId, order.Id, Receipt(order)));

    static string Receipt(Order order) => new StoreReceipt(StoreReceipt.TestStore, order.Id, order.ProductId).ToJson();

    static StorePurchasableItem PutOnSale(PurchasableItem product)
    {
        var item = new StorePurchasableItem();
        item.Clone(product);
        item.Price = product.Price / Cents;
        item.Available = true;
        item.LocalizedPrice = string.Create(CultureInfo.InvariantCulture, $"${item.Price:0.00}");
        return item;
    }

    void Save() => StorageManager.Inst.SaveAsset(OrdersFile, JsonConvert.SerializeObject(orders));

    static List<Order> Load()
    {
        if (!StorageManager.Inst.Load(OrdersFile, out var text)) return [];
        try
        {
            return JsonConvert.DeserializeObject<List<Order>>(text) ?? [];
        }
        catch (JsonException exception)
        {
            Debug.LogError("The test store has lost its orders: " + exception.Message);
            return [];
        }
    }

    sealed record Order(string Id, string ProductId, long PaymentDate);
}
