namespace Ostrevan.Client;

/// <summary>A hero before the place where his story goes on, in a frame.</summary>
public sealed class HeroStage : VyrnBehaviour
{
    const float Edge = 6;

    public required ConversationCharacterLoader Figure { get; init; }
    public required TWImage EnvironmentImage { get; init; }

    public static HeroStage Create()
    {
        var picture = Kit.Stretched(new Image { RaycastTarget = false });
        picture.Object.Add(new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = Constants.DungeonBackgroundAspectRatio });
        var stage = new HeroStage { Figure = ConversationCharacterLoader.Create(), EnvironmentImage = new TWImage { Image = picture } };
        ((RectTransform)stage.Figure.Object.Transform).Stretch(12, 12, 12, 12);
        _ = new SceneObject("Stage", new RectTransform())
        {
            stage, stage.EnvironmentImage,
            new SceneObject("Inside", new RectTransform().Stretch(Edge, Edge, Edge, Edge)) { new ClipMask(), picture.Object },
            stage.Figure.Object, Kit.Stretched(Kit.Ornament("tile_frame")).Object,
        };
        return stage;
    }

    public void ShowPlace(int environmentId) => EnvironmentImage.SetImageAddress(AssetAddressUtility.DungeonBackground(environmentId));
}
