namespace Ostrevan;

public class ShopProductDataManager : DataManager<ShopProductData>
{
    /// <summary>The active products by <see cref="ShopMinorCategory"/>.</summary>
    public ShopProductData[][]? ShopDataByCategory;
    public ShopProductData[]? IAPShopData;

    static ShopProductDataManager? Table => Inst as ShopProductDataManager;

    public static void AddShopProduct(string? json, string dataHash) => Instance.AddData(json, dataHash);

    public override void AddData(string? dataJson, string dataHash)
    {
        base.AddData(dataJson, dataHash);
        var active = Array.FindAll(AllData ?? [], product => product.Active);
        ShopDataByCategory = new ShopProductData[(int)ShopMinorCategory.Count][];
        for (var i = 0; i < ShopDataByCategory.Length; i++)
            ShopDataByCategory[i] = Array.FindAll(active, product => (int)product.ShopTabMinor == i);
        IAPShopData = Array.FindAll(active, product => product.IsIAP);
    }

    public override void Get<U>(int id, out U? data) where U : class
    {
        base.Get(id, out data);
        if (data is { Active: false })
            data = null;
    }

    public static ShopProductData[]? GetByCategory(ShopMinorCategory category) =>
        Table?.ShopDataByCategory?.ElementAtOrDefault((int)category);

    public static ShopProductData[]? GetIAPShopData() => Table?.IAPShopData;

    public static ShopProductData? GetByGuid(string guid) => Find(product => product.Id == guid);

    public static ShopProductData? GetByGuid(Guid guid) => Find(product => Guid.Parse(product.Id!) == guid);

    public static ShopProductData? GetByRecipeId(string recipeId) => Find(product => product.ProductRecipe == recipeId);

    public static ShopProductData? GetByProductCode(string code) => Find(product => product.GetProductCode() == code);

    public static ShopProductData? GetByMobileCode(string code) => Find(product => product.IAPMobileCode == code);

    public static ShopProductData? GetByGooglePlayCode(string code) =>
        Find(product => product.GetGooglePlayCode() == code);

    public static ShopProductData? GetByIOSCode(string code) => Find(product => product.GetIOSCode() == code);

    public static ShopProductData? GetByAmazonCode(string code) => Find(product => product.GetAmazonCode() == code);

    public static ShopProductData? GetBySamsungCode(string code) => Find(product => product.GetSamsungCode() == code);

    public static ShopProductData? GetByPlayStationCode(string code) =>
        Find(product => product.GetPlayStationCode() == code);

    public static ShopProductData? GetByXboxCode(string code) => Find(product => product.GetXboxCode() == code);

    public static ShopProductData? GetBySwitchCode(string code) => Find(product => product.SwitchCode == code);

    public static ShopProductData? GetBySteamId(int id) => Find(product => product.IAPSteamID == id);

    static ShopProductData? Find(Predicate<ShopProductData> match) => Array.Find(Table?.AllData ?? [], match);
}
