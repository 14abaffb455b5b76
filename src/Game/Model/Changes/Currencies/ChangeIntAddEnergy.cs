/*
 * Adds to the energy field, or to EnergyMax, while keeping the token's name for the text and JSON
 * forms.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Adds energy and remembers the token that it came from, for displays.</summary>
public class ChangeIntAddEnergy : ChangeIntAdd
{
    [BlobPack] public string TokenType = "";

    public ChangeIntAddEnergy() { }

    public ChangeIntAddEnergy(string tokenType, int value) : base("Energy", value) => TokenType = tokenType;

    /// <summary>
    /// The suffix, matched with case, picks the field; the full token type is kept, and Stringify
    /// writes it in place of the field's name.
    /// </summary>
    public ChangeIntAddEnergy(string tokenType, Queue<Token> tokens, RecipeParser parser)
        : base(tokenType.EndsWith("Max", StringComparison.Ordinal) ? "EnergyMax" : "Energy", tokens, parser) =>
        TokenType = tokenType;

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        sb.Append(Invariant, $"{{{ChangeType},\"{TokenType}\",{Value}}}");

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(
            Invariant, $",\"ResourceType\":\"{ResourceType}\",\"TokenType\":\"{TokenType}\",\"Value\":{Value}");
        return false;
    }
}
