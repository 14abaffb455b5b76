namespace Ostrevan.Client;

public sealed partial class ChooseSkinFlashOfferMenu
{
    [Template(AssetAddressConstants.Menu_FlashOfferChooseSkin)]
    static SceneObject Build()
    {
        ChooseSkinFlashOfferMenu menu = null!;
        menu = new ChooseSkinFlashOfferMenu { SkinProducts = SpeakerScreen.Lay(() => new ChooseSkinProductCellView(menu)) };
        return Stage(menu, menu.SkinProducts.Object);
    }

    [Sample]
    static MenuData Sample(Member member) => Samples.FlashOffer(
        member, "WARDROBE", new ChangeIntRemove("Gem", -420), new ChangeSkinGroupAddWithChoice(
            4, [.. Enumerable.Range(0, (int)ProfessionType.NumProfession)
                .Select(hero => new ChangeSkinGroupAdd((ProfessionType)hero, 2))]));

    /// <summary>A look on its hero, to be seen closely or bought.</summary>
    sealed class ChooseSkinProductCellView : ItemRow<ChangeSkinGroupAdd>
    {
        const float Width = 400, ButtonHeight = 76;

        readonly ChooseSkinFlashOfferMenu menu;
        readonly TWImage skinImage = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        readonly Label title = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter);
        readonly Label wearer = Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.MiddleCenter);
        readonly TWButton purchaseButton;

        public ChooseSkinProductCellView(ChooseSkinFlashOfferMenu menu)
        {
            this.menu = menu;
            purchaseButton = TWButton.On(Kit.Button("", () => menu.PurchaseSkin(Item)));
            var look = Kit.IconButton("SA_MenuIcons[search]", () => menu.PreviewSkin(Item), ButtonHeight);
            var picture = new SceneObject("Skin", new RectTransform()) { skinImage.Image! };
            var card = Kit.Goods(Kit.Row(0, Kit.Standing(picture, TableKit.GoodsSize)), title, wearer,
                Kit.Row(12, look, purchaseButton.Object.Growing()).Tall(ButtonHeight));
            ((RectTransform)card.Transform).SizeDelta = new(Width, 0);
            foreach (var part in new Component[] { this, skinImage }) card.Add(part);
        }

        protected override void Show(ChangeSkinGroupAdd item)
        {
            skinImage.SetImageAddress(OwnLook.PictureOf(item));
            title.SetLocalizedText(OwnLook.NameOf(item));
            wearer.SetLocalizedText(LocalizationCodesUtility.GetProfessionName(item.Profession));
            menu.ShowPrice(purchaseButton, item);
        }
    }
}
