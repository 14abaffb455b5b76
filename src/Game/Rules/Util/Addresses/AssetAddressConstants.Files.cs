namespace Ostrevan;

// Groups of assets that are loaded together, and the data and script files.
public static partial class AssetAddressConstants
{
    public const string LuaStatusEffectDictionaryAddress = "Lua/StatusEffectDictionary";
    public const string ShopProductData = "GameData/ShopProductData.json";
    public const string CreditsAddress = "GameData/Credits.txt";
    public const string VariableDataJsonAddress = "GameData/GameVariables.json";
}
