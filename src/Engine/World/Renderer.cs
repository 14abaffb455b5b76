namespace Tabletop;

/// <summary>Something that cameras see.</summary>
public abstract class Renderer : Component
{
    Material material = Material.Plain;
    bool isOwn;

    /// <summary>May belong to many renderers; what is changed on it changes them all.</summary>
    public Material SharedMaterial
    {
        get => material;
        set => (material, isOwn) = (value, false);
    }

    /// <summary>The renderer's own copy, made when it is first asked for.</summary>
    public Material Material
    {
        get
        {
            if (!isOwn) (material, isOwn) = (material.Copy(), true);
            return material;
        }
    }

    /// <summary>Values for this renderer over those of its material. It copies what it gets, as one block is given to many.</summary>
    public PropertyBlock? Properties
    {
        get;
        set
        {
            if (value == null) field = null;
            else (field ??= new PropertyBlock()).CopyFrom(value);
        }
    }

    /// <summary>How the material looks; writing it leaves other renderers alone.</summary>
    public Surface Surface
    {
        get => material.Surface;
        set => Material.Surface = value;
    }

    public Color Color
    {
        get => Surface.Color;
        set => Surface = Surface with { Color = value };
    }

    /// <summary>0 whole to 1 gone.</summary>
    public float Dissolve
    {
        get => Surface.Dissolve;
        set => Surface = Surface with { Dissolve = value };
    }

    /// <summary>A camera is about to see it; the last moment to change how it looks.</summary>
    public event Action? AboutToBeDrawn;

    /// <summary>The box around it in world coordinates.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>How it looks now, with everything that holds for it alone.</summary>
    protected Surface Shown => Properties == null ? material.Surface : Properties.Apply(material.Surface);

    /// <summary>Adds what is seen; called once for every camera that sees the object's layer.</summary>
    protected internal abstract void Draw(WorldPicture picture);

    internal void DrawFor(WorldPicture picture)
    {
        if (AboutToBeDrawn != null) Lifecycle.RunHook(this, static renderer => ((Renderer)renderer).AboutToBeDrawn!());
        Draw(picture);
    }

    protected internal override void OnEnabled() => Engine.World.Renderers.Add(this);
    protected internal override void OnDisabled() => Engine.World.Renderers.Remove(this);
}
