namespace Ostrevan.Client;

/// <summary>Another category of a list, as a drawer that is shut: what is in it, and how much. A press opens it.</summary>
sealed class ShopClosedDrawer : VyrnBehaviour
{
    const float PictureSize = 100;

    readonly Label name = Kit.Text("", bold: true), about = Kit.Note("");
    readonly TWResourceIcon icon = TWResourceIcon.Create(PictureSize);
    ShopItemListCategoryHeader? category;

    public ShopClosedDrawer() =>
        Kit.Drawer(new VyrnButton { Clicked = () => category!.Toggle.IsOn = true }, icon, name, about).Add(this);

    /// <param name="first">Of the things in it.</param>
    public void SetData(ShopItemListCategoryHeader category, PurchasableItem? first)
    {
        this.category = category;
        (name.Text, about.Text) = (category.Category.LocalizeTitle(), category.About);
        if (first?.GetIconAddressOverride() is { Length: > 0 } picture) icon.SetIconAddress(picture);
        else icon.SetImage(first?.GetMainRewardChange());
    }
}
