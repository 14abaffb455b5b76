using System.Numerics;

namespace Ostrevan.Client;

public static class TextAlignmentUtility
{
    /// <summary>The point of a rectangle, from (0, 0) below left, on which a text of this alignment rests.</summary>
    public static Vector3 CreatePivot(Anchor anchor) =>
        Enum.IsDefined(anchor) ? new Vector3((int)anchor % 3 / 2f, 1 - (int)anchor / 3 / 2f, 0) : new Vector3(0.5f, 0.5f, 0);
}
