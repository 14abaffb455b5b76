using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Where the hero stands in the hub: dragging turns the figure, and a press is answered.</summary>
public sealed class HeroTouch(CharacterPreviewDisplay preview) : Graphic, IPointerClick, IDrag
{
    const float DegreesPerUnit = 0.45f;

    static readonly string[] answers = ["SpellBuff", "Attack", "Block"];

    int next;

    public void OnPointerClick(PointerData pointer)
    {
        if (!pointer.IsDragging) preview.CharacterAnimator?.SetTrigger(answers[next++ % answers.Length]);
    }

    public void OnDrag(PointerData pointer)
    {
        if (preview.CharacterInstance?.Transform is { } figure) figure.LocalAngles += new Vector3(0, -pointer.Delta.X * DegreesPerUnit, 0);
    }

    protected override void Draw(Painter painter) { }
}
