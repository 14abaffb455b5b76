using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A currency's picture and an amount of it, in a dark pill.</summary>
public sealed class CurrencyItem : VyrnBehaviour
{
    const float Height = 54, IconSize = 46;

    public required Label Amount { get; init; }
    public required TWImage Icon { get; init; }

    /// <param name="type">The resource shown before anybody asks for another.</param>
    /// <param name="onClick">Without it the pill is no button.</param>
    public static CurrencyItem Create(string type = "", float width = 164, Action? onClick = null)
    {
        var amount = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleRight);
        ((RectTransform)amount.Transform).Stretch(IconSize + 8, 2, 20, 2);
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        if (type != "") picture.Sprite = Kit.Sprite(RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[type]));
        var item = new CurrencyItem { Amount = amount, Icon = new TWImage { Image = picture } };
        var icon = new SceneObject("Icon", new RectTransform()) { picture }.Sized(IconSize, IconSize).Placed(
            new Vector2(0, 0.5f), new Vector2(4, 0));
        var button = onClick == null ? null : Kit.NewButton();
        if (button != null) button.Clicked = onClick;
        var pill = button != null ? Kit.Pressable("Currency", button, "pill", amount.Object, icon)
            : new SceneObject("Currency", new RectTransform()) { Kit.Ornament("pill"), amount.Object, icon };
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
        var hash = ResourceCache.TypeHash[type];
        Amount.Text = CurrencyDisplayList.AmountOf(member, hash).Localize();
        Icon.SetImageAddress(RewardUtility.GetResourceIconAddress(hash));
    }
}
