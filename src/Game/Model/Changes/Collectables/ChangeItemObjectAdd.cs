using System.Text;

namespace Ostrevan;

/// <summary>Adds one of several items, with rolled attributes.</summary>
public class ChangeItemObjectAdd : ChangeCollectableObjectAdd
{
    /// <summary>0 until it is chosen.</summary>
    public int ItemId;
    public int Level = -1;
    public int Rarity = -1;
    public ElementType Element = ElementType.None;

    public ChangeItemObjectAdd(int[] itemIds) : base(ResourceCache.TypeHash["Item"], itemIds) =>
        throw new NotImplementedException();

    public ChangeItemObjectAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectIntArray(tokens)) => throw new NotImplementedException();

    public bool AllowUnreleased { get; set; }

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();

    public override void GetCollectableVariables(
        out int level, out int rarity, out int element, out int collectableId, out int flags) =>
        throw new NotImplementedException();
}
