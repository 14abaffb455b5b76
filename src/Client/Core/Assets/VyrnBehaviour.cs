using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The base of nearly all components of the client. It releases its assets when it is destroyed.</summary>
public abstract class VyrnBehaviour : Component, IAssetRequestor
{
    public RectTransform? CachedRectTransform => Rectangle;

    string IAssetRequestor.name => Object.Name;
    EngineObject IAssetRequestor.MyObject => this;

    protected override void OnDestroyed() => ClientAssetManager.ReleaseAssets(this);

    protected void DontDestroyOnLoad() => Engine.Scenes.Keep(Object);

    /// <summary>For managers that live through every change of scene. False for a second one, which destroys itself.</summary>
    protected bool LivesOnAsOnlyOne(Component? first)
    {
        if (first.Exists())
        {
            Object.Destroy();
            return false;
        }
        Transform.SetParent(null);
        DontDestroyOnLoad();
        return true;
    }

    /// <summary>A copy from the pool below this component, at its origin, with the template's scale.</summary>
    public SceneObject InstantiatePooledChild(Template template) => InstantiatePooledChild(template, Transform);

    public SceneObject InstantiatePooledChild(Template template, Transform? parent,
        bool keepLocalPosition = false, bool keepLocalRotation = false, bool keepLocalScale = true)
    {
        var child = ObjectPoolController.Instantiate(template);
        SetNewChildTransform(child.Transform, parent, template, keepLocalPosition, keepLocalRotation, keepLocalScale);
        return child;
    }

    public T InstantiatePooledChild<T>(Template template) where T : Component =>
        InstantiatePooledChild<T>(template, Transform);

    public T InstantiatePooledChild<T>(Template template, Transform? parent,
        bool keepLocalPosition = false, bool keepLocalRotation = false, bool keepLocalScale = true) where T : Component =>
        InstantiatePooledChild(template, parent, keepLocalPosition, keepLocalRotation, keepLocalScale).GetComponent<T>()!;

    /// <summary>A new copy below this component, at its origin, with the template's scale.</summary>
    public T InstantiateChild<T>(Template template) where T : Component => InstantiateChild<T>(template, Transform);

    public T InstantiateChild<T>(Template template, Transform? parent,
        bool keepLocalPosition = false, bool keepLocalRotation = false, bool keepLocalScale = true) where T : Component
    {
        var child = template.Instantiate();
        SetNewChildTransform(child.Transform, parent, template, keepLocalPosition, keepLocalRotation, keepLocalScale);
        return child.GetComponent<T>()!;
    }

    static void SetNewChildTransform(Transform child, Transform? parent, Template template,
        bool keepLocalPosition, bool keepLocalRotation, bool keepLocalScale)
    {
        var model = template.Prototype.Transform;
        child.SetParent(parent, keepWorldPlacement: false);
        child.LocalPosition = keepLocalPosition ? model.LocalPosition : Vector3.Zero;
        child.LocalRotation = keepLocalRotation ? model.LocalRotation : Quaternion.Identity;
        child.LocalScale = keepLocalScale ? model.LocalScale : Vector3.One;
    }
}

/// <summary>The base of components that draw or arrange something in the interface.</summary>
public abstract class VyrnUIBehaviour : VyrnBehaviour;
