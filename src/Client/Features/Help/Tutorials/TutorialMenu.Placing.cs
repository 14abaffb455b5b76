using System.Numerics;
using static Ostrevan.Client.TransformExtensions;

namespace Ostrevan.Client;

// Where the text stands, and where the arrow points.
public partial class TutorialMenu
{
    /// <summary>Left free around the text.</summary>
    const float SafeAreaBuffer = 20;
    const float BesideTarget = 20, AboveTarget = 90, ArrowBounceStrength = 20, ArrowBounceDuration = 0.5f;

    Action? align;

    void SetupCommonTutorial(InitData data)
    {
        fade.Alpha = data.FadeEnabled ? FadeAlpha : 0;
        text.UpdateLocaliation(LocalizationUtility.ForKeys(
            LocalizationUtility.ForTurns(LocalizationCodesUtility.TutorialDescription(data.TutorialId))));
        arrow.Object.SetActive(data.ShowArrow || data is GemSwapTutorialData);
        inputBlocker.SetActive(false);
        goOn.Object.SetActive(data is HighlightTutorialData);
        PlaceText(data.CanvasPosition, data.HorizontalAlignment, data.VerticalAlignment);
        // The text may have been laid out anew.
        MecUtility.DoActionAfterDelay(this, 0, OnRectangleChanged);
    }

    void PlaceText(Vector3 target, HorizontalAlignments across, VerticalAlignments along)
    {
        align = () => AlignMessageBoxPosition(new Vector2(target.X, target.Y), across, along);
        align();
    }

    /// <summary>In a window of another shape text and arrow go where the thing stands by then.</summary>
    void Follow(SceneObject? about, InitData data)
    {
        if (!about.Exists()) return;
        var (place, along) = FindFreeSide(this, about);
        PlaceText(place, HorizontalAlignments.Center, along);
        if (data.ShowArrow) PointArrowAt((RectTransform)about.Transform, HorizontalAlignments.Center, along);
    }

    /// <summary>Below what stands in the upper half of a menu, and above all else.</summary>
    public static (Vector3 Place, VerticalAlignments Along) FindFreeSide(VyrnMenu menu, SceneObject about)
    {
        return EdgeOf(RectEdge.CenterMiddle).Y > 0 ? (EdgeOf(RectEdge.BottomCenter), VerticalAlignments.Below)
            : (EdgeOf(RectEdge.TopCenter), VerticalAlignments.Above);

        Vector3 EdgeOf(RectEdge edge) =>
            menu.Transform.ToLocal(new Vector3((about.Transform as RectTransform).GetWorldPositionFromRectTransform(edge), 0));
    }

    /// <summary>In another window the text would stand outside.</summary>
    protected override void OnRectangleChanged() => align?.Invoke();

    void AlignMessageBoxPosition(Vector2 target, HorizontalAlignments across, VerticalAlignments along)
    {
        var area = Rectangle!.Rect;
        var half = messageBox.Size / 2;
        (across, along) = Resolve(target, across, along, area, half);
        target.X += across switch { HorizontalAlignments.Right => BesideTarget + half.X,
            HorizontalAlignments.Left => -BesideTarget - half.X, _ => 0 };
        target.Y += along switch { VerticalAlignments.Above => AboveTarget + half.Y,
            VerticalAlignments.Below => -AboveTarget - half.Y, _ => 0 };
        // In a window that is too small its beginning is seen.
        messageBox.LocalPosition = new Vector3(
            MathF.Max(area.X + half.X,
                MathF.Min(MathF.Max(target.X, area.X + half.X + SafeAreaBuffer), area.Right - half.X - SafeAreaBuffer)),
            MathF.Max(area.Y + half.Y,
                MathF.Min(MathF.Max(target.Y, area.Y + half.Y + SafeAreaBuffer), area.Top - half.Y - SafeAreaBuffer)), 0);
    }

    /// <summary>Automatic keeps the text away from the rim, and beside what it is about.</summary>
    static (HorizontalAlignments, VerticalAlignments) Resolve(
        Vector2 target, HorizontalAlignments across, VerticalAlignments along, Rect area, Vector2 half)
    {
        if (across == HorizontalAlignments.Automatic) across = target.X >= area.Right - half.X ? HorizontalAlignments.Left
            : target.X <= area.X + half.X ? HorizontalAlignments.Right : HorizontalAlignments.Center;
        if (along != VerticalAlignments.Automatic) return (across, along);
        if (target.Y >= area.Top - half.Y) return (across, VerticalAlignments.Below);
        if (target.Y <= area.Y + half.Y) return (across, VerticalAlignments.Above);
        return (across, across != HorizontalAlignments.Center ? VerticalAlignments.Center : target.Y > 0
            ? VerticalAlignments.Below : VerticalAlignments.Above);
    }

    void PointArrowAt(RectTransform target, HorizontalAlignments across, VerticalAlignments along)
    {
        var (place, side) = FindArrowPlace(target, across, along);
        PointArrow(place, side);
    }

    (Vector3 Place, RectEdge Side) FindArrowPlace(RectTransform target, HorizontalAlignments across, VerticalAlignments along)
    {
        var side = SideOf(across, along, Transform.ToLocal(target.Position));
        return (Transform.ToLocal(new Vector3(target.GetWorldPositionFromRectTransform(side), 0)) with { Z = 0 }, side);
    }

    /// <summary>The edge of the target that the arrow stands at.</summary>
    RectEdge SideOf(HorizontalAlignments across, VerticalAlignments along, Vector3 place) => across switch
    {
        HorizontalAlignments.Right => RectEdge.CenterRight,
        HorizontalAlignments.Left => RectEdge.CenterLeft,
        HorizontalAlignments.Automatic when place.Y > Rectangle!.Rect.Top - messageBox.Size.Y / 2 =>
            place.X >= 0 ? RectEdge.CenterLeft : RectEdge.CenterRight,
        _ => along == VerticalAlignments.Below ? RectEdge.BottomCenter : RectEdge.TopCenter,
    };

    /// <summary>It bounces away from what it points at.</summary>
    void PointArrow(Vector3 place, RectEdge side)
    {
        var away = side switch
        {
            RectEdge.CenterLeft => -Vector3.UnitX,
            RectEdge.CenterRight => Vector3.UnitX,
            RectEdge.BottomCenter => -Vector3.UnitY,
            _ => Vector3.UnitY,
        };
        arrow.LocalAngles = AnglesAt(side);
        Engine.Tweens.Start(arrow, Tweened.LocalPosition, place, place + away * ArrowBounceStrength, ArrowBounceDuration,
            new TweenOptions(Ease.ExpoInOut, Loop: TweenLoop.PingPong));
    }

    static Vector3 AnglesAt(RectEdge side) =>
        new(0, 0, side switch { RectEdge.CenterLeft => 90, RectEdge.CenterRight => -90, RectEdge.BottomCenter => 180, _ => 0 });
}
