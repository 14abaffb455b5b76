namespace Ostrevan.Client;

/// <summary>The texts of the game's content by their addresses, and which of them carry a label.</summary>
public sealed class TextAssetSource(Content content) : IAssetSource
{
    const string ScriptFolder = "Lua/", SharedScripts = ScriptFolder + "Shared", StatusEffects = ScriptFolder + "StatusEffects";
    const string CoreTexts = "_Core_", ConversationTexts = "_Conv_";

    public bool Exists(string address) => address == AssetAddressConstants.LuaStatusEffectDictionaryAddress
        ? content.List(StatusEffects, ".lua").Any()
        : content.Exists(PathOf(address));

    public EngineObject Create(string address) => new TextAsset(
        address == AssetAddressConstants.LuaStatusEffectDictionaryAddress ? JoinStatusEffects() : content.ReadText(PathOf(address))!);

    /// <summary>In ordinal order; none for a label that nothing carries.</summary>
    public IEnumerable<string> AddressesWith(string label) => label switch
    {
        AssetManifest.GAMEDATA_ASSET_LABEL => content.List("GameData", ".json"),
        AssetManifest.ADVENTURE_DATA_ASSET_LABEL => content.List("Adventure", ".json"),
        AssetManifest.BASELUA_ASSET_LABEL => content.List(SharedScripts, ".lua").Select(path => path[ScriptFolder.Length..]),
        AssetManifest.LUA_ASSET_LABEL => content.List(ScriptFolder, ".lua").Select(path => path[ScriptFolder.Length..]),
        AssetManifest.LOCALIZATION_ASSET_LABEL => LanguageFiles(),
        AssetManifest.INITIAL_LOCALIZATION_ASSET_LABEL => LanguageFiles().Where(IsNeededFromTheStart),
        _ => LanguageFiles().Where(path => path.EndsWith($"_{label}.json", StringComparison.Ordinal)),
    };

    IEnumerable<string> LanguageFiles() => content.List("Localization", ".json");

    /// <summary>The core file is loaded by its name before all others, those of conversations when somebody talks.</summary>
    static bool IsNeededFromTheStart(string path) =>
        !path.Contains(CoreTexts, StringComparison.Ordinal) && !path.Contains(ConversationTexts, StringComparison.Ordinal);

    /// <summary>All status effects as one text: the source of each by its id.</summary>
    string JoinStatusEffects() => JsonUtility.SerializeObject(
        content.List(StatusEffects, ".lua").ToDictionary(path => Path.GetFileNameWithoutExtension(path), content.ReadText));

    static string PathOf(string address) => address.EndsWith(".lua", StringComparison.Ordinal) ? ScriptFolder + address : address;
}
