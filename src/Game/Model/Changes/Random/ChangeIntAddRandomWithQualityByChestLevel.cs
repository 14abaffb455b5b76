/*
 * Knows only the base name of a material until Apply draws the quality, and for some materials an
 * element, to form the full name. The hash of that name selects the field, and the base class then
 * draws the amount and adds it. ChestLevel must be set before Apply.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Adds a random amount of a material whose quality depends on the level of the chest.</summary>
public class ChangeIntAddRandomWithQualityByChestLevel : ChangeIntAddRandom
{
    /// <summary>The name of the material without its quality, such as "Rune".</summary>
    public string ResourceBaseType;

    /// <summary>Set by whoever opens the chest.</summary>
    public int ChestLevel;

    /// <summary>
    /// The full name is not known yet, so no type goes to the base class and the hash is left
    /// unset.
    /// </summary>
    public ChangeIntAddRandomWithQualityByChestLevel(string type, int min, int max)
    {
        ResourceBaseType = type;
        MinValue = min;
        MaxValue = max;
    }

    public ChangeIntAddRandomWithQualityByChestLevel(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) { }

    /// <summary>Empty until the quality is drawn.</summary>
    public override string ResourceType => Hash == 0 ? "" : base.ResourceType;

    public override void Apply(ChangeContext context)
    {
        if (ChestLevel < 1)
            throw new InvalidOperationException(
                "Chest Level is not set on ChangeIntAddRandomWithQualityByChestLevel!");
        if (string.IsNullOrEmpty(ResourceBaseType)) throw new InvalidOperationException("No base Resource Type?!");
        // Must precede the base call, which uses Hash to check the field and to add to it.
        Hash = ResourceCache.TypeHash[DrawResource(context.Random!)];
        base.Apply(context);
    }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        // Logs show the drawn outcome through the base class; other text keeps the base name and
        // the range.
        if (forLogs) base.Stringify(sb, forLogs);
        else sb.Append(Invariant, $"{{{ChangeType},\"{ResourceBaseType}\",{MinValue}, {MaxValue}}}");
    }

    string DrawResource(RNGoddess rng)
    {
        // A name that contains "Relic" in any casing uses the shared "Relic" table, but the result
        // still starts with its own full name.
        var table = ResourceBaseType.Contains("Relic", StringComparison.OrdinalIgnoreCase) ? "Relic" : ResourceBaseType;
        var quality = GameVariables.Inst.GetChestResourceQualityChances(table, ChestLevel).GetRandomEntryData(rng);
        var hasElement = ResourceBaseType is "Rune" or "Scroll"
            && quality >= (int)GameVariables.Inst.ItemElementUnlockRarity;
        // The element is padded to two digits: a Rune of quality 4 with element 2 is "Rune4_02",
        // or just "Rune4" while elements are not unlocked at that quality.
        return hasElement
            ? string.Create(Invariant, $"{ResourceBaseType}{quality}_{rng.Range(0, (int)ElementType.Count):00}")
            : string.Create(Invariant, $"{ResourceBaseType}{quality}");
    }
}
