using System.Text;

namespace Ostrevan;

/// <summary>Offers several skins of which the player takes one. Applied, it gives nothing of itself: whoever claims the
/// offer applies the changes that the choice stands for.</summary>
public class ChangeSkinGroupAddWithChoice : ChangeOffer<ChangeSkinGroupAddWithChoice.ChangeChoice>
{
    [BlobPack] public ChangeSkinGroupAdd[]? PossibleSkins;

    public ChangeSkinGroupAddWithChoice() { }

    public ChangeSkinGroupAddWithChoice(int choiceKey, ResourceChange[] possibleSkins) : base("Item")
    {
        ChoiceKey = choiceKey;
        PossibleSkins = Array.ConvertAll(possibleSkins, skin => (ChangeSkinGroupAdd)skin);
    }

    public ChangeSkinGroupAddWithChoice(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectIntWithComma(tokens), parser.ExpectResourceChangeArray(tokens)) =>
        Then = parser.SoftExpectNext(tokens, parser.ExpectResourceChangeArray);

    public override bool Evaluate(ChangeContext context) =>
        (Choice == null || !SkinGroup.IsUnlocked(context.Member!, Choice.Profession, Choice.SkinIndex)) && base.Evaluate(context);

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{ChangeType},\"\",{ChoiceKey},");
        RecipeParser.Stringify((ResourceChange[])(PossibleSkins ?? []), sb, forLogs);
        StringifyNextThen(sb, forLogs);
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        var skins = string.Join(',', (PossibleSkins ?? []).Select(skin => $"\"{skin.Profession}_{skin.SkinIndex}\""));
        stringBuilder.Append(
            Invariant,
            $",\"ResourceType\":\"{ResourceType}\",\"ChoiceKey\":\"{ChoiceKey}\",\"PossibleSkins\":[{skins}]");
        return true;
    }

    /// <summary>Of a single skin, any choice is taken as made.</summary>
    protected override bool Fits(ChangeChoice choice) => PossibleSkins is [_] || Array.Exists(
        PossibleSkins ?? [], skin => skin.Profession == choice.Profession && skin.SkinIndex == choice.SkinIndex);

    protected override List<ResourceChange> CreateChanges(ChangeChoice choice, long date, RNGoddess? rng) =>
        [.. SkinGroup.Unlock(choice.Profession, choice.SkinIndex)];

    [BlobPack]
    public class ChangeChoice : ResourceChangeChoice
    {
        [BlobPack] public ProfessionType Profession = ProfessionType.None;
        [BlobPack] public int SkinIndex = -1;
    }
}
