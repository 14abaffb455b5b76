using System.Numerics;

namespace Ostrevan.Client;

// Tells developers what they look at.
public static partial class BenchmarkUtilities
{
    /// <summary>The names from the root down; empty for nothing.</summary>
    public static string GetTransformName(Transform? baseTransform) => baseTransform switch
    {
        null => "",
        { Parent: { } parent } => $"{GetTransformName(parent)} => {baseTransform.Object.Name}",
        _ => baseTransform.Object.Name,
    };

    /// <summary>Who holds what, for anything that belongs to a fighter; empty for the rest.</summary>
    public static string GetCharacterDetailsFromTransform(Transform? baseTransform)
    {
        if (baseTransform?.Object.GetComponentInParent<BattleCharacterController>() is not { } fighter) return "";
        var weapon = DataManager<ItemData>.Get<WeaponData>((int)fighter.ActualWeaponId);
        var name = weapon == null ? "" : CollectableUtility.GetCollectableName(weapon.FileBase!).Localize();
        return $"\n({fighter.Object.Name}): WeaponUsed = {fighter.ActualWeaponId} ({weapon?.WeaponType ?? WeaponType.None}) - {name}";
    }

    public static float CalculateMeshSurfaceArea(Mesh? mesh)
    {
        var area = 0f;
        for (var i = 0; i + 2 < mesh?.IndexCount; i += 3) area += CalculateTriangleArea(Corner(i), Corner(i + 1), Corner(i + 2));
        return area;

        Vector3 Corner(int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }

    public static float CalculateTriangleArea(Vector3 a, Vector3 b, Vector3 c) => Vector3.Cross(b - a, c - a).Length() / 2;
}
