using System.Text;

namespace Ostrevan;

/// <summary>Adds a random amount of a material whose quality depends on the level of the chest.</summary>
public class ChangeIntAddRandomWithQualityByChestLevel : ChangeIntAddRandom
{
    /// <summary>The name of the material without its quality, such as "Rune".</summary>
    public string ResourceBaseType;

    /// <summary>Set by whoever opens the chest.</summary>
    public int ChestLevel;

    public ChangeIntAddRandomWithQualityByChestLevel(string type, int min, int max)
    {
        ResourceBaseType = type;
        (MinValue, MaxValue) = (min, max);
    }

    public ChangeIntAddRandomWithQualityByChestLevel(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) { }

    /// <summary>Empty until the quality is drawn.</summary>
    public override string ResourceType => Hash == 0 ? "" : base.ResourceType;

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();
}
