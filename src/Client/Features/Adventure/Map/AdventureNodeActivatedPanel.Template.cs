using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class AdventureNodeActivatedPanel
{
    const float SceneHeight = 196, Edge = 4, FaceWidth = 288, FaceHeight = 216, SignSize = 44, SignGap = 14;

    /// <summary>One for each profession, and one for the difficulty.</summary>
    const int MostRequirements = 10;

    public static AdventureNodeActivatedPanel Create()
    {
        AdventureNodeActivatedPanel panel = null!;
        Label title = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true), about = Kit.Text("", FontSizes.Body, Palette.QuietInk),
            cost = Kit.Text("", FontSizes.Note, Palette.QuietInk, bold: true),
            rest = Kit.Text("", FontSizes.Body, Palette.Ink, bold: true);
        var face = Kit.Icon("SA_MenuIcons[battle]", FaceHeight);
        var place = new Image { RaycastTarget = false };
        var scores = GearScoreRow.Create();
        scores.Object.Add(Kit.Ornament("pill"));
        scores.Object.GetComponent<HorizontalGroup>()!.Padding = new Padding(16, 0);
        panel = new AdventureNodeActivatedPanel
        {
            TitleText = title, DescText = about, EnergyCostText = cost, RestText = rest, Scores = scores,
            PortraitImage = new TWImage { Image = face }, BackgroundImage = new TWImage { Image = place },
            ActionButton1 = TWButton.On(Kit.CallToAction("", () => panel.OnButtonDoNodeAction())),
            ActionButton2 = TWButton.On(Kit.Button("", () => panel.OnButtonDoNodeAlternateAction())),
            RequirementIcons = [.. Enumerable.Range(0, MostRequirements).Select(_ => AdventureNodeRequirementIcon.Create())],
            Finds = new FindRow("[ADVENTURE_BRINGS]", Palette.Ink, Palette.QuietInk),
            PreviewIcon = Kit.Icon("SA_MenuIcons[search]", SignSize).Object.Placed(Vector2.One, new Vector2(-SignGap, -SignGap)),
            LockedIcon = Kit.Icon("SA_MenuIcons[lock]", SignSize).Object.Placed(Vector2.UnitY, new Vector2(SignGap, -SignGap)),
        };
        face.Object.Add(panel.PortraitImage);
        var scene = new SceneObject("Scene", new RectTransform())
        {
            panel.BackgroundImage,
            new SceneObject("Inside", new RectTransform().Stretch(Edge, Edge, Edge, Edge)) { new ClipMask(), MetroTile.Covering(place) },
            Kit.Stretched(Kit.Ornament("tile_frame")).Object,
            face.Object.Sized(FaceWidth, FaceHeight).StandOn(new Vector2(0.5f, 0), new Vector2(0, Edge)),
            panel.PreviewIcon, panel.LockedIcon,
        }.Tall(SceneHeight);
        var sheet = Kit.Parchment(
            scene, Kit.Column(4, title.Object, about.Object, rest.Object, cost.Object),
            Kit.Row(8, [.. panel.RequirementIcons.Select(icon => icon.Object)]), panel.Finds.Object, scores.Object,
            Kit.Row(12, panel.ActionButton2.Object, panel.ActionButton1.Object));
        sheet.Add(panel);
        sheet.Add(new ContentFitter { Height = FitMode.Preferred });
        return panel;
    }
}
