using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A currency's picture and an amount of it, in a dark pill.</summary>
public sealed class CurrencyItem : VyrnBehaviour
{
    const float Height = 54, IconSize = 46;

    int hash;

    public required Label Amount { get; init; }
    public required TWImage Icon { get; init; }

    /// <param name="type">The resource shown before anybody asks for another.</param>
    /// <param name="onClick">Without it the pill tells what the currency is good for.</param>
    public static CurrencyItem Create(string type = "", float width = 164, Action? onClick = null)
    {
        var amount = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleRight);
        ((RectTransform)amount.Transform).Stretch(IconSize + 8, 2, 20, 2);
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var item = new CurrencyItem { Amount = amount, Icon = new TWImage { Image = picture } };
        if (type != "") picture.Sprite = Kit.Sprite(RewardUtility.GetResourceIconAddress(item.hash = ResourceCache.TypeHash[type]));
        var icon = new SceneObject("Icon", new RectTransform()) { picture }.Sized(IconSize, IconSize).Placed(
            new Vector2(0, 0.5f), new Vector2(4, 0));
        var button = Kit.NewButton();
        button.Clicked = onClick ?? item.Explain;
        var pill = Kit.Pressable("Currency", button, "pill", amount.Object, icon);
        pill.Add(item);
        pill.Add(item.Icon);
        pill.Sized(width, Height);
        return item;
    }

    /// <param name="type">None hides the place.</param>
    public void Show(string? type, Member member)
    {
        Object.SetActive(!string.IsNullOrEmpty(type));
        if (string.IsNullOrEmpty(type)) return;
        hash = ResourceCache.TypeHash[type];
        Amount.Text = CurrencyDisplayList.AmountOf(member, hash).Localize();
        Icon.SetImageAddress(RewardUtility.GetResourceIconAddress(hash));
    }

    /// <summary>Below the bar, so that the amount stays in sight.</summary>
    void Explain()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Popup) is not { } popups) return;
        var place = TooltipMenu.PositionOf(Transform, popups) - new Vector3(0, Height, 0);
        popups.BeginPushChildMenu(
            AssetAddressConstants.Menu_Tooltip, new TooltipMenu.InitData(place, hash, anchorPoint: Anchor.UpperCenter));
    }
}
