using System.Text;

namespace Ostrevan;

/// <summary>Gives an item whose gear type, element and gear set the player may choose.</summary>
public class ChangeItemObjectAddWithChoice : NamedChange, IResourceChangeWithChoice
{
    [BlobPack] public int ChoiceKey;
    [BlobPack] public int Level;
    [BlobPack] public int Rarity;

    // Flags on the wire: any value but 0 is set.
    [BlobPack] public int AllowNonCraftables;
    [BlobPack] public int CanChooseGearType;
    [BlobPack] public GearType[]? PossibleGearTypes;
    [BlobPack] public int CanChooseElement;
    [BlobPack] public ElementType[]? PossibleElements;
    [BlobPack] public int CanChooseGearSet;
    [BlobPack] public string[]? PossibleGearSets;
    [BlobPack] public ChangeChoice? Choice;

    public ChangeItemObjectAddWithChoice() { }

    public ChangeItemObjectAddWithChoice(
        int level, int rarity, int choiceKey, bool allowNonCraftables, bool canChooseGearType,
        GearType[] possibleGearTypes, bool canChooseElement, ElementType[] possibleElements, bool canChooseGearSet,
        string[] possibleGearSets) : base("Item")
    {
        Level = level;
        Rarity = rarity;
        ChoiceKey = choiceKey;
        AllowNonCraftables = allowNonCraftables ? 1 : 0;
        CanChooseGearType = canChooseGearType ? 1 : 0;
        PossibleGearTypes = possibleGearTypes;
        CanChooseElement = canChooseElement ? 1 : 0;
        PossibleElements = possibleElements;
        CanChooseGearSet = canChooseGearSet ? 1 : 0;
        PossibleGearSets = possibleGearSets;
    }

    public ChangeItemObjectAddWithChoice(
        int level, int rarity, int choiceKey, int allowNonCraftables, int canChooseGearType,
        string[] possibleGearTypes, int canChooseElement, string[] possibleElements, int canChooseGearSet,
        string[] possibleGearSets) : base("Item") => throw new NotImplementedException();

    public ChangeItemObjectAddWithChoice(string type, Queue<Token> tokens, RecipeParser parser) : base("Item") =>
        throw new NotImplementedException();

    public override string ResourceType => Hash < 1 ? "" : base.ResourceType;

    public bool CanChooseNonCraftables => AllowNonCraftables != 0;
    public bool CanChooseGearTypeOption => CanChooseGearType != 0;
    public bool CanChooseElementOption => CanChooseElement != 0;
    public bool CanChooseGearSetOption => CanChooseGearSet != 0;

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

    /// <summary>Whether all possible gear types are of one category, that of the first.</summary>
    public bool HasSingleCategory(out GearCategory category) => throw new NotImplementedException();

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();

    [BlobPack]
    public class ChangeChoice : ResourceChangeChoice
    {
        [BlobPack] public GearType GearType = GearType.None;
        [BlobPack] public ElementType Element = ElementType.None;
        [BlobPack] public string? GearSet;
    }
}
