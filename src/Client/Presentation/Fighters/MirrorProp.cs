namespace Ostrevan.Client;

/// <summary>Gives a figure something to hold, which changes hands while the figure moves mirrored.</summary>
public sealed class MirrorProp : VyrnBehaviour
{
    Animator animator = null!;

    public required Template Prop { get; init; }
    public required Transform PropAttach { get; init; }
    public required Transform PropMirrorAttach { get; init; }
    public SceneObject? PropClone { get; private set; }

    protected override void OnStarted()
    {
        animator = GetComponent<Animator>()!;
        PropClone = Prop.Instantiate(PropAttach);
    }

    protected override void OnUpdate()
    {
        var hand = animator.GetBool("Mirror") ? PropMirrorAttach : PropAttach;
        if (PropClone.Exists() && PropClone.Transform.Parent != hand) PropClone.Transform.SetParent(hand, keepWorldPlacement: false);
    }
}
