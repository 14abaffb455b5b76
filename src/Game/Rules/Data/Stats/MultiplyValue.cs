namespace Ostrevan;

/// <summary>A price that may grow with the level that is bought.</summary>
public struct MultiplyValue(float value, bool multiplyValue, int baseValue)
{
    public int BaseValue = baseValue;
    public float Value = value;

    /// <summary>Whether <see cref="Value"/> counts once for each level.</summary>
    public bool Multiply = multiplyValue;
}
