using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class LevelUpBanner
{
    /// <summary>Long enough for who has looked away after the battle. A press hurries it.</summary>
    const float Seconds = 5.5f;
    const float MedalSize = 190, FigureHeight = 110, WordsTop = -330, Margin = 30, MedalLands = 0.6f;

    /// <summary>With room for a jump.</summary>
    static readonly Vector2 figureSize = new(1000, 840);

    public static LevelUpBanner Create()
    {
        Label number = Kit.Text("", 84, bold: true, alignment: Anchor.MiddleCenter),
            text = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter);
        number.Look = text.Look = new TextLook(Outline: 6, OutlineColor: Palette.Night);
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var stars = RewardShine.CreateStars();
        var words = Kit.Panel(text).Placed(new Vector2(0.5f, 0.5f), new Vector2(0, WordsTop));
        var banner = new LevelUpBanner
        {
            Stars = new DelayMenuTransition { Delay = MedalLands, DelayedTransition = new PlayUIParticleMenuTransition { Effect = stars } },
            Words = (RectTransform)words.Transform, Plaque = new RectTransform().Stretch(),
            LevelUpGroup = new SceneObject("LevelUp", new RectTransform()), LevelUpAnimator = new Animator { Controller = celebration },
            Figure = ConversationCharacterLoader.Create(fieldOfViewAdjustment: 6), LevelUpCanvasGroup = group,
            LevelUpNumberLabel = number, LevelUpLabel = text,
        };
        ((RectTransform)banner.Figure.Object.Transform).SizeDelta = figureSize;
        var medal = Part("Medal", "SA_CommonComponents[ring]", MedalSize, new Vector2(0, WordsTop + MedalSize / 2));
        medal.Add(Kit.Stretched(number).Object);
        medal.Add(banner.Stars);
        medal.Add(banner.Stars.DelayedTransition!);
        banner.Words.Pivot = new Vector2(0.5f, 1);
        words.Add(new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred });
        _ = new SceneObject("LevelUpBanner", new RectTransform { SizeDelta = Vector2.Zero })
        {
            banner, new LayoutElement { IgnoresLayout = true }, banner.LevelUpGroup,
        };
        foreach (var part in (Component[])[group.CanvasGroup, group, banner.LevelUpAnimator, new LayoutElement { IgnoresLayout = true }])
            banner.LevelUpGroup.Add(part);
        foreach (var part in (SceneObject[])
        [
            new("Night", new RectTransform().Stretch()) { new Image { Color = Palette.Night.WithAlpha(0.88f), RaycastTarget = false } },
            Part("Rays", "SA_Results[rays]", 1400, new Vector2(0, FigureHeight)),
            banner.Figure.Object.Placed(new Vector2(0.5f), new Vector2(0, FigureHeight)),
            new("Plaque", banner.Plaque)
            {
                stars.Object.Parent!.Placed(new Vector2(0.5f), new Vector2(0, WordsTop + MedalSize / 2)), words, medal,
            },
        ]) banner.LevelUpGroup.Add(part);
        banner.LevelUpGroup.SetActive(false);
        return banner;
    }

    /// <summary>What opens at once may be much: then it stands higher, so that the window shows all of it.</summary>
    void PlaceWords()
    {
        var below = Engine.Screen.Height / 2f + WordsTop - Margin;
        Plaque.AnchoredPosition = new Vector2(0, MathF.Max(0, LayoutWishes.Preferred(Words, 1) - below));
    }

    static SceneObject Part(string name, string sprite, float size, Vector2 place) =>
        new SceneObject(name,
            new RectTransform { SizeDelta = new Vector2(size) }) { new Image { Sprite = Kit.Sprite(sprite), RaycastTarget = false } }
            .Placed(new Vector2(0.5f), place);

    static AnimationClip Celebrate()
    {
        var small = PartPose.Rest with { Scale = new Vector3(0.3f, 0.3f, 1) };
        return new AnimationClip(Celebration, Seconds, loops: false, new Dictionary<string, PoseKey[]>
        {
            ["Character"] = [new(0, PartPose.Rest with { Scale = new Vector3(0.6f) }), new(0.5f, PartPose.Rest, Ease.BackOut)],
            ["Medal"] = [new(0.3f, small), new(MedalLands, PartPose.Rest, Ease.BackOut)],
            ["Rays"] = [new(0, small), new(0.5f, PartPose.Rest, Ease.CubicOut),
                new(Seconds, PartPose.Rest with { Turn = new Vector3(0, 0, 50) }, Ease.Linear)],
        }, []);
    }
}
