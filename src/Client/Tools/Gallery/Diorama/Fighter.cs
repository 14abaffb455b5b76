using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A figure that strikes, casts and suffers, as its animations say when; and that minds being tapped.</summary>
sealed class Fighter : Component, I3DInputReceiver
{
    static readonly PropertyBlock highlight = new();

    Animator animator = null!;
    Renderer[] parts = [];
    Action? onHit, onCast;
    Magic magic = Magic.Light;

    public required string Name { get; init; }
    public Fighter Opponent { get; set; } = null!;
    public Transform Head { get; private set; } = null!;

    /// <summary>The figure was tapped.</summary>
    public event Action<Fighter>? Tapped;

    /// <summary>Something has hit it, there.</summary>
    public event Action<Fighter, Magic?>? Hurt;

    protected override void OnCreated()
    {
        animator = Object.GetComponent<Animator>()!;
        parts = [.. Object.GetComponentsInChildren<Renderer>()];
        Head = Find(ClientConstants.AnimTagHead) ?? Transform;
        highlight.Set("_FresCol", Palette.Light);
    }

    public void Strike()
    {
        onHit = () => Opponent.Suffer(null);
        animator.SetTrigger("Attack");
    }

    public void Cast(Magic spell)
    {
        magic = spell;
        onCast = Launch;
        animator.SetTrigger("Spell");
    }

    public void Dissolve(bool away) => Engine.Tweens.Start(Object, away ? 0 : 1, away ? 1 : 0, 1.2f, value =>
    {
        foreach (var part in parts) part.Dissolve = value;
    }, new TweenOptions(Ease.CubicInOut));

    public void Suffer(Magic? spell)
    {
        animator.SetTrigger("Hit");
        Hurt?.Invoke(this, spell);
    }

    public void OnClickDown() { }
    public void OnClickUp() { }
    public void OnDrag(Vector2 dragVector, PointerData pointerEventData) { }

    public void OnClick()
    {
        animator.SetTrigger("Block");
        Tapped?.Invoke(this);
    }

    public void OnEnter() => Highlight(highlight);
    public void OnExit() => Highlight(null);

    void Highlight(PropertyBlock? values)
    {
        foreach (var part in parts) part.Properties = values;
    }

    void Launch()
    {
        var hand = (Find(ClientConstants.AnimTagRightAttach) ?? Transform).Position;
        Missile.Launch(this, magic, hand, Opponent);
    }

    /// <summary>Called by the animations.</summary>
    void SpellStartEvent()
    {
        var charge = Kit.Charge(magic, 0.6f);
        charge.Transform.SetParent(Find(ClientConstants.AnimTagRightAttach) ?? Transform, keepWorldPlacement: false);
        charge.Destroy(2);
    }

    void SpellCastEvent() => Run(ref onCast);
    void HitEvent() => Run(ref onHit);

    static void Run(ref Action? once)
    {
        var action = once;
        once = null;
        action?.Invoke();
    }

    Transform? Find(string tag) => Find(Transform, tag);

    static Transform? Find(Transform at, string tag)
    {
        foreach (var child in at.Children)
            if (child.Object.Tag == tag) return child;
            else if (Find(child, tag) is { } found) return found;
        return null;
    }
}
