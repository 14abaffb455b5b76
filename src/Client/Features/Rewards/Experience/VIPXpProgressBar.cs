using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The way to the next VIP level, which is celebrated when it comes.</summary>
public sealed class VIPXpProgressBar : ProgressBar
{
    public Image? LevelFrame { get; set; }
    public Label? LevelLabel { get; set; }
    public Label? MaxLevelLabel { get; set; }
    public ParticleSystem? LevelUpEffect { get; set; }
    public CanvasGroup? CanvasGroup { get; set; }

    public float Alpha
    {
        get => CanvasGroup?.Alpha ?? 1;
        set
        {
            if (CanvasGroup.Exists()) CanvasGroup.Alpha = value;
        }
    }

    /// <summary>A shield with the level, and the bar beside it.</summary>
    public static VIPXpProgressBar Create(float width = 360)
    {
        const float size = 64;
        var frame = new Image { Sprite = Kit.Sprite("SA_CommonComponents[ring]"), RaycastTarget = false };
        var level = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
        ((RectTransform)level.Transform).Stretch(8, 8, 8, 8);
        var bar = Dress(new VIPXpProgressBar { LevelFrame = frame, LevelLabel = level, CanvasGroup = new CanvasGroup() }, "bar_brass",
            width, 30, isTold: true);
        var place = new RectTransform { AnchorMin = new Vector2(0, 0.5f), AnchorMax = new Vector2(0, 0.5f), SizeDelta = new Vector2(size) };
        bar.Object.Add(bar.CanvasGroup!);
        bar.LevelUpEffect = RewardShine.CreateSparkle();
        bar.LevelUpEffect.Scale = 0.6f;
        bar.Object.Add(new SceneObject("Level", place) { frame, level.Object, bar.LevelUpEffect.Object.Parent! });
        bar.MaxLevelLabel = CreateText("[MAX_LEVEL]");
        ((RectTransform)bar.MaxLevelLabel.Transform).Stretch(size / 2, 0, 8, 0);
        bar.MaxLevelLabel.Object.SetActive(false);
        bar.Object.Add(bar.MaxLevelLabel.Object);
        return bar;
    }

    /// <param name="level">Players count from 1.</param>
    public void SetLevel(int level) => LevelLabel?.SetLocalizedText(level + 1);

    public void SetMaxLevel()
    {
        Initialise(1, 1);
        TextValue?.Object.SetActive(false);
        MaxLevelLabel?.Object.SetActive(true);
    }

    /// <summary>Under the badge: a bar that reaches its value ends what runs under itself.</summary>
    public TaskHandle PlayLevelUpEffect(int newLevel) => Engine.Tasks.Start(
        LevelUpShow.PlayAsync(LevelLabel, LevelFrame, LevelUpEffect, () => SetLevel(newLevel)), under: LevelFrame?.Object);
}
