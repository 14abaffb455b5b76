namespace Ostrevan.Client;

public sealed partial class MapNodeSelectedStepPanel
{
    const float FaceSize = 150, IconSize = 80, PlaceHeight = 150;

    public static MapNodeSelectedStepPanel Build(float width)
    {
        MapNodeSelectedStepPanel panel = null!;
        var group = new CanvasGroup();
        (Image hero, Image enemy, Image icon) = (Portrait(FaceSize), Portrait(FaceSize), Portrait(IconSize));
        var place = new TWImage { Image = new Image { RaycastTarget = false } };
        MetroTile.KeepShape(place);
        var view = new SceneObject("View", new RectTransform()) { place, new ClipMask(), MetroTile.Covering(place.Image) };
        Label title = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true), about = Kit.Text("", FontSizes.Body, Palette.QuietInk);
        var preview = Kit.Note("", Palette.QuietInk);
        panel = new MapNodeSelectedStepPanel
        {
            CanvasGroup = group, TitleText = title, DescriptionText = about,
            ActionButton1 = TWButton.On(Kit.Button("", () => panel.OnButtonDoNodeMainAction())),
            ActionButton2 = TWButton.On(Kit.Button("", () => panel.OnButtonDoNodeSecondaryAction())),
            CharacterPortraitImage = new TWImage { Image = hero }, EnemyPortraitImage = new TWImage { Image = enemy },
            BackgroundImage = place, IconImage = new TWImage { Image = icon }, PreviewIcon = preview,
        };
        var texts = Kit.Column(6, title, about);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var sheet = Kit.Parchment(view.Sized(height: PlaceHeight), Kit.Row(18, hero, icon, texts.Growing(), enemy),
            Kit.Row(panel.ActionButton1, panel.ActionButton2)).Sized(width);
        foreach (var part in (Component[])[group, panel, panel.CharacterPortraitImage, panel.EnemyPortraitImage, panel.IconImage,
            new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred }]) sheet.Add(part);
        return panel;
    }

    static Image Portrait(float size)
    {
        var image = Kit.Icon("SA_MenuIcons[battle]", size);
        image.Object.SetActive(false);
        return image;
    }
}
