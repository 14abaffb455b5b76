using System.Buffers.Binary;

namespace Ostrevan.Client;

/// <summary>Puts markup around texts.</summary>
public static class TextUtility
{
    public static string Bold(string text) => $"<b>{text}</b>";
    public static string Italic(string text) => $"<i>{text}</i>";

    /// <summary>Six hex digits: red, green, blue.</summary>
    public static string ColorToHex(Color color) => $"{BinaryPrimitives.ReverseEndianness(color.ToRgba()) >> 8:X6}";
    public static string ColorToHex(string colorName) => ColorToHex(ColorPaletteManager.GetColor(colorName));

    public static string ColorString(Color color, object? value) => $"<color=#{ColorToHex(color)}>{value}</color>";
    public static string ColorString(string colorName, object? value) => ColorString(ColorPaletteManager.GetColor(colorName), value);
    public static string ColorString(int rarityIndex, object? value) => ColorString(ColorPaletteManager.GetColorForRarity(rarityIndex), value);

    public static string GetColouredRarityName(int rarityIndex, bool inCapsLock = false) =>
        ColorString(rarityIndex, LocalizationManager.GetText(LocalizationCodesUtility.GetRarityName(rarityIndex, inCapsLock)));

    public static string GetColouredRarityName(RarityType rarity, bool inCapsLock = false) => GetColouredRarityName((int)rarity, inCapsLock);
}
