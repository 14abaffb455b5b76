namespace Ostrevan.Client;

// What is heard when a resource is revealed.
public static partial class RewardUtility
{
    static readonly Dictionary<string, string> revealSounds = new (string Sound, string[] Names)[]
    {
        ("Reward_Glyph", ["Glyph", "GlyphAccessory", "GlyphArmor", "GlyphMinion", "GlyphSpell", "GlyphWeapon"]),
        ("Reward_Scroll", [.. Series("Scroll", 0, 4)]),
        ("Reward_Shard", [.. Series("Shard", 0, 4)]),
        ("Reward_Crown", ["Crown", "CrownApple", "CrownGoogle", "CrownMicrosoft", "CrownValve"]),
        ("Reward_Key", [.. Series("ChestKey", 0, 4)]),
        ("Reward_Gem", ["Gem", "GemApple", "GemGoogle", "GemMicrosoft", "GemValve"]),
        ("Reward_Rune", [.. Series("Rune", 0, 4)]),
        ("Reward_Coin", ["Coin"]),
        ("Reward_Honor", ["Honor"]),
        ("Reward_Item", ["Item"]),
        ("Reward_Minion", ["Minion"]),
        ("Reward_Ore", ["Ore"]),
        ("Reward_Spell", ["Spell"]),
    }.SelectMany(row => row.Names, (row, name) => (name, row.Sound)).ToDictionary();

    /// <summary>Empty for a hash that names nothing.</summary>
    public static string GetResourceRevealSound(int hash) => ResourceCache.HashType.TryGetValue(hash, out var name)
        ? revealSounds.GetValueOrDefault(name, "Reward_Generic")
        : "";
}
