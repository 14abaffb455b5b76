using System.Text;

namespace Ostrevan;

/// <summary>Offers several skins of which the player takes one.</summary>
public class ChangeSkinGroupAddWithChoice : NamedChange, IResourceChangeWithChoice
{
    [BlobPack] public int ChoiceKey;
    [BlobPack] public ChangeSkinGroupAdd[]? PossibleSkins;
    [BlobPack] public ChangeChoice? Choice;

    public ChangeSkinGroupAddWithChoice() { }

    public ChangeSkinGroupAddWithChoice(int choiceKey, ResourceChange[] possibleSkins) : base("Item")
    {
        ChoiceKey = choiceKey;
        PossibleSkins = Array.ConvertAll(possibleSkins, skin => (ChangeSkinGroupAdd)skin);
    }

    public ChangeSkinGroupAddWithChoice(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectIntWithComma(tokens), parser.ExpectResourceChangeArray(tokens)) =>
        Then = parser.SoftExpectNext(tokens, parser.ExpectResourceChangeArray);

    public override string ResourceType => Hash < 1 ? "" : base.ResourceType;

    public int GetChoiceKey => ChoiceKey;

    public void InvalidateChoice() => Choice = null;

    public bool ValidateChoiceData(ResourceChangeChoice? choiceData) => throw new NotImplementedException();

    public bool SetAndValidateChoiceData(ResourceChangeChoice? choiceData)
    {
        if (ValidateChoiceData(choiceData)) Choice = (ChangeChoice)choiceData!;
        return Choice != null;
    }

    public List<ResourceChange>? CreateResourceChangeWithoutChoice(
        ResourceChangeChoice? choiceData, long date, RNGoddess? rng) => throw new NotImplementedException();

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();

    [BlobPack]
    public class ChangeChoice : ResourceChangeChoice
    {
        [BlobPack] public ProfessionType Profession = ProfessionType.None;
        [BlobPack] public int SkinIndex = -1;
    }
}
