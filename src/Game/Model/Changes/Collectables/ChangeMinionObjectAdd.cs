using System.Text;

namespace Ostrevan;

/// <summary>Adds one of several minions.</summary>
public class ChangeMinionObjectAdd : ChangeCollectableObjectAdd
{
    public ChangeMinionObjectAdd(int[] minionIds) : base(ResourceCache.TypeHash["Minion"], minionIds) =>
        throw new NotImplementedException();

    public ChangeMinionObjectAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectIntArray(tokens)) => throw new NotImplementedException();

    /// <summary>0 until it is chosen.</summary>
    public int MinionId { get; set; }
    public int Level { get; set; } = -1;
    public int Rarity { get; set; } = -1;
    public bool AllowUnreleased { get; set; }
    public bool IgnoreMaxRarityLevel { get; set; }

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();

    public override void GetCollectableVariables(
        out int level, out int rarity, out int element, out int collectableId, out int flags) =>
        throw new NotImplementedException();
}
