namespace Ostrevan.Client;

/// <summary>For the renderer of the same object.</summary>
public sealed class RendererMaterialSelector : MaterialSelector
{
    protected override void Apply(Tabletop.Material material) => GetComponent<Renderer>()!.SharedMaterial = material;
}
