/*
 * Turns a profession and a skin index into follow-on changes that set the ownership flag for each
 * of the two bodies, and leaves applying them to the base class. Evaluate refuses when the skin is
 * already unlocked.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Unlocks one skin of a hero class, for both bodies of the class.</summary>
public class ChangeSkinGroupAdd : NamedChange
{
    [BlobPack] public ProfessionType Profession;
    [BlobPack] public int SkinIndex;

    public ChangeSkinGroupAdd() { }

    public ChangeSkinGroupAdd(ProfessionType profession, int skinIndex) : base("SkinGroup") =>
        (Profession, SkinIndex) = (profession, skinIndex);

    public ChangeSkinGroupAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(Enum.Parse<ProfessionType>(parser.ExpectStringWithComma(tokens)), parser.ExpectInt(tokens)) { }

    public override string ResourceType => Hash == 0 ? "" : base.ResourceType;

    public override void Apply(ChangeContext context)
    {
        // Follow-ons that are already there are kept. Otherwise Inquisitor with index 3 gives two
        // flag changes, one for Inquisitor_Male and one for Inquisitor_Golem, both with index 3.
        Then ??= SkinGroup.Unlock(Profession, SkinIndex);
        base.Apply(context);
    }

    /// <summary>
    /// One unlocked body is enough for IsUnlocked, and so for a refusal here.
    /// </summary>
    public override bool Evaluate(ChangeContext context) =>
        !SkinGroup.IsUnlocked(context.Member!, Profession, SkinIndex) && base.Evaluate(context);

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        sb.Append(Invariant, $"{{{ChangeType}, \"\", \"{Profession}\", {SkinIndex}}}");

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(
            Invariant,
            $",\"ResourceType\":\"{ResourceType}\",\"ProfessionName\":\"{Profession}\",\"SkinIndex\":{SkinIndex}");
        return false;
    }
}
