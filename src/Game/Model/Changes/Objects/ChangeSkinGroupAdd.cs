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
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
