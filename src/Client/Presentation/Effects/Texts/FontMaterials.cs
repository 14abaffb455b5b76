namespace Ostrevan.Client;

/// <summary>The paints of texts that belong to an element, by the address that <see cref="AssetAddressUtility.ElementFontMaterial(int)"/>
/// tells.</summary>
public sealed class FontMaterials : IAssetSource
{
    const string Face = "_FaceColor", Outline = "_OutlineColor";
    static readonly Color shade = Color.Parse("1a0c14");

    static readonly Dictionary<string, Magic> paints = Magic.Elements
        .Index().ToDictionary(entry => AssetAddressUtility.ElementFontMaterial(entry.Index), entry => entry.Item);

    public bool Exists(string address) => paints.ContainsKey(address);

    public EngineObject Create(string address) => new Tabletop.Material(address)
    {
        [Face] = paints[address].Bright, [Outline] = Color.Lerp(paints[address].Color, shade, 0.7f),
    };

    internal static void Paint(Label label, Tabletop.Material material)
    {
        label.Tint = material[Face];
        label.Look = label.Look with { OutlineColor = material[Outline] };
    }
}
