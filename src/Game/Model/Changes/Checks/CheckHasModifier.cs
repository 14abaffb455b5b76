/*
 * Searches a string array field of the parent for an entry that begins with the minimal text of
 * Modifier.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Holds when a list of battle modifiers has one, whatever its stack count.</summary>
public class CheckHasModifier : NamedChange
{
    [BlobPack] public BattleData.BattleMod Modifier;

    public CheckHasModifier() { }

    public CheckHasModifier(int hash) : base(hash) { }

    /// <summary>
    /// Arguments are evaluated left to right, so the token with the comma is consumed first. The
    /// final 0 is not read from the recipe.
    /// </summary>
    public CheckHasModifier(string type, Queue<Token> tokens, RecipeParser parser) : base(type) =>
        Modifier = new BattleData.BattleMod(parser.ExpectStringWithComma(tokens), parser.ExpectString(tokens), 0);

    /// <summary>
    /// A zero hash gives an empty name without asking the base for one.
    /// </summary>
    public override string ResourceType => Hash == 0 ? "" : base.ResourceType;

    /// <summary>
    /// A missing array makes the check fail, and null entries are skipped, since null == true is
    /// false. The prefix comparison is ordinal, so case matters.
    /// </summary>
    public override bool Evaluate(ChangeContext context)
    {
        var modifier = Modifier.ToStringMinimal();
        return context.Parent.GetStringArray(ResourceType) is { } entries
            && Array.Exists(entries, entry => entry?.StartsWith(modifier, StringComparison.Ordinal) == true)
            && base.Evaluate(context);
    }

    public override void Stringify(StringBuilder sb, bool forLogs) => sb.Append(
        Invariant,
        $"{{{ChangeType},\"{ResourceType}\",\"{Modifier.StatusEffectBaseId}\", \"{Modifier.Target}\"}}");

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(
            Invariant, $",\"ResourceType\":\"{ResourceType}\",\"Modifier\":\"{Modifier.ToStringMinimal()}\"");
        return false;
    }
}
