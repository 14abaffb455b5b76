using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class CharacterPortrait
{
    public const float Size = 76;
    const float SignSize = 32;

    public static Template<CharacterPortrait> Template { get; } = new("CharacterPortrait", static () =>
    {
        var life = new Image
        {
            Sprite = Kit.Sprite("SA_PuzzleBattleUI[life_ring]"), Mode = ImageMode.Filled,
            FillMethod = Tabletop.FillMethod.Radial, RaycastTarget = false,
        };
        var face = new Image { RaycastTarget = false };
        var flash = new Image { Sprite = Kit.Effect("disc"), RaycastTarget = false, Alpha = 0 };
        var affinity = new Image { RaycastTarget = false };
        var glow = new Image { Sprite = Kit.Effect("soft"), RaycastTarget = false, Color = Palette.Light };
        var grey = new GroupEffect();
        var portrait = new CharacterPortrait
        {
            ImageProgress = life, PortraitImage = new TWImage { Image = face }, PortraitFlashImage = flash, GrayOutEffect = grey,
            AffinitiesImage = new TWImage { Image = affinity }, AffinitiesGroup = new CanvasGroup { Alpha = 0 },
            NotificationGroup = new CanvasGroup { Alpha = 0 }, CanvasGroup = new CanvasGroup(),
            PortraitGroup = new RectTransform { SizeDelta = new Vector2(Size) }, Button = new VyrnButton(),
            // They are not seen, but a change of them is.
            ArmorBar = new ProgressBar(), ResistanceBar = new ProgressBar(),
        };
        _ = new SceneObject("Portrait", new RectTransform { SizeDelta = new Vector2(Size) })
        {
            portrait, portrait.CanvasGroup, new SceneObject("Armor") { portrait.ArmorBar! },
            new SceneObject("Resistance") { portrait.ResistanceBar! }, portrait.PortraitImage, portrait.AffinitiesImage,
            new SceneObject("Group", portrait.PortraitGroup)
            {
                new SceneObject("Glow", new RectTransform().Stretch(-48, -48, -48, -48)) { portrait.NotificationGroup, glow },
                new SceneObject("Round", new RectTransform().Stretch())
                {
                    grey, new Image { Sprite = Kit.Sprite("SA_CommonComponents[ring_quiet]") }, portrait.Button,
                    new SceneObject("Face",
                        new RectTransform().Stretch(7, 7, 7, 7)) { new SoftMask { Sprite = Kit.Effect("disc") }, Kit.Stretched(face, -5) },
                    Kit.Stretched(flash, 7), Kit.Stretched(life),
                },
                new SceneObject("Affinity", new RectTransform { SizeDelta = new Vector2(SignSize) }) { portrait.AffinitiesGroup, affinity }
                    .Placed(new Vector2(1, 0), new Vector2(6, -6)),
            },
        };
        return portrait;
    });
}
