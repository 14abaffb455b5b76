using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Something of each type of the engine that a script can fill.</summary>
sealed class EngineTypesObject
{
    public Color MyColor { get; set; }
    public System.Drawing.Color MyColor32 { get; set; }
    public Rect MyRect { get; set; }
    public Vector2 MyVector2 { get; set; }
    public Vector3 MyVector3 { get; set; }
    public Vector4 MyVector4 { get; set; }
    public Vector3[]? MyVector3Array { get; set; }
    public List<Color>? MyColorList { get; set; }
    public Dictionary<string, Rect>? MyRectDictionary { get; set; }
}
