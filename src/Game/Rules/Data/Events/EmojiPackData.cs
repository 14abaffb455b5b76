using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

/// <summary>A set of chat pictures that a player can own.</summary>
public class EmojiPackData : IGameData
{
    public int Id;
    public string? FileBase;
    public bool IsFreePack;

    /// <summary>Below 1 for a pack that was always there.</summary>
    public long ReleaseDate;
    public EmojiData[]? Emojis;

    public int GetId() => Id;

    public bool IsReleased(long date) => ReleaseDate < 1 || date >= ReleaseDate;

    public EmojiData? GetEmoji(string? filebase) =>
        string.IsNullOrEmpty(filebase) ? null : Array.Find(Emojis!, emoji => emoji.FileBase == filebase);

    public bool TryGetEmoji(string? filebase, [NotNullWhen(true)] out EmojiData? emoji) =>
        (emoji = GetEmoji(filebase)) != null;

    public EmojiData? GetEmojiByAlias(string? alias) =>
        string.IsNullOrEmpty(alias) ? null : Array.Find(Emojis!, emoji => emoji.HasAlias(alias));

    public bool TryGetEmojiByAlias(string? alias, [NotNullWhen(true)] out EmojiData? emoji) =>
        (emoji = GetEmojiByAlias(alias)) != null;

    public List<string>? GetAllEmojiAliases() =>
        Emojis is { Length: > 0 } ? [.. Emojis.SelectMany(emoji => emoji.Aliases!)] : null;

    public int GetRowCount(int rowSize) => (int)MathF.Ceiling((float)Emojis!.Length / rowSize);

    public class EmojiData
    {
        public string? FileBase;

        /// <summary>The texts that stand for the picture in a message.</summary>
        public string[]? Aliases;
        public string? EmojiAssetName = "ChatEmojisEmojiData";

        public bool HasAlias(string? alias) => !string.IsNullOrEmpty(alias) && Array.IndexOf(Aliases!, alias) >= 0;
    }
}
