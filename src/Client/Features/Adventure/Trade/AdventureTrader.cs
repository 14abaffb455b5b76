namespace Ostrevan.Client;

/// <summary>Who sells something on an adventure, what they say, and what the player has to pay with.</summary>
public sealed class AdventureTrader : VyrnBehaviour
{
    const float Height = 190, FaceWidth = 210;

    readonly TWImage portrait = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly Label words = Kit.Text("", color: Palette.Ink, bold: true), purse = Kit.Text("", color: Palette.Ink);

    public AdventureTrader() => Kit.Row(30,
        new SceneObject("Trader", new RectTransform()) { portrait, Kit.Stretched(portrait.Image!) }.Sized(FaceWidth, Height),
        Kit.Bubble(words, purse).Growing()).Tall(Height).Add(this);

    /// <param name="menu">Where they sell.</param>
    /// <param name="run">Without one there is nothing to pay with.</param>
    public void SetData(VyrnMenu menu, string portraitAddress, string greeting, AdventureProgressResource? run)
    {
        portrait.SetImageAddress(portraitAddress);
        words.SetLocalizedText(greeting);
        var map = AdventureRoomController.GetRoom(menu).Adventure;
        // Some maps have no money of their own.
        purse.Object.SetActive(run != null && map is { CurrencyFileBases.Length: > 0 });
        if (run != null && map != null) purse.SetLocalizedText("[SHOP_YOU_HAVE_N]", AdventureSupplies.TellCurrencies(map, run));
    }
}
