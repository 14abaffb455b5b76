using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Slides in and out again when the enemy does what it can do by itself.</summary>
public sealed class EnemyPassiveCallout : VyrnBehaviour
{
    const float Width = 450, Height = 84, FromEdge = 500, SlideSeconds = 0.25f;

    readonly Label name = Kit.Text("", FontSizes.Body, bold: true);
    readonly Image picture = new() { KeepsAspect = true, RaycastTarget = false };
    readonly TWImage icon;
    TaskHandle showing;
    Tween? way;

    public EnemyPassiveCallout() => icon = new TWImage { Image = picture };

    public float EnemyPassiveDisplayTime { get; set; } = 1;

    public SceneObject Build() => new SceneObject("PassiveCallout", new RectTransform { SizeDelta = new Vector2(Width, Height) })
    {
        this, icon, Kit.Ornament("panel"),
        new HorizontalGroup { FillsAcross = false, Padding = new Padding(18, 8), Spacing = 14, ChildAlignment = Anchor.MiddleLeft },
        new SceneObject("Icon", new RectTransform()) { picture }.Sized(52, 52), name.Object.Growing(),
    };

    /// <summary>Out of sight at once: its way depends on the window.</summary>
    public void Hide()
    {
        showing.Kill();
        way?.Stop();
        Object.Placed(new Vector2(0.5f, 1), new Vector2(3000, -300));
        // It ends at the window's edge, and leaves the gems free.
        Rectangle!.Pivot = Vector2.UnitY;
    }

    /// <summary>What is to be seen just now keeps its name until it is gone.</summary>
    public void SetData(string passiveFileBase, string passiveIconFileBase)
    {
        if (showing.IsRunning)
        {
            MecUtility.DoActionWhenDone(this, showing, () => SetData(passiveFileBase, passiveIconFileBase));
            return;
        }
        icon.SetImageAddress(passiveFileBase == "" ? "" : AssetAddressUtility.PassiveAbilityIcon(passiveIconFileBase));
        name.SetLocalizedText(passiveFileBase == "" ? "" : LocalizationCodesUtility.GetMonsterPassiveName(passiveFileBase));
    }

    /// <summary>A second one is not shown while the first one is.</summary>
    public void BeginShow() => showing = Engine.Tasks.StartSingle(ShowAsync(), showing, SingleRule.Keep, under: Object);

    IEnumerator<Wait> ShowAsync()
    {
        var y = Transform.LocalPosition.Y;
        var width = ((RectTransform)Transform.Parent!).Width;
        var outside = new Vector3(width / 1.5f, y, 0);
        Transform.LocalPosition = outside;
        yield return Wait.For(SlideTo(new Vector3(width / 2 - FromEdge, y, 0), Ease.CubicOut));
        yield return Wait.Seconds(EnemyPassiveDisplayTime);
        yield return Wait.For(SlideTo(outside, Ease.CubicIn));
        Transform.LocalPosition = outside;
    }

    Tween SlideTo(Vector3 place, Ease ease) =>
        way = Engine.Tweens.Start(Transform, Tweened.LocalPosition, place, SlideSeconds, new TweenOptions(ease));
}
