namespace Ostrevan.Client;

/// <summary>A place where the kingdom's wall could stand.</summary>
sealed class KingdomPlaceRow : ItemRow<int>
{
    const float Height = 120, PictureWidth = 190;

    readonly Func<int, bool> isChosen;
    readonly TWImage picture = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly Label name = Kit.Text("", bold: true);
    readonly SceneObject check = Kit.Icon("SA_CommonComponents[check]", 40).Object;

    public KingdomPlaceRow(Action<int> onPressed, Func<int, bool> isChosen)
    {
        this.isChosen = isChosen;
        var button = Kit.NewButton();
        button.Clicked = () => onPressed(Item);
        var line = Kit.Row(20, new SceneObject("Picture", new RectTransform()) { picture, Kit.Stretched(picture.Image!) }
            .Sized(PictureWidth, Height - 16), name.Object.Growing(), check);
        ((RectTransform)line.Transform).Stretch(12, 8, 24, 8);
        var row = Kit.Pressable("Place", button, "row", line);
        ((RectTransform)row.Transform).SizeDelta = new(0, Height);
        row.Add(this);
    }

    protected override void Show(int place)
    {
        picture.SetImageAddress(AssetAddressUtility.EnvironmentPreview(place));
        name.SetLocalizedText(LocalizationCodesUtility.GetEnvironmentName(place));
        check.SetActive(isChosen(place));
    }
}
