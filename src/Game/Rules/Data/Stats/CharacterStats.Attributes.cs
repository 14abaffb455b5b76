using System.Globalization;
using System.Numerics;

namespace Ostrevan;

public partial class CharacterStats
{
    /// <summary>Adds the effects of an item's rolled attributes to this block.</summary>
    /// <param name="element">The element that an attribute of an array without an index applies to.</param>
    public void AddAttributes(
        CharacterAttributes attributes, int rarityIndex, ElementType element,
        GameVariables.CharacterAttributeData? attributeData)
    {
        attributeData ??= GameVariables.Inst.CharacterAttributes;
        foreach (var (key, value) in attributes)
        {
            if (!attributeData.AttributeUnitValues.TryGetValue(key, out var unitValues))
                throw new KeyNotFoundException(
                    $"Unkown attribute {key} when attempting to get the Unit Value. "
                    + "Has this attribute been included in GameVariables?");
            var effect = attributeData.ToEffectValue(unitValues.SafeGet(rarityIndex), value);
            AddEffect(key, element, effect);
        }
    }

    void AddEffect(string key, ElementType element, float effect)
    {
        var parts = key.Split('_');
        switch (CharacterStatFields.ByName.GetValueOrDefault(parts[0]))
        {
            case StatField<float> number:
                number.Of(this) += effect;
                break;
            case StatField<int> number:
                number.Of(this) += MathUtility.Round(effect);
                break;
            case StatField<float[]?> array:
                AddToEntry(array.Of(this), EntryIndex(parts, element), effect);
                break;
            case StatField<int[]?> array:
                AddToEntry(array.Of(this), EntryIndex(parts, element), MathUtility.Round(effect));
                break;
            default:
                throw new KeyNotFoundException(
                    $"Unknown CharacterStat field {parts[0]}! Is this a valid CharacterStat?");
        }
    }

    static int EntryIndex(string[] parts, ElementType element)
    {
        if (parts.Length < 2)
            return (int)element;
        return int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var index)
            ? index
            : throw new FormatException($"{parts[1]} is not a number!");
    }

    static void AddToEntry<T>(T[]? entries, int index, T value) where T : INumber<T>
    {
        if (index >= 0 && index < entries?.Length)
            entries[index] += value;
    }
}
