using System.Numerics;

namespace Ostrevan.Client;

public partial class HealthBar
{
    public const float PanelWidth = 470, PanelHeight = 148;
    const float PictureSize = 104, SignSize = 26, DiamondSize = 44;

    /// <summary>The hero's panel, which hangs over the hero.</summary>
    public static HealthBar Create() => Dress(new HealthBar(), isMirrored: false);

    /// <param name="isMirrored">The picture stands at the outer edge, which is the right one for enemies.</param>
    /// <param name="below">What hangs under the panel.</param>
    protected static T Dress<T>(T bar, bool isMirrored, params SceneObject[] below) where T : HealthBar
    {
        var life = bar.BuildLife();
        bar.NameLabel = Kit.Text("", FontSizes.Body, bold: true);
        bar.NameLabel.Wraps = false;
        bar.HealthBarAlphaPulse = CreatePulse(isOn: false);
        bar.AttachToCharacterComponent = new AttachUIToRenderTextureWorldPoint { KeepWithinParentBounds = true };
        var text = Kit.Column(6, bar.NameLabel, life, bar.BuildShields()).Growing();
        text.GetComponent<VerticalGroup>()!.FillsAcross = true;
        SceneObject[] parts = isMirrored ? [text, bar.BuildPicture()] : [bar.BuildPicture(), text];
        bar.HealthBarArea = new SceneObject("Panel", new RectTransform())
        {
            Kit.Ornament("panel"),
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(20, 16), Spacing = 14, ChildAlignment = Anchor.MiddleCenter },
            parts, bar.HealthBarAlphaPulse.Object,
        }.Sized(PanelWidth, PanelHeight);
        _ = new SceneObject("HealthBar", new RectTransform { SizeDelta = new Vector2(PanelWidth, PanelHeight) })
        {
            bar, bar.AttachToCharacterComponent, new VerticalGroup { Spacing = 8, ChildAlignment = Anchor.UpperCenter },
            bar.HealthBarArea, below,
        }.Placed(new Vector2(0.5f, 1));
        return bar;
    }

    /// <summary>A red glow that comes and goes around a panel.</summary>
    /// <param name="isOn">Whether it begins by itself.</param>
    internal static GraphicAlpha CreatePulse(bool isOn)
    {
        var glow = Kit.Stretched(Kit.Ornament("focus"));
        glow.Color = Palette.Bad.WithAlpha(0);
        var pulse = new GraphicAlpha
        {
            ImageGraphic = glow, PlayOnAwake = isOn, StartAlpha = 0, Duration = PulseSeconds, EaseType = Ease.SineInOut,
            LoopType = TweenLoop.PingPong,
        };
        glow.Object.Add(new LayoutElement { IgnoresLayout = true });
        glow.Object.Add(pulse);
        return pulse;
    }

    protected static T DressPlainly<T>(T bar) where T : HealthBar
    {
        _ = new SceneObject("HealthBar",
            new RectTransform()) { bar, new VerticalGroup { Spacing = 8 }, bar.BuildLife(), bar.BuildShields() };
        return bar;
    }

    SceneObject BuildLife()
    {
        (FillMethod, ImageProgress, HealthLabel) = (FillType.HorizontalAnchor, Kit.Ornament("bar_life"), Told());
        var life = Kit.Bar(ImageProgress).Sized(height: 30);
        life.Add(Kit.Stretched(HealthLabel));
        return life;
    }

    SceneObject BuildShields() => Kit.Row(14, BuildArmor(), BuildResistance());

    /// <summary>The fighter's head, and the level in a diamond below it.</summary>
    SceneObject BuildPicture()
    {
        var head = new Image { RaycastTarget = false };
        var diamond = new Image { RaycastTarget = false };
        PictureImage = new TWImage { Image = head };
        LevelBackgroundDiamond = new TWImage { Image = diamond };
        LevelLabel = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        LevelLabel.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        return new SceneObject("Picture", new RectTransform())
        {
            PictureImage, LevelBackgroundDiamond, Kit.Ornament("ring"),
            new SceneObject("Round",
                new RectTransform().Stretch(6, 6, 6, 6)) { new SoftMask { Sprite = Kit.Effect("disc") }, Kit.Stretched(head) },
            new SceneObject("Level", new RectTransform { SizeDelta = new Vector2(DiamondSize) })
            {
                Kit.Stretched(diamond), Kit.Stretched(LevelLabel, 4),
            }.Placed(new Vector2(0.5f, 0), new Vector2(0, -10)),
        }.Sized(PictureSize, PictureSize);
    }

    SceneObject BuildArmor()
    {
        (ArmorBar, ArmorLabel) = (Create("bar_iron", height: 24), Told());
        return Shield(Kit.Icon("SA_MenuIcons[shield]", SignSize), ArmorBar, ArmorLabel);
    }

    SceneObject BuildResistance()
    {
        (ResistanceBar, ResistanceLabel) = (Create("bar_dark", height: 24), Told());
        var sign = Kit.Icon("SA_MenuIcons[star]", SignSize);
        ResistanceIcon = new TWImage { Image = sign };
        ResistanceBar.Object.Add(ResistanceIcon);
        return Shield(sign, ResistanceBar, ResistanceLabel);
    }

    static SceneObject Shield(Image sign, ProgressBar bar, Label label)
    {
        bar.Object.Add(Kit.Stretched(label));
        return Kit.Row(6, sign, bar.Object.Growing()).Growing();
    }

    static Label Told()
    {
        var text = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        text.Wraps = false;
        text.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        return text;
    }
}
