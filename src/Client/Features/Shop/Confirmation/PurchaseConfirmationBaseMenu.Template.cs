using System.Numerics;

namespace Ostrevan.Client;

public abstract partial class PurchaseConfirmationBaseMenu
{
    private protected const float Width = 980, ThingSize = 190, HugeThingSize = 360;
    const float ButtonWidth = 380, CountWidth = 72, ThingEdge = 90, FrameEdge = 6, CounterShare = 0.42f, Foot = 0.2f;

    /// <summary>The chapter whose place is behind the counter.</summary>
    const int MarketPlace = 1;

    SceneObject face = null!, thingField = null!, resourceIconSizer = null!;

    /// <summary>The thing stands on the counter, a light card tells of it, and below them is what is in it, how many, and the
    /// price.</summary>
    private protected static SceneObject Dress(PurchaseConfirmationBaseMenu menu, float thingSize = ThingSize,
        params SceneObject[] contents)
    {
        menu.TitleText = Kit.Heading("");
        menu.SubTitleText = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true);
        menu.DescriptionText = Kit.Text("", color: Palette.Ink);
        menu.ResourceIcon = TWResourceIcon.Create();
        menu.ResourceIcon.AlwaysUseLargeIcon = true;
        menu.resourceIconSizer = Kit.Standing(menu.ResourceIcon, thingSize).Placed(new Vector2(0.5f, Foot));
        ((RectTransform)menu.resourceIconSizer.Transform).Pivot = new Vector2(0.5f, 0);
        menu.SubIcon = new TWImage();
        menu.resourceIconSizer.Add(ShopItemUILayout.Sign(menu.SubIcon, Vector2.Zero, thingSize));
        var place = new TWImage { Image = new Image { RaycastTarget = false } };
        var inside = new SceneObject("Inside", new RectTransform().Stretch(FrameEdge, FrameEdge, FrameEdge, FrameEdge))
        {
            new ClipMask(), MetroTile.Covering(place.Image),
            Kit.Thing("counter", keepsAspect: false).Within(Vector2.Zero, new Vector2(1, CounterShare)),
        };
        menu.thingField = new SceneObject("Thing", new RectTransform())
        {
            place, inside, menu.resourceIconSizer, Kit.Stretched(Kit.Ornament("tile_frame")),
        };
        place.SetImageAddress(AssetAddressUtility.DungeonBackground(MarketPlace));
        var about = Kit.Parchment([menu.SubTitleText, menu.DescriptionText, .. Terms(menu)]);
        about.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        about.GetComponent<VerticalGroup>()!.Spacing = 8;
        menu.face = Kit.Row(20, menu.thingField, about.Growing());
        menu.MakeRoomForThing(thingSize);
        return Kit.Popup(menu.TitleText, menu, Width, [menu.face, .. contents, .. End(menu)]);
    }

    /// <summary>For things that one wants to see closely.</summary>
    private protected void EnlargeThing()
    {
        resourceIconSizer.Transform.LocalScale = new Vector3(HugeThingSize / ThingSize);
        MakeRoomForThing(HugeThingSize);
    }

    void MakeRoomForThing(float size)
    {
        thingField.Sized(size + ThingEdge, size + ThingEdge);
        face.Tall(size + ThingEdge);
    }

    /// <summary>What comes on top, how much there is, and until when.</summary>
    static SceneObject[] Terms(PurchaseConfirmationBaseMenu menu)
    {
        var (bonus, amount) = (menu.BonusResourceHeaderText, menu.BonusResourceSubText) =
            (Kit.Text("", color: Palette.Ink, bold: true), Kit.Note("", Palette.QuietInk));
        menu.BonusResourcePanel = Kit.Column(0, bonus, amount);
        menu.BonusResourcePanel.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        menu.StockGroup = menu.StockText = Kit.Note("", Palette.QuietInk);
        menu.DiscountGroup = menu.DiscountText = Kit.Text("", color: Palette.Ink, bold: true);
        menu.TimerText = Kit.Note("", Palette.QuietInk);
        menu.TimerGroup = Kit.Row(0, Kit.Hourglass(menu.TimerText, onParchment: true), Kit.Spacer()).Tall(30);
        menu.PassRequirementLabel = Kit.Note("", Palette.Ink);
        var pass = Kit.Icon("SA_MenuIcons[lock]", 34);
        menu.PassRequirementIndicator = new TWImage { Image = pass };
        menu.PassRequirementGroup = Kit.Row(10, pass, menu.PassRequirementLabel.Object.Growing()).Tall(34);
        menu.PassRequirementGroup.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        menu.PassRequirementGroup.Add(menu.PassRequirementIndicator);
        return [menu.BonusResourcePanel, menu.DiscountText, menu.StockText, menu.TimerGroup, menu.PassRequirementGroup];
    }

    /// <summary>How many, for how much; or how the purchase goes on.</summary>
    private protected static SceneObject[] End(PurchaseConfirmationBaseMenu menu)
    {
        menu.PurchaseCountLabel = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter);
        var count = menu.MultiPurchaseOptions = new CycleValueInt { CanWrapValue = false };
        count.ButtonDecrease = Kit.IconButton("SA_MenuIcons[minus]", count.DecrementValue);
        count.ButtonIncrease = Kit.IconButton("SA_MenuIcons[plus]", count.IncrementValue);
        foreach (var step in new[] { count.ButtonDecrease, count.ButtonIncrease }) ((VyrnButton)step).RepeatOnClickWhileHeld = true;
        count.OnValueChanged += menu.SetPurchaseCount;

        var buy = Kit.Button("", menu.OnConfirmPurchaseEvent);
        menu.PurchaseButton = TWButton.On(buy);
        menu.PurchaseButton.Label!.Wraps = false;
        menu.PurchaseButton.Label.FontSize = FontSizes.Heading;
        menu.InitialSelection = buy.Rectangle;
        menu.PurchaseButtonGroup = Kit.Row(18, count.ButtonDecrease, menu.PurchaseCountLabel.Object.Sized(CountWidth), count.ButtonIncrease,
            buy.Object.Sized(ButtonWidth));
        menu.PurchaseButtonGroup.Add(count);

        menu.PurchasingText = Kit.Text("", bold: true, alignment: Anchor.MiddleRight);
        menu.PurchasingAnimationText = Kit.Text("", bold: true);
        menu.PurchasingPanel = Kit.Row(2, menu.PurchasingText, menu.PurchasingAnimationText.Object.Sized(30)).Tall(76);
        return [menu.PurchaseButtonGroup, menu.PurchasingPanel];
    }
}
