using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A hero before the place where his story goes on, in a frame.</summary>
public sealed class HeroStage : VyrnBehaviour
{
    const float Edge = 6, Margin = 18;

    public required CharacterPreviewController Figure { get; init; }
    public required TWImage EnvironmentImage { get; init; }

    /// <param name="onExamined">For who wants a closer look.</param>
    public static HeroStage Create(Action? onExamined = null)
    {
        var picture = Kit.Stretched(new Image { RaycastTarget = false });
        picture.Object.Add(new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = Constants.DungeonBackgroundAspectRatio });
        var stage = new HeroStage
        {
            Figure = CharacterPreviewController.Create(), EnvironmentImage = new TWImage { Image = picture },
        };
        ((RectTransform)stage.Figure.Object.Transform).Stretch(12, 12, 12, 12);
        _ = new SceneObject("Stage", new RectTransform())
        {
            stage, stage.EnvironmentImage,
            new SceneObject("Inside", new RectTransform().Stretch(Edge, Edge, Edge, Edge)) { new ClipMask(), picture.Object },
            stage.Figure.Object, Kit.Stretched(Kit.Ornament("tile_frame")).Object,
        };
        if (onExamined != null)
            stage.Object.Add(Kit.IconButton("SA_MenuIcons[search]", onExamined).Object.Placed(Vector2.One, new Vector2(-Margin)));
        return stage;
    }

    public void ShowPlace(int environmentId) => EnvironmentImage.SetImageAddress(AssetAddressUtility.DungeonBackground(environmentId));
}
