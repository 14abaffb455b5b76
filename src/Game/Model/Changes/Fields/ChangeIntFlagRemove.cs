/*
 * Clears the bits of Value in an int field: 7 with a Value of 2 becomes 5, and a missing field is
 * created as 0.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Clears bits of an int field. It has no JSON form.</summary>
public class ChangeIntFlagRemove : ChangeIntField
{
    public ChangeIntFlagRemove() { }

    public ChangeIntFlagRemove(ResourceName type, int value) : base(type, value) { }

    public ChangeIntFlagRemove(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    protected override string ValueSeparator => ", ";

    /// <summary>
    /// Throws, so such a change must not reach the JSON writer.
    /// </summary>
    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw NoWriter();

    protected override int NewValue(int? current) => (current ?? 0) & ~Value;
}
