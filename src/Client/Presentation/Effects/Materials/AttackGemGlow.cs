namespace Ostrevan.Client;

/// <summary>Lets a skull and its eyes glow.</summary>
public sealed class AttackGemGlow : VyrnBehaviour
{
    public Renderer? SkullMesh { get; init; }
    public Color SkullGlowColor { get; set; } = Color.White;
    public string SkullGlowMaterialColorName { get; init; } = "_FresCol";
    public List<Renderer> EyeMeshes { get; init; } = [];
    public Color EyeGlowColor { get; set; } = Color.White;
    public string EyeGlowMaterialColorName { get; init; } = "_EmissionColor";

    protected override void OnUpdate()
    {
        if (SkullMesh.Exists()) SkullMesh.Material[SkullGlowMaterialColorName] = SkullGlowColor;
        foreach (var eye in EyeMeshes)
            if (eye.Exists()) eye.Material[EyeGlowMaterialColorName] = EyeGlowColor;
    }
}
