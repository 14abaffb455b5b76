namespace Ostrevan.Client;

/// <summary>Gives several renderers the same values; each value can be switched off on its own.</summary>
public sealed class MaterialPropertyBlockController : VyrnBehaviour
{
    readonly PropertyBlock block = new();

    public List<Renderer> Renderers { get; init; } = [];

    /// <summary>Off, renderers keep what others have given them.</summary>
    public bool AlwaysClean { get; init; } = true;
    public List<MaterialPropertyBlockElement> Values { get; init; } = [];

    public void Refresh()
    {
        foreach (var renderer in Renderers)
        {
            if (!renderer.Exists()) continue;
            block.CopyFrom(AlwaysClean ? null : renderer.Properties);
            foreach (var value in Values)
                if (value.Exists()) value.Apply(block);
            renderer.Properties = block;
        }
    }

    protected override void OnEnabled() => Refresh();
    protected override void OnUpdate() => Refresh();

    protected override void OnDisabled()
    {
        if (!AlwaysClean) return;
        foreach (var renderer in Renderers)
            if (renderer.Exists()) renderer.Properties = null;
    }
}

/// <summary>A value that holds while the component is switched on.</summary>
public sealed class MaterialPropertyBlockElement : VyrnBehaviour
{
    public required CustomMaterialProperty Property { get; init; }

    public void Apply(PropertyBlock block)
    {
        if (IsActiveAndEnabled) Property.Apply(block);
    }
}
