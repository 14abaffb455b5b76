using static Ostrevan.ElementAffinityType;

namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>From the colour of the damage to the colour of its target.</summary>
    public ElementAffinityType[][] ElementalDamageAffinities { get; private set; } =
    [
        //  Ice     Poison  Fire    Light   Dark
        [Normal, Low, High, Normal, Normal],
        [High, Normal, Low, Normal, Normal],
        [Low, High, Normal, Normal, Normal],
        [Normal, Normal, Normal, Normal, High],
        [Normal, Normal, Normal, High, Normal],
    ];

    public ElementAffinityType[][] ElementalManaAffinities { get; private set; } =
    [
        [High, Normal, Low, Normal, Normal],
        [Low, High, Normal, Normal, Normal],
        [Normal, Low, High, Normal, Normal],
        [Normal, Normal, Normal, High, Low],
        [Normal, Normal, Normal, Low, High],
    ];

    public float[] AffinityMultipliers { get; private set; } = [1, 0.5f, 1.5f];

    public static ElementAffinityType[]? GetElementalDamageAffinitiesForColor(ElementType color) =>
        GetElementalDamageAffinitiesForColor((int)color);

    public static ElementAffinityType[]? GetElementalDamageAffinitiesForColor(int color) =>
        Inst?.ElementalDamageAffinities is { } affinities && color >= 0 && color < affinities.Length
            ? affinities[color]
            : null;

    public static ElementAffinityType GetElementalDamageEffectivenessFromTarget(
        ElementType origin, ElementType target) =>
        GetElementalDamageEffectivenessFromTarget((int)origin, (int)target);

    public static ElementAffinityType GetElementalDamageEffectivenessFromTarget(int origin, int target) =>
        GetElementalDamageAffinitiesForColor(origin) is { } affinities && target >= 0 && target < affinities.Length
            ? affinities[target]
            : Normal;
}
