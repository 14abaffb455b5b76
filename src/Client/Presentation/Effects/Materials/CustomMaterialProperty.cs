using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A value of a material by its name.</summary>
public sealed class CustomMaterialProperty
{
    public enum ValueType { None = 0, Float = 1, Vector = 2, Color = 3, Texture = 4 }

    public string Name { get; init; } = "";
    public ValueType Type { get; init; }
    public float ValueFloat { get; set; }
    public Vector4 ValueVector { get; set; } = Vector4.One;
    public Color ValueColor { get; set; } = Color.White;
    public Texture? ValueTexture { get; set; }

    public void Apply(PropertyBlock block)
    {
        switch (Type)
        {
            case ValueType.Float: block.Set(Name, ValueFloat); break;
            case ValueType.Vector: block.Set(Name, ValueVector); break;
            case ValueType.Color: block.Set(Name, ValueColor); break;
            case ValueType.Texture when ValueTexture != null: block.Set(Name, ValueTexture); break;
        }
    }
}
