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

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        Then ??= SkinGroup.Unlock(Profession, SkinIndex);
        base.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
    }

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        !SkinGroup.IsUnlocked(member!, Profession, SkinIndex)
        && base.Evaluate(member, kingdom, parentWrappedResource, date);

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
