namespace Ostrevan;

/// <summary>What the player chose as the contents of a product.</summary>
public class ShopProductChoiceResource : WrappedResource
{
    public string ProductGuid => GetString(NameHash.ProductGuid);
    public int OfferId => GetInt(NameHash.OfferId);

    /// <summary>Stored as a name or a number; <see cref="PlatformType.Count"/> for anything else.</summary>
    public PlatformType Platform =>
        Enum.TryParse<PlatformType>(GetString(NameHash.Platform), out var platform) ? platform : PlatformType.Count;

    public long PurchaseDate => GetLong(NameHash.PurchaseDate);

    /// <summary>The chosen contents as a recipe.</summary>
    public string ResourceChanges => GetString(NameHash.ResourceChanges);

    public override void OnAdd(WrappedResource? parentResource) => Member!.ShopProductChoices.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.ShopProductChoices.Remove(this);
}
