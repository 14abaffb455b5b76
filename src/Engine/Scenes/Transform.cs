/*
 * Holds an object's place relative to its parent and derives the world placement from it on
 * demand. Setters only flag the transform and its descendants as moved; reading ToWorld rebuilds
 * the matrix, asking the parents upward, and caches it. The tree is stored twice, as Parent and as
 * the parent's ordered child list, and SetParent keeps both in step. It also carries scene
 * membership, the destroyed mark and the active state over to the moved branch, and tells its
 * components last.
 */
using System.Numerics;

namespace Tabletop;

/// <summary>Where an object is, below which other object, and in which order among its siblings (the first is drawn
/// lowest). x points right, y up, z away from the viewer.</summary>
public class Transform : Component
{
    readonly List<Transform> children = [];
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 toWorld, fromWorld;
    /// <summary>
    /// While a transform is marked moved, its listed descendants are too, because a child's matrix
    /// is only rebuilt after its parent's. MarkMoved relies on this to stop early. Starts true, so
    /// the first read builds the matrix.
    /// </summary>
    bool isMoved = true, hasFromWorld;

    public Transform? Parent { get; private set; }
    public Items<Transform> Children => new(children);
    public int ChildCount => children.Count;

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            MarkMoved();
        }
    }

    public Vector3 LocalAngles
    {
        get => Angles.ToEuler(LocalRotation);
        set => LocalRotation = Angles.ToQuaternion(value);
    }

    /// <summary>Takes points of this object to the world.</summary>
    public Matrix4x4 ToWorld
    {
        get
        {
            // Pending layout may still shift this object or a parent, so it has to run before the
            // moved flag is tested.
            if (Object is { Scene: not null }) Engine.Layout.Flush();
            if (!isMoved) return toWorld;
            // Vectors are rows here, so factors apply from left to right: scale, rotation,
            // translation, then the parent's matrix.
            toWorld = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            // Read through the virtual property, not the field, so that an override's position
            // counts.
            toWorld.Translation = LocalPosition;
            if (Parent != null) toWorld *= Parent.ToWorld;
            isMoved = false;
            hasFromWorld = false;
            return toWorld;
        }
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        // The right-hand quaternion acts first: the own turn, then the parent's. Normalizing keeps
        // rounding errors from growing down the chain.
        get => Parent == null ? LocalRotation : Quaternion.Normalize(Parent.Rotation * LocalRotation);
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    /// <summary>Exact as long as no parent is turned and unevenly scaled at once.</summary>
    public Vector3 WorldScale => Parent == null ? LocalScale : LocalScale * Parent.WorldScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, ToWorld);

    /// <summary>The object's own coordinates of a world point. An object squeezed to nothing has none: far away.</summary>
    public Vector3 ToLocal(Vector3 world)
    {
        // Must come before the test of hasFromWorld, since rebuilding the matrix is what
        // invalidates the old inverse.
        var placement = ToWorld;
        if (!hasFromWorld)
        {
            if (!Matrix4x4.Invert(placement, out fromWorld)) return new Vector3(float.MaxValue);
            hasFromWorld = true;
        }
        return Vector3.Transform(world, fromWorld);
    }

    public void LookAt(Vector3 point) => Rotation = Angles.LookAlong(point - Position);

    /// <summary>Turns about the own up axis.</summary>
    public void Turn(float degrees) => LocalRotation *= Angles.ToQuaternion(new Vector3(0, degrees, 0));

    public Transform GetChild(int index) => children[index];

    public int SiblingIndex
    {
        get => Parent != null ? Parent.children.IndexOf(this) : Object.Scene?.IndexOf(Object) ?? 0;
        // The index counts among the siblings without this one: in A, B, C, setting A to 2 inserts
        // it behind B and C. Values outside the range are clamped, which SetAsLast relies on.
        set
        {
            if (Parent == null)
            {
                Object.Scene?.MoveTo(Object, value);
                return;
            }
            var siblings = Parent.children;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent.MarkChildrenChanged();
        }
    }

    public void SetAsFirst() => SiblingIndex = 0;
    public void SetAsLast() => SiblingIndex = int.MaxValue;

    /// <summary>Puts the object below another one, as its last child, or at the root of its scene.</summary>
    public void SetParent(Transform? parent, bool keepWorldPlacement = true)
    {
        if (parent == Parent) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"'{Object.Name}' cannot be put below itself.");
        // Read before any link changes, as these values still depend on the old parent.
        var (position, rotation, scale) = keepWorldPlacement ? (Position, Rotation, WorldScale) : default;

        // A detached branch stays in its own scene; an attached one takes the parent's, which is
        // null below a dormant parent.
        var scene = parent != null ? parent.Object.Scene : Object.Scene;
        if (parent == null) Detach(scene);
        else Attach(parent, scene);

        if (keepWorldPlacement)
        {
            var above = Parent?.WorldScale ?? Vector3.One;
            LocalScale = new Vector3(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
            Rotation = rotation;
            Position = position;
        }
        if (Object.Scene != null) TellSize();
        Object.RefreshActive();
        // Tested again because the hooks run by RefreshActive may have changed the scene.
        if (Object.Scene != null) TellParentChanged();
    }

    void Attach(Transform parent, Scene? scene)
    {
        // Needs the old Parent to find the list to leave, so it comes before the assignment.
        LeaveParent();
        Parent = parent;
        parent.children.Add(this);
        SpreadListeners();
        Settle(scene, parent.Object.IsDestroyed);
        parent.MarkChildrenChanged();
    }

    void Detach(Scene? scene)
    {
        LeaveParent();
        Parent = null;
        Settle(scene, false);
        scene?.TakeRoot(Object);
    }

    void Settle(Scene? scene, bool isDestroyed)
    {
        // A branch shares its new parent's fate: taken from a dying tree to a living parent it
        // revives, and put below a destroyed one it counts as destroyed.
        if (Object.IsDestroyed != isDestroyed) Object.MarkDestroyed(isDestroyed);
        if (Object.Scene != scene) Object.EnterScene(scene);
        MarkMoved();
        MarkResized();
    }

    /// <summary>Leaves the parent's list. <see cref="Parent"/> stays readable, so that a dying object keeps its placement.</summary>
    internal void LeaveParent()
    {
        if (Parent == null)
        {
            Object.Scene?.Forget(Object);
            return;
        }
        // Remove fails when the object has already left, as after Destroy, and the parent is then
        // not notified twice.
        if (Parent.children.Remove(this)) Parent.MarkChildrenChanged();
    }

    internal virtual void MarkChildrenChanged() { }

    internal virtual void SpreadListeners() { }

    /// <summary>For rectangles, whose size may depend on the parent's.</summary>
    internal virtual void TellSize() { }

    internal virtual void MarkResized()
    {
        foreach (var child in Children) child.MarkResized();
    }

    protected void MarkMoved()
    {
        if (isMoved) return;
        isMoved = true;
        foreach (var child in Children) child.MarkMoved();
    }

    void TellParentChanged()
    {
        foreach (var component in Object.Components)
            if (component.Hooks.Has(HookState.Created)) Lifecycle.RunHook(component, static c => c.OnParentChanged());
        foreach (var child in Children) child.TellParentChanged();
    }

    /// <summary>
    /// World scale 2 below a parent of scale 4 gives a local 0.5. Below a parent squeezed to zero
    /// no ratio exists, so the world value is kept instead of dividing by zero.
    /// </summary>
    static float Ratio(float value, float by) => by == 0 ? value : value / by;
}
