/*
 * Adds a battle modifier to a string array in which each modifier is one text entry. Apply
 * searches for an entry that starts with the minimal text of Modifier, then either appends the
 * full text or calls Merge. Derived classes change what happens to a modifier already there by
 * overriding Merge.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Adds a battle modifier to a string-array field; one that is there gets its stacks added.</summary>
public class ChangeModifierAdd : NamedChange
{
    [BlobPack] public BattleData.BattleMod Modifier;

    /// <summary>The entry that the last merge replaced.</summary>
    public string? From;

    public ChangeModifierAdd() { }

    public ChangeModifierAdd(string modifierBaseId, BattleData.BattleMod.TargetType target, int stackCount) =>
        Modifier = new BattleData.BattleMod
        {
            StatusEffectBaseId = modifierBaseId, Target = target, StackCount = stackCount,
        };

    public ChangeModifierAdd(BattleData.BattleMod modifier) => Modifier = modifier;

    /// <summary>
    /// Reads base id, target and stack count, in that order.
    /// </summary>
    public ChangeModifierAdd(string type, Queue<Token> tokens, RecipeParser parser) : base(type) =>
        Modifier = new BattleData.BattleMod(
            parser.ExpectStringWithComma(tokens), parser.ExpectStringWithComma(tokens), parser.ExpectInt(tokens));

    /// <summary>
    /// Two constructors set no field name, which leaves Hash at 0; that case is answered here
    /// without a lookup in the hash table.
    /// </summary>
    public override string ResourceType => Hash == 0 ? "" : base.ResourceType;

    public override void Apply(ChangeContext context)
    {
        // The field itself must exist, but its array may be null and then counts as empty.
        var field = context.Parent.GetStringArrayField(Hash)
            ?? throw new InvalidOperationException(string.Create(
                Invariant, $"[MID {context.Member?.MemberId}] {ResourceType} String Array does not exist!"));
        var modifiers = field.Value ?? [];
        var key = Modifier.ToStringMinimal();
        // The minimal text is only the start of an entry, so a modifier is found whatever follows
        // it. Null entries are skipped.
        var index = Array.FindIndex(
            modifiers, modifier => modifier?.StartsWith(key, StringComparison.Ordinal) == true);
        if (index < 0) field.Value = [.. modifiers, Modifier.ToString()];
        else Merge(modifiers, index);
        field.SneakySave(context.Storage);
        base.Apply(context);
    }

    public override void Stringify(StringBuilder sb, bool forLogs) => sb.Append(
        Invariant,
        $"{{{ChangeType}, \"{ResourceType}\", \"{Modifier.StatusEffectBaseId}\", \"{Modifier.Target}\", "
        + $"{Modifier.StackCount}}}");

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ResourceType\":\"{ResourceType}\",\"Modifier\":\"{Modifier}\"");
        return false;
    }

    /// <summary>Takes the modifier into the entry that is there.</summary>
    protected virtual void Merge(string[] modifiers, int index)
    {
        // Kept before the entry is overwritten. From stays null when the modifier was appended
        // instead.
        From = modifiers[index];
        var merged = Modifier;
        // An entry with 2 stacks and a change of 3 give an entry with 5.
        merged.StackCount += BattleData.BattleMod.FromString(From).StackCount;
        modifiers[index] = merged.ToString();
    }
}
