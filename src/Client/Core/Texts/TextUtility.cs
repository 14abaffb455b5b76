using System.Buffers.Binary;
using System.Text.RegularExpressions;

namespace Ostrevan.Client;

/// <summary>Puts markup around texts, and takes it away.</summary>
public static partial class TextUtility
{
    const string EmojiAsset = "ChatEmojisEmojiData";

    public static string Bold(string text) => $"<b>{text}</b>";
    public static string Italic(string text) => $"<i>{text}</i>";
    public static string SizeStringPrefix(int size) => $"<size=#{size}>";
    public static string SizeString(int size, object? value) => $"{SizeStringPrefix(size)}{value}</size>";
    public static string SizePercentStringPrefix(int percent) => $"<size={percent}%>";
    public static string SizePercentString(int percent, object? value) => $"{SizePercentStringPrefix(percent)}{value}</size>";

    /// <summary>Six hex digits: red, green, blue.</summary>
    public static string ColorToHex(Color color) => KnownText.Of($"{BinaryPrimitives.ReverseEndianness(color.ToRgba()) >> 8:X6}");
    public static string ColorToHex(string colorName) => ColorToHex(ColorPaletteManager.GetColor(colorName));

    public static string ColorString(Color color, object? value) => KnownText.Of($"<color=#{ColorToHex(color)}>{value}</color>");
    public static string ColorString(string colorName, object? value) => ColorString(ColorPaletteManager.GetColor(colorName), value);
    public static string ColorString(int rarityIndex, object? value) =>
        ColorString(ColorPaletteManager.GetColorForRarity(rarityIndex), value);

    // Numbers that went up or down.

    public static string GetColorNameForModifiedValue(float value) =>
        value > 0 ? "Stat_Buff" : value < 0 ? "Stat_Debuff" : "Label_Text_white";
    public static string GetColorNameForModifiedValue(int value) => GetColorNameForModifiedValue((float)value);
    public static Color GetColorForModifiedValue(float value) => ColorPaletteManager.GetColor(GetColorNameForModifiedValue(value));
    public static Color GetColorForModifiedValue(int value) => GetColorForModifiedValue((float)value);

    /// <summary>Negative numbers bring their own sign.</summary>
    public static string GetSignForValue(float value) => value > 0 ? "+" : "";
    public static string GetSignForValue(int value) => GetSignForValue((float)value);

    public static string ColorStatString(float value) => ColorStatString(value, value, includeSign: false);
    public static string ColorStatString(int value) => ColorStatString(value, value, includeSign: false);

    public static string ColorStatString(float value, float valueForColour, bool includeSign) =>
        ColorString(GetColorForModifiedValue(valueForColour), (includeSign ? GetSignForValue(value) : "") + value.Localize());

    public static string ColorStatString(int value, int valueForColour, bool includeSign) =>
        ColorString(GetColorForModifiedValue(valueForColour), (includeSign ? GetSignForValue(value) : "") + value.Localize());

    public static string ColorStatString(string valueString, float value, bool includeSign) =>
        ColorString(GetColorForModifiedValue(value), (includeSign ? GetSignForValue(value) : "") + valueString);

    public static string ColorStatString(string valueString, int value, bool includeSign) =>
        ColorStatString(valueString, (float)value, includeSign);

    // Names in the colour of their rarity.

    public static string GetColouredRarityName(int rarityIndex, bool inCapsLock = false) =>
        ColorString(rarityIndex, LocalizationManager.GetText(LocalizationCodesUtility.GetRarityName(rarityIndex, inCapsLock)));

    public static string GetColouredRarityName(RarityType rarity, bool inCapsLock = false) =>
        GetColouredRarityName((int)rarity, inCapsLock);

    public static string GetColouredItemName(string fileBase, int rarityIndex) =>
        ColorString(rarityIndex, LocalizationManager.GetText(LocalizationCodesUtility.GetItemName(fileBase)));

    public static string GetColouredItemName(string fileBase, RarityType rarity) => GetColouredItemName(fileBase, (int)rarity);
    public static string GetColouredItemName(string fileBase, ItemResource item) => GetColouredItemName(fileBase, item.CurrentRarity);

    // What is held back for the hero's level.

    public static string LevelSync(string text) => KnownText.Of($"<style=\"LevelSync\">{text}</style>");
    public static string GetLevelSync(int syncLevel, int actualLevel) => ColorTextIfLevelSync(syncLevel.Localize(), syncLevel, actualLevel);
    public static string GetLevelSync(ICollectable collectable) => GetLevelSync(collectable.Level, collectable.ActualLevel);
    public static string ColorTextIfLevelSync(string text, int syncLevel, int actualLevel) =>
        syncLevel < actualLevel ? LevelSync(text) : text;
    public static string ColorTextIfLevelSync(string text, ICollectable collectable) =>
        ColorTextIfLevelSync(text, collectable.Level, collectable.ActualLevel);

    // Chats.

    public static string ChatEmoji(string emojiFileBase, string emojiAssetName = EmojiAsset) =>
        LocalizationUtility.GetEmojiTag(emojiAssetName, "icon_" + emojiFileBase);

    public static string ChatEmoji(EmojiPackData.EmojiData? emoji) =>
        emoji == null ? "" : ChatEmoji(emoji.FileBase ?? "", emoji.EmojiAssetName ?? EmojiAsset);

    /// <summary>Takes out everything from a '&lt;' to the next '&gt;'. A '&lt;' that nothing closes is text.</summary>
    public static string RemoveTags(string text)
    {
        while (text.IndexOf('<') is >= 0 and var start && text.IndexOf('>', start) is >= 0 and var end)
            text = text.Remove(start, end - start + 1);
        return text;
    }

    /// <summary>For a text on parchment, where colours for wood can't be read.</summary>
    public static string RemoveColors(string text) => ColorTag().Replace(text, "");

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex ColorTag();

    public static string GetTextMinusTags(Label label) => RemoveTags(label.Text);
    public static string GetTextMinusTags(InputField field) => RemoveTags(field.Text);
}
