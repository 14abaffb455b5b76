using System.Numerics;

namespace Tabletop;

/// <summary>Marks a static method without parameters that builds a template: a dormant tree with its components and
/// typed references. Its address is how data and code name it.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string address) : Attribute
{
    public string Address { get; } = address;
}

/// <summary>Something that can be put into a scene many times. Every copy is built anew by the same method, so references
/// and event bindings always point into the copy.</summary>
public class Template(string name, Func<SceneObject> build) : EngineObject
{
    SceneObject? prototype;

    public string Name { get; } = name;

    /// <summary>A dormant copy to read from: sizes, colours, counts. What is written to its root's scale holds for new copies.</summary>
    public SceneObject Prototype => prototype ??= Build();

    /// <summary>A living copy. Under a parent it keeps the template's scale and gets local position 0 and no rotation; its
    /// created hooks run even when the parent is inactive.</summary>
    public SceneObject Instantiate(Transform? parent = null)
    {
        var copy = Build();
        copy.Name = Name + "(Clone)";
        copy.Source = this;
        if (prototype != null) copy.Transform.LocalScale = prototype.Transform.LocalScale;
        copy.Awaken();
        if (parent == null) return copy;
        copy.Transform.SetParent(parent, keepWorldPlacement: false);
        if (copy.Transform is not RectTransform) copy.Transform.LocalPosition = Vector3.Zero;
        copy.Transform.LocalRotation = Quaternion.Identity;
        return copy;
    }

    /// <summary>A dormant copy.</summary>
    public SceneObject Build()
    {
        try
        {
            return build();
        }
        catch (Exception exception)
        {
            throw new InvalidOperationException($"The template '{Name}' cannot be built: {exception.Message}", exception);
        }
    }
}

/// <summary>A template by the component that its users want.</summary>
public sealed class Template<T>(string name, Func<T> build) : Template(name, () => build().Object) where T : Component
{
    public T PrototypeComponent => Prototype.GetComponent<T>()!;

    public new T Instantiate(Transform? parent = null) => base.Instantiate(parent).GetComponent<T>()!;
}
