using System.Text;

namespace Ostrevan;

/// <summary>Gives an item whose gear type, element and gear set the player may choose.</summary>
public class ChangeItemObjectAddWithChoice : ChangeByChoice<ChangeItemObjectAddWithChoice.ChangeChoice>
{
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

    public ChangeItemObjectAddWithChoice() { }

    public ChangeItemObjectAddWithChoice(
        int level, int rarity, int choiceKey, bool allowNonCraftables, bool canChooseGearType,
        GearType[] possibleGearTypes, bool canChooseElement, ElementType[] possibleElements, bool canChooseGearSet,
        string[] possibleGearSets) : base("Item")
    {
        Level = level;
        Rarity = rarity;
        ChoiceKey = choiceKey;
        AllowNonCraftables = allowNonCraftables.AsInt();
        CanChooseGearType = canChooseGearType.AsInt();
        PossibleGearTypes = possibleGearTypes;
        CanChooseElement = canChooseElement.AsInt();
        PossibleElements = possibleElements;
        CanChooseGearSet = canChooseGearSet.AsInt();
        PossibleGearSets = possibleGearSets;
    }

    /// <summary>Takes names, and 1 for a flag that is set.</summary>
    public ChangeItemObjectAddWithChoice(
        int level, int rarity, int choiceKey, int allowNonCraftables, int canChooseGearType,
        string[] possibleGearTypes, int canChooseElement, string[] possibleElements, int canChooseGearSet,
        string[] possibleGearSets)
        : this(
            level, rarity, choiceKey, allowNonCraftables == 1, canChooseGearType == 1,
            Array.ConvertAll(possibleGearTypes, Enum.Parse<GearType>), canChooseElement == 1,
            Array.ConvertAll(possibleElements, Enum.Parse<ElementType>), canChooseGearSet == 1, possibleGearSets) { }

    public ChangeItemObjectAddWithChoice(string type, Queue<Token> tokens, RecipeParser parser)
        : this(
            parser.ExpectIntWithComma(tokens), parser.ExpectIntWithComma(tokens), parser.ExpectIntWithComma(tokens),
            parser.ExpectIntWithComma(tokens), parser.ExpectIntWithComma(tokens),
            parser.ExpectStringArrayWithComma(tokens), parser.ExpectIntWithComma(tokens),
            parser.ExpectStringArrayWithComma(tokens), parser.ExpectIntWithComma(tokens),
            parser.ExpectStringArray(tokens)) =>
        Then = parser.SoftExpectNext(tokens, parser.ExpectResourceChangeArray);

    public bool CanChooseNonCraftables => AllowNonCraftables != 0;
    public bool CanChooseGearTypeOption => CanChooseGearType != 0;
    public bool CanChooseElementOption => CanChooseElement != 0;
    public bool CanChooseGearSetOption => CanChooseGearSet != 0;

    protected override string MissingChoice =>
        string.Create(Invariant, $"No choice data set for ChangeItemObjectAddWithChoice: {ChoiceKey}");

    protected override bool IsOpen => Then is null or [];

    /// <summary>Whether all possible gear types are of one category, that of the first.</summary>
    public bool HasSingleCategory(out GearCategory category)
    {
        if (PossibleGearTypes is not [var first, ..])
            throw new InvalidOperationException("'PossibleGearTypes' must have at least one type!");
        var common = category = first.AsGearCategory();
        return Array.TrueForAll(PossibleGearTypes, type => type.AsGearCategory() == common);
    }

    /// <summary>The items that a choice leaves.</summary>
    public ItemData[] FindItems(ChangeChoice choice, long date) => CollectableUtility.GetMatchingItemData(
        Chosen(CanChooseGearSetOption, PossibleGearSets, choice.GearSet!),
        Chosen(CanChooseGearTypeOption, PossibleGearTypes, choice.GearType),
        date, CanChooseNonCraftables);

    /// <summary>Whether the player has chosen all that is asked for. Not every set has every piece.</summary>
    public bool CanMake(ResourceChangeChoice choice, long date) =>
        ValidateChoiceData(choice) && FindItems((ChangeChoice)choice, date) is not [];

    /// <summary>The rules know sets of which nothing has been made yet.</summary>
    public void KeepSetsWithPieces(long date) => PossibleGearSets = Array.FindAll(PossibleGearSets ?? [], set =>
        CollectableUtility.GetMatchingItemData([set], PossibleGearTypes ?? [], date, CanChooseNonCraftables) is not []);

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(
            Invariant,
            $"{{{ChangeType},\"\",{Level},{Rarity},{ChoiceKey},{AllowNonCraftables},"
            + $"{CanChooseGearType},{Names(PossibleGearTypes)},{CanChooseElement},{Names(PossibleElements)},"
            + $"{CanChooseGearSet},{Names(PossibleGearSets)}");
        StringifyNextThen(sb, forLogs);
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(
            Invariant,
            $",\"ResourceType\":\"{ResourceType}\",\"ChoiceKey\":\"{ChoiceKey}\",\"Level\":{Level},\"Rarity\":{Rarity},"
            + $"\"AllowNonCraftables\":{AllowNonCraftables},"
            + $"\"CanChooseGearType\":{CanChooseGearType},\"PossibleGearTypes\":{Names(PossibleGearTypes)},"
            + $"\"CanChooseElement\":{CanChooseElement},\"PossibleElements\":{Names(PossibleElements)},"
            + $"\"CanChooseGearSet\":{CanChooseGearSet},\"PossibleGearSets\":{Names(PossibleGearSets)}");
        return true;
    }

    protected override bool Fits(ChangeChoice choice) =>
        Fits(CanChooseGearTypeOption, PossibleGearTypes, choice.GearType)
        && Fits(CanChooseElementOption, PossibleElements, choice.Element)
        && Fits(CanChooseGearSetOption, PossibleGearSets, choice.GearSet);

    protected override List<ResourceChange> CreateChanges(ChangeChoice choice, long date, RNGoddess? rng)
    {
        var elements = Chosen(CanChooseElementOption, PossibleElements, choice.Element);
        var element = CanChooseElementOption ? elements[0] : elements[rng!.Range(0, elements.Length)];

        var items = FindItems(choice, date);
        if (items.Length == 0 || (items.Length > 1 && CanChooseGearTypeOption && CanChooseGearSetOption))
            throw new InvalidOperationException(string.Create(
                Invariant, $"Invalid number of matching items ChangeItemObjectAddWithChoice: {ChoiceKey}"));

        var id = items[rng!.Range(0, items.Length)].Id;
        return [new ChangeItemObjectAdd([id]) { ItemId = id, Level = Level, Rarity = Rarity, Element = element }];
    }

    protected override void ClearOffer() => (PossibleGearTypes, PossibleGearSets, PossibleElements) = ([], [], []);

    /// <summary>Where there is nothing to choose from, any choice will do.</summary>
    static bool Fits<T>(bool canChoose, T[]? options, T chosen) =>
        !canChoose || options is [_] || options?.Contains(chosen) == true;

    /// <summary>The options that remain after the choice.</summary>
    static T[] Chosen<T>(bool canChoose, T[]? options, T chosen) =>
        canChoose && options is not [_] ? [chosen] : options ?? [];

    static string Names<T>(T[]? options) => $"[{(options ?? []).ToStringList(",", surroundWithQuotes: true)}]";

    [BlobPack]
    public class ChangeChoice : ResourceChangeChoice
    {
        [BlobPack] public GearType GearType = GearType.None;
        [BlobPack] public ElementType Element = ElementType.None;
        [BlobPack] public string? GearSet;
    }
}
