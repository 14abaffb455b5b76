namespace Ostrevan;

public class CharacterStatBlockDataManager : DataManager<CharacterStatBlock>
{
    public const string DataAddress = AssetAddressConstants.CharacterStatBlockDataJsonAddress;

    public override int BASE_ID => CharacterStatBlock.BASE_ID;

    public static void AddStatBlocks(string? statBlockDataJson, string dataHash) =>
        Instance.AddData(statBlockDataJson, dataHash);
}
