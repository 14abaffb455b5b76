using System.Numerics;

namespace Tabletop;

/// <summary>The copies of one template: those in use, and those that wait, switched off, for their next time.</summary>
public sealed class ObjectPool
{
    static int lastSerialNumber;

    readonly List<PoolableObject> copies = [];
    readonly PoolableObject settings;

    internal ObjectPool(Template template, PoolableObject settings) => (Template, this.settings) = (template, settings);

    internal Template Template { get; }

    /// <summary>Where free copies wait; null leaves it to <see cref="ObjectPoolController.PoolParent"/>.</summary>
    internal Transform? Parent { get; set; }

    public int GetObjectCount()
    {
        copies.RemoveAll(static copy => copy.IsDestroyed);
        return copies.Count;
    }

    /// <summary>Null when all copies are in use and no more may be made. One that was used before stays where it waited unless it
    /// gets a parent.</summary>
    internal PoolableObject? Take(Transform? parent, Vector3? position, Quaternion? rotation)
    {
        var isFull = GetObjectCount() >= settings.MaxPoolSize;
        if (copies.Find(static copy => copy.IsFree) is not { } free) return isFull ? null : Make(parent, position, rotation);
        var place = free.Transform;
        var model = Template.Prototype.Transform;
        if (parent != null)
        {
            place.SetParent(parent, keepWorldPlacement: false);
            place.LocalPosition = Vector3.Zero;
            place.LocalRotation = Quaternion.Identity;
        }
        else
        {
            place.Position = position ?? model.LocalPosition;
            place.Rotation = rotation ?? model.LocalRotation;
        }
        place.LocalScale = model.LocalScale;
        free.UsageCount++;
        HandOut(free);
        return free;
    }

    internal PoolableObject Make(Transform? parent, Vector3? position, Quaternion? rotation)
    {
        var copy = ObjectPoolController.Clone(Template, parent, position, rotation).GetComponent<PoolableObject>()!;
        (copy.Pool, copy.SerialNumber) = (this, ++lastSerialNumber);
        copy.UsageCount++;
        copy.Object.Name = Template.Name;
        if (settings.DoNotDestroyOnLoad && parent == null) Engine.Current.Scenes.Keep(copy.Object);
        copies.Add(copy);
        return copy;
    }

    internal void TakeBack(PoolableObject copy)
    {
        copy.IsFree = true;
        copy.IsBeingTakenBack = copy.SendAwakeStartOnDestroyMessage;
        copy.Transform.SetParent(Parent.IfExists() ?? ObjectPoolController.PoolParent.IfExists(), keepWorldPlacement: false);
        TakeBackBelow(copy.Object, copy.SendAwakeStartOnDestroyMessage);
        copy.Object.SetActive(false);
        copy.Object.Name = "pooled:" + Template.Name;
    }

    internal void Remove(PoolableObject copy) => copies.Remove(copy);

    internal void Destroy()
    {
        foreach (var copy in copies) copy.Object.Destroy();
        copies.Clear();
    }

    void HandOut(PoolableObject copy)
    {
        copy.IsFree = false;
        copy.Object.SetActive(true);
        if (copy.SendAwakeStartOnDestroyMessage)
        {
            Lifecycle.RepeatDown(copy.Object, HookState.Created, static component => component.OnCreated());
            if (copy.Object.ActiveInHierarchy && copy.Hooks.Has(HookState.Started))
                Lifecycle.RepeatDown(copy.Object, HookState.Started, static component => component.OnStarted());
        }
        copy.Object.Name = Template.Name;
    }

    /// <summary>Copies of other pools go home on their own; everything else hears that it is over, children first.</summary>
    static void TakeBackBelow(SceneObject at, bool tells)
    {
        foreach (var child in at.Transform.Children.ToArray())
        {
            if (child.Object.GetComponent<PoolableObject>() is { Pool: { } home } pooled) home.TakeBack(pooled);
            else TakeBackBelow(child.Object, tells);
        }
        if (tells) Lifecycle.Repeat(at, HookState.Created, static component => component.OnDestroyed());
    }
}
