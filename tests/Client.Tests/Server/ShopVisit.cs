using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Tests with a player who can pay for everything, over a real connection.</summary>
public abstract class ShopVisit(ServerContentFixture fixture) : HubVisit(fixture)
{
    static readonly string[] purses =
        ["Coin", "Gem", "Crown", "CrownGoogle", "Honor", .. Possessions.Marks];

    private protected string Token { get; private set; } = "";
    private protected ClientRoom Room => (ClientRoom)Connection.Client.PrimaryRoom!;

    /// <summary>Comes into the hub for the first time, with the best passes.</summary>
    private protected void EnterShop(Func<Member, IEnumerable<ResourceChange>>? prepare = null)
    {
        var accounts = Connection.Server.Accounts;
        var member = SampleAccounts.CreateMember(Connection.Server.Content);
        accounts.Change(member,
        [
            new ChangeLongSet("LastResetDate", 0), new ChangeBitArrayFlagRemove(ResourceCache.EmojiPacksOwned, 1),
            .. purses.Select(purse => new ChangeIntSet(purse, 10_000_000)),
            .. member.Seasons.Select(season => new ChangeNavigate(season.ResourceId, new ChangeIntSet("SeasonCurrency", 1_000_000))),
            .. from season in member.Seasons
                where season.SeasonPass != null
                select new ChangeNavigate(
                    season.ResourceId,
                    new ChangeNavigate(season.SeasonPass!.ResourceId, new ChangeIntSet("BattlePassType", (int)BattlePassType.PremiumPlus))),
            .. prepare?.Invoke(member) ?? [],
        ], Connection.Server.Random);
        Token = accounts.AddToken(member.MemberId);
        LogIn();
    }

    /// <summary>All that the hero wears and casts, for a player who has no relics.</summary>
    private protected static ResourceChange[] Dress(Member member, RarityType rarity, int level) =>
    [
        new ChangeIntSet("HighestHeroLevel", 35), .. Enumerable.Range(0, 3).Select(relic => new ChangeIntSet($"Relic{relic}", 0)),
        .. member.GetActiveHero()!.ActiveLoadout!.GetGearAndSpells(member).Select(piece => new ChangeNavigate(piece.ResourceId,
        [
            new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", (int)rarity),
            .. piece is ItemResource ? [new ChangeIntSet("Element", (int)ElementType.Ice)] : Array.Empty<ResourceChange>(),
        ])),
    ];

    private protected void LogIn()
    {
        var login = Connection.Enter<ClientRoom_Login>();
        Connection.Await(login.Do_TokenLogin(SampleAccounts.MemberId, Token, 0));
        Connection.Await(login.Do_LoginReady());
        Connection.Enter<ClientRoom_Anchor>();
    }

    /// <summary>As the menus ask for it, at the price that they show.</summary>
    private protected SyncInfo<PurchaseResult> BeginToBuy(
        ShopProductData product, int count = 1, ResourceChangeChoice? choice = null, string order = "", ShownPrice? shown = null)
    {
        var price = shown ?? ShownPrice.Of(Show(product).Item.GetResourceChanges());
        var receipt = order == "" ? "" : new StoreReceipt(StoreReceipt.TestStore, order, product.GetProductCode()).ToJson();
        var purchase = new ProductPurchaseData(product.Id!, new(choice), order, receipt, PurchaseCount: count, Shown: price);
        return FindOffer(product) is { } offer
            ? Room.Do_PurchaseOfferProduct(purchase, offer.RemainingPurchases) : Room.Do_PurchaseProduct(purchase);
    }

    OfferResource? FindOffer(ShopProductData product) => product.IsFlashOffer ? Member.GetOfferByGuid(product.Id!) : null;

    /// <summary>On the server alone: the player's screen still shows the old price.</summary>
    private protected void ChangePrice(ShopProductData product, int difference)
    {
        var price = Connection.Server.Recipes.ByName[product.ProductRecipe!].Changes.OfType<ChangeIntRemove>().First();
        price.Value -= difference;
    }

    /// <returns>Why it was refused; empty for a purchase.</returns>
    private protected string Buy(
        ShopProductData product, int count = 1, ResourceChangeChoice? choice = null, string order = "", ShownPrice? shown = null)
    {
        var purchase = Connection.Await(BeginToBuy(product, count, choice, order, shown));
        Assert.False(purchase.GetError(), purchase.GetResult() as string);
        return purchase.Result.ErrorMesssage!;
    }

    /// <summary>What the shop shows, and what it promises beyond that.</summary>
    private protected (PurchasableItem Item, ResourceChange[] Promise) Show(ShopProductData product)
    {
        PurchasableItem item = FindOffer(product) is { } offer ? new PurchasableOffer(offer)
            : new PurchasableShopProduct
            {
                Data = product, Recipe = Connection.Client.ShopProductRecipes!.GetRecipe(product.ProductRecipe!)!.FitTo(Member),
            };
        var promise = item.GetResourceChanges()!;
        var bonus = item is PurchasableOffer own ? own.GetBonusResourceChanges() ?? []
            : item.GetConfirmationBonusText(Member, out _, out _)
            ? promise.Where(change => ResourceCache.IsCrownHash(change.GetResourceHash())) : [];
        return (item, [.. promise, .. bonus]);
    }
}
