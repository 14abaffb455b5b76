using System.Numerics;

namespace Tabletop;

/// <summary>Shows things that come and go often: copies of templates that carry a <see cref="PoolableObject"/> are used again,
/// all others are made and destroyed.</summary>
public static class ObjectPoolController
{
    static PoolRegister Register => Engine.Current.Pools;
    static Dictionary<Template, ObjectPool> Pools => Register.Pools;
    static HashSet<Template> Exempt => Register.Exempt;

    /// <summary>Where free copies wait; the root of the scene when there is none.</summary>
    public static Transform? PoolParent
    {
        get => Register.Parent;
        set => Register.Parent = value;
    }

    public static bool IsDuringPreload { get; private set; }

    /// <param name="isDestroyAllExempt">Lets a pool that this call begins outlast <see cref="DestroyAllPools"/>.</param>
    public static SceneObject Instantiate(Template template, bool isDestroyAllExempt = false) =>
        Instantiate(template, null, null, null, isDestroyAllExempt);

    public static SceneObject Instantiate(Template template, Vector3 position, Quaternion rotation, bool isDestroyAllExempt = false) =>
        Instantiate(template, null, position, rotation, isDestroyAllExempt);

    /// <summary>A copy that was used before stands at the parent's origin, a new one where the template says.</summary>
    public static SceneObject Instantiate(Template template, Transform parent, bool isDestroyAllExempt = false) =>
        Instantiate(template, parent, null, null, isDestroyAllExempt);

    static SceneObject Instantiate(Template template, Transform? parent, Vector3? position, Quaternion? rotation, bool isExempt)
    {
        if (SettingsOf(template) == null) return Clone(template, parent, position, rotation);
        return GetPool(template, isExempt).Take(parent, position, rotation)?.Object ?? CloneUnpooled(template, parent, position, rotation);
    }

    public static SceneObject InstantiateWithoutPool(Template template) => CloneUnpooled(template, null, Vector3.Zero, Quaternion.Identity);

    public static SceneObject InstantiateWithoutPool(Template template, Vector3 position, Quaternion rotation) =>
        CloneUnpooled(template, null, position, rotation);

    public static SceneObject InstantiateWithoutPool(Template template, Transform parent) => CloneUnpooled(template, parent, null, null);

    /// <summary>Gives a copy back to its pool, or destroys an object that has none and sends what is pooled below it home.</summary>
    public static void Destroy(SceneObject? sceneObject)
    {
        if (!sceneObject.Exists()) return;
        var pooled = sceneObject.GetComponent<PoolableObject>();
        if (pooled is { Pool: { } home })
        {
            if (!pooled.IsFree) home.TakeBack(pooled);
            return;
        }
        if (pooled == null)
            foreach (var child in sceneObject.Transform.Children.ToArray())
            {
                child.SetParent(null);
                Destroy(child.Object);
            }
        sceneObject.Destroy();
    }

    /// <summary>Makes copies ahead, so that none is made in the heat of a battle.</summary>
    public static void Preload(Template template, Transform? poolParent = null, bool isDestroyAllExempt = false)
    {
        if (!IsPoolable(template)) return;
        if (poolParent != null) SetPoolParent(template, poolParent);
        var pool = GetPool(template, isDestroyAllExempt);
        IsDuringPreload = true;
        try
        {
            for (var missing = SettingsOf(template)!.PreloadCount - pool.GetObjectCount(); missing > 0; missing--)
                pool.TakeBack(pool.Make(null, null, null));
        }
        finally
        {
            IsDuringPreload = false;
        }
    }

    public static void Preload(IReadOnlyList<Template?> templates, Transform? poolParent = null, bool isDestroyAllExempt = false)
    {
        for (var i = 0; i < templates.Count; i++)
        {
            if (templates[i] is { } template) Preload(template, poolParent, isDestroyAllExempt);
            else Log.Warning($"PoolableObject.Preload - prefab null at {i}");
        }
    }

    /// <summary>Holds for copies that are taken back from now on.</summary>
    public static void SetPoolParent(Template template, Transform poolParent, bool isDestroyAllExempt = false)
    {
        if (IsPoolable(template)) GetPool(template, isDestroyAllExempt).Parent = poolParent;
    }

    /// <summary>Destroys all copies, those in use included.</summary>
    public static void DestroyPool(Template? template)
    {
        if (template == null) return;
        Exempt.Remove(template);
        if (Pools.Remove(template, out var pool)) pool.Destroy();
    }

    public static void DestroyPool(IEnumerable<Template?> templates)
    {
        foreach (var template in templates) DestroyPool(template);
    }

    public static void DestroyAllPools()
    {
        foreach (var template in Pools.Keys.Except(Exempt).ToArray()) DestroyPool(template);
    }

    public static void AddDestroyAllException(Template? template)
    {
        if (template != null) Exempt.Add(template);
    }

    public static void ClearDestroyAllExceptions() => Exempt.Clear();

    static ObjectPool GetPool(Template template, bool isExempt)
    {
        if (Pools.TryGetValue(template, out var pool)) return pool;
        if (isExempt) Exempt.Add(template);
        return Pools[template] = new ObjectPool(template, SettingsOf(template)!);
    }

    static PoolableObject? SettingsOf(Template template) => template.Prototype.GetComponent<PoolableObject>();

    static bool IsPoolable(Template template)
    {
        if (SettingsOf(template) != null) return true;
        Log.Warning($"Can not preload because prefab '{template.Name}' is not poolable");
        return false;
    }

    /// <summary>A copy at a place of the world, or under a parent where the template puts it.</summary>
    internal static SceneObject Clone(Template template, Transform? parent, Vector3? position, Quaternion? rotation)
    {
        var copy = template.Instantiate();
        if (parent != null) copy.Transform.SetParent(parent, keepWorldPlacement: false);
        if (position is { } place) copy.Transform.Position = place;
        if (rotation is { } turn) copy.Transform.Rotation = turn;
        return copy;
    }

    static SceneObject CloneUnpooled(Template template, Transform? parent, Vector3? position, Quaternion? rotation)
    {
        var copy = Clone(template, parent, position, rotation);
        if (copy.GetComponent<PoolableObject>() is not { } pooled) return copy;
        if (pooled.DoNotDestroyOnLoad && parent == null) Engine.Current.Scenes.Keep(copy);
        // An effect is a poolable object itself, and must still play and end.
        if (pooled.GetType() == typeof(PoolableObject)) copy.Destroy(pooled);
        return copy;
    }
}
