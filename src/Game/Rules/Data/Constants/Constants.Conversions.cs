using System.Globalization;

namespace Ostrevan;

public static partial class Constants
{
    public static int AsInt(this ElementType value) => (int)value;

    public static int AsInt(this PhobiaType value) => Checked((int)value, (int)PhobiaType.Count, value);
    public static int AsInt(this PlatformType value) => Checked((int)value, (int)PlatformType.Count, value);

    static int Checked(int number, int highest, Enum value) =>
        number >= 0 && number <= highest
            ? number
            : throw new ArgumentException($"No constant defined for {value}");

    public static GearTypeFlag AsFlag(this GearType gearType) => (GearTypeFlag)(1 << (int)gearType);

    public static GearTypeFlag AsFlags(this GearType[] gearTypes) =>
        gearTypes.Aggregate(GearTypeFlag.None, (flags, gearType) => flags | AsFlag(gearType));

    public static PhobiaTypeFlag AsFlag(this PhobiaType phobia) => (PhobiaTypeFlag)(AsInt(phobia) + 1);

    public static string ToStringIndex(this ElementType value) => TwoDigits((int)value);
    public static string ToStringIndex(this RarityType value) => TwoDigits((int)value);

    static string TwoDigits(int value) => value.ToString("D2", CultureInfo.InvariantCulture);

    public static ElementType ToElementType(this GemColor color) =>
        color is >= GemColor.Blue and <= GemColor.Purple ? (ElementType)color : ElementType.None;

    /// <summary>The platform whose players and purchases this one shares.</summary>
    public static PlatformType AsConsolidatedPlatform(this PlatformType platform) => platform switch
    {
        PlatformType.PS5 => PlatformType.PS4,
        PlatformType.XboxSeries => PlatformType.XboxOne,
        _ => platform,
    };
}
