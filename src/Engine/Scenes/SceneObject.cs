using System.Collections;

namespace Tabletop;

/// <summary>A named object of a scene: a transform, components and children. The constructor makes a dormant object, as
/// templates do; it comes alive when it enters a scene (<see cref="Create"/>, <see cref="Awaken"/>, or by getting a
/// parent that is alive).</summary>
public sealed class SceneObject : EngineObject, IEnumerable<Component>
{
    readonly List<Component> components = [];
    bool active = true;

    /// <param name="name">Always given: otherwise Add([a, b]) would make an object of its own out of the list.</param>
    public SceneObject(string name, Transform? transform = null)
    {
        Name = name;
        Transform = transform ?? new Transform();
        if (Transform.Object != null) throw new ArgumentException($"The transform of '{name}' belongs to '{Transform.Object.Name}'.");
        Transform.Object = this;
        components.Add(Transform);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    /// <summary>The render layer that cameras and rays pick by.</summary>
    public int Layer { get; set; }
    public Transform Transform { get; }
    public Items<Component> Components => new(components);
    public SceneObject? Parent => Transform.Parent?.Object;

    /// <summary>The scene that the object lives in; null for a dormant one.</summary>
    public Scene? Scene { get; internal set; }

    /// <summary>The template that built it; null for objects made by code.</summary>
    public Template? Source { get; internal set; }

    /// <summary>The object's own switch; <see cref="SetActive"/> changes it.</summary>
    public bool ActiveSelf
    {
        get => active;
        init => active = value;
    }

    /// <summary>Whether it and all above it are switched on, in a scene.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>A new, empty, living object in the active scene or under a parent.</summary>
    public static SceneObject Create(string name, Transform? parent = null, Transform? transform = null)
    {
        var created = new SceneObject(name, transform);
        if (parent == null) return created.Awaken();
        created.Transform.SetParent(parent, keepWorldPlacement: false);
        return created;
    }

    /// <summary>Brings a dormant tree into the scene, without a parent.</summary>
    public SceneObject Awaken(Scene? scene = null)
    {
        if (Scene == null) (scene ?? Engine.Current.Scenes.Active).Add(this);
        return this;
    }

    public void SetActive(bool value)
    {
        if (active == value) return;
        active = value;
        Transform.MarkLayoutDirty();
        RefreshActive();
    }

    /// <summary>For collection initialisers: a new component joins the object; one that already has an object brings that
    /// object as a child.</summary>
    public void Add(Component component)
    {
        if (component.Object != null) Add(component.Object);
        else AddComponent(component);
    }

    public void Add(SceneObject child) => child.Transform.SetParent(Transform, keepWorldPlacement: false);

    public void Add(IEnumerable<SceneObject> children)
    {
        foreach (var child in children) Add(child);
    }

    public T AddComponent<T>() where T : Component, new() => AddComponent(new T());

    public T AddComponent<T>(T component) where T : Component
    {
        if (component.Object != null) throw new InvalidOperationException($"{component} already belongs to an object.");
        component.Object = this;
        components.Add(component);
        if (Transform is RectTransform rectangle) rectangle.NoteListener(component);
        if (component is ILayoutElement or ILayoutController) component.MarkLayoutDirty();
        if (!ActiveInHierarchy) return component;
        Lifecycle.Create(component);
        Lifecycle.Update(component);
        return component;
    }

    public T? GetComponent<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public T GetOrAddComponent<T>() where T : Component, new() => GetComponent<T>() ?? AddComponent<T>();

    /// <summary>Destroys the object and everything below it. It counts as missing at once; its last hooks run at the end of
    /// the frame.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        Transform.LeaveParent();
        MarkDestroyed(true);
        if (Scene == null) return;
        Scene.Forget(this);
        Engine.Current.Lifecycle.Bury(this);
    }

    public void Destroy(float seconds) => Engine.Current.Lifecycle.Doom(this, seconds);

    /// <summary>Destroys one component and leaves the object.</summary>
    public void Destroy(Component component)
    {
        if (component.IsDestroyed) return;
        if (component is Transform) throw new InvalidOperationException("A transform ends with its object only.");
        component.IsDestroyed = true;
        Engine.Current.Lifecycle.Bury(component);
        components.Remove(component);
    }

    /// <summary>A dying tree can lose a branch to a living parent before its last hooks have run; the branch lives on.</summary>
    internal void MarkDestroyed(bool destroyed)
    {
        IsDestroyed = destroyed;
        foreach (var component in components) component.IsDestroyed = destroyed;
        foreach (var child in Transform.Children) child.Object.MarkDestroyed(destroyed);
    }

    internal void EnterScene(Scene? scene)
    {
        Scene = scene;
        Transform.MarkLayoutDirty();
        foreach (var child in Transform.Children) child.Object.EnterScene(scene);
    }

    /// <summary>Works out anew whether the tree is switched on, and runs the hooks that follow from it.</summary>
    internal void RefreshActive()
    {
        var isActive = active && Scene != null && (Parent == null || Parent.ActiveInHierarchy);
        if (isActive == ActiveInHierarchy) return;
        SpreadActive(isActive);
        if (isActive) Lifecycle.Activate(this);
        else Lifecycle.Deactivate(this);
    }

    void SpreadActive(bool parentIsActive)
    {
        var isActive = parentIsActive && active;
        if (isActive == ActiveInHierarchy) return;
        ActiveInHierarchy = isActive;
        foreach (var child in Transform.Children) child.Object.SpreadActive(isActive);
    }

    public IEnumerator<Component> GetEnumerator() => components.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    public override string ToString() => Name;
}
