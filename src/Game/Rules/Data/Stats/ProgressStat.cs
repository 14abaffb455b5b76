namespace Ostrevan;

/// <summary>A whole number that grows from a lowest to a highest value along a curve.</summary>
[BlobPack]
public struct ProgressStatInt
{
    public int Min;
    public int Max;
    public StatCurveType Curve;

    public static int[]? EvaluateAll(ProgressStatInt[]? progressValues, float normalisedValue) =>
        progressValues == null
            ? null
            : Array.ConvertAll(progressValues, stat => ProgressStatExtention.GetValue(stat, normalisedValue));
}

/// <summary>A number with two decimals that grows from a lowest to a highest value along a curve.</summary>
[BlobPack]
public struct ProgressStatFloat
{
    public float Min;
    public float Max;
    public StatCurveType Curve;

    public static float[]? EvaluateAll(ProgressStatFloat[]? progressValues, float normalisedValue) =>
        progressValues == null
            ? null
            : Array.ConvertAll(progressValues, stat => ProgressStatExtention.GetValue(stat, normalisedValue));
}
