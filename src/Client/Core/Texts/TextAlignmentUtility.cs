using System.Numerics;

namespace Ostrevan.Client;

public static class TextAlignmentUtility
{
    /// <summary>The point of a rectangle, from (0, 0) below left, on which a text of this alignment rests.</summary>
    public static Vector3 CreatePivot(Anchor anchor) => new(ClientConstants.UI.GetPivotVectorForAnchor(anchor), 0);
}
