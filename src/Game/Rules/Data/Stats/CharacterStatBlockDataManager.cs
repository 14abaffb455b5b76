namespace Ostrevan;

public class CharacterStatBlockDataManager : DataManager<CharacterStatBlock>
{
    public override int BASE_ID => CharacterStatBlock.BASE_ID;

    public static void AddStatBlocks(string? statBlockDataJson, string dataHash) =>
        Instance.AddData(statBlockDataJson, dataHash);
}
