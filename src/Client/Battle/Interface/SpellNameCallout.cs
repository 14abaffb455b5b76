using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Tells which spell the enemy casts: its name comes in from the right, drifts across the middle, and leaves.</summary>
public sealed class SpellNameCallout : VyrnBehaviour
{
    const float SpellInDuration = 0.5f, SpellTextWaitDuration = 1.25f, SpellOutDuration = 0.2f, EnemySpellNameMovementRadius = 100;

    readonly Label name = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter);
    readonly Image background = new() { Mode = ImageMode.Sliced, RaycastTarget = false }, left = End(), right = End();
    TaskHandle shown;
    Tween? way;
    bool isLeaving;

    public SceneObject Build()
    {
        var callout = new SceneObject("SpellName",
            new RectTransform { SizeDelta = new Vector2(520, 84) }) { this, background, Kit.Stretched(name, 20) };
        callout.Add(left.Object.Placed(new Vector2(0, 0.5f)));
        callout.Add(right.Object.Placed(new Vector2(1, 0.5f), new Vector2(42, 0)));
        callout.SetActive(false);
        return callout;
    }

    public void Show(string spellName, ManaSourceType manaSource)
    {
        name.SetLocalizedText(spellName);
        SetSpellCalloutBackground((int)manaSource);
        Object.SetActive(true);
        shown = Engine.Tasks.StartSingle(ShowAsync(), shown, under: Object);
    }

    /// <summary>Leaves early.</summary>
    public void Close()
    {
        if (!shown.IsRunning || isLeaving) return;
        shown.Kill();
        shown = Engine.Tasks.Start(LeaveAsync(), under: Object);
    }

    void SetSpellCalloutBackground(int colorType)
    {
        // The left end has a picture of its own, which is an arrow: it points at spells.
        AssetAddressUtility.SpellCalloutBackground(colorType, out var box, out _, out var end);
        (background.Sprite, left.Sprite, right.Sprite) = (Kit.Sprite(box), Kit.Sprite(end), Kit.Sprite(end));
        left.Transform.LocalScale = new Vector3(-1, 1, 1);
    }

    IEnumerator<Wait> ShowAsync()
    {
        isLeaving = false;
        Transform.LocalPosition = new Vector3(Engine.Screen.Width, 0, 0);
        yield return Wait.For(MoveTo(EnemySpellNameMovementRadius, SpellInDuration, Ease.ExpoOut));
        yield return Wait.For(MoveTo(-EnemySpellNameMovementRadius, SpellTextWaitDuration, Ease.Linear));
        yield return Wait.For(LeaveAsync());
    }

    IEnumerator<Wait> LeaveAsync()
    {
        isLeaving = true;
        yield return Wait.For(MoveTo(-Engine.Screen.Width, SpellOutDuration, Ease.CubicIn));
        Object.SetActive(false);
    }

    Tween MoveTo(float x, float seconds, Ease ease)
    {
        way?.Stop();
        return way = Engine.Tweens.Start(Transform, Tweened.LocalPosition, new Vector3(x, 0, 0), seconds, new TweenOptions(ease));
    }

    static Image End()
    {
        var end = new Image { RaycastTarget = false };
        _ = new SceneObject("End", new RectTransform { SizeDelta = new Vector2(42, 84) }) { end };
        return end;
    }
}
