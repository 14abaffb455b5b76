using System.Collections.Concurrent;

namespace Ostrevan.Server;

/// <summary>The authored files that the rules need: tables and scripts. Texts are read once and delivered at once.
/// </summary>
public sealed class ServerContent : ITextAssets
{
    readonly ConcurrentDictionary<string, string> texts = [];
    readonly ConcurrentDictionary<string, object> tables = [];

    public ServerContent(string folder) => Folder = Path.GetFullPath(folder);

    public string Folder { get; }

    /// <summary>The folder "content" beside the program.</summary>
    public static ServerContent Find() => new(Path.Combine(AppContext.BaseDirectory, "content"));

    /// <summary>Fills the tables and the scripts that others may require. Called once for the process.</summary>
    /// <exception cref="ContentException">One of them is damaged.</exception>
    public void LoadTables()
    {
        Use("GameData/GameVariables.json", text =>
        {
            if (!GameVariables.Load(text, "")) throw new FormatException("no variables");
        });
        foreach (var table in GameTables.All)
        {
            table.Create();
            if (File.Exists(PathOf(table.Address))) Use(table.Address, text => table.Add(text, ""));
        }
        LuaManager.LoadLuaScripts(
            Directory.EnumerateFiles(PathOf("Lua/Shared"))
                .ToDictionary(file => "Shared/" + Path.GetFileName(file), File.ReadAllText));
    }

    /// <exception cref="ContentException">The file is damaged, and gets named.</exception>
    public void Use(string address, Action<string> read)
    {
        try
        {
            read(Read(address));
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            throw new ContentException(address, exception.Message, exception);
        }
    }

    /// <summary>The addresses of the files in a folder.</summary>
    public IEnumerable<string> List(string address) =>
        Directory.EnumerateFiles(PathOf(address)).Order(StringComparer.Ordinal).Select(file => $"{address}/{Path.GetFileName(file)}");

    public string Read(string address) => texts.GetOrAdd(address, ReadFile);

    /// <summary>Read from its JSON once, for all players: nobody may change it.</summary>
    public T ReadTable<T>(string address) where T : class =>
        (T)tables.GetOrAdd(address, static (address, content) => JsonUtility.DeserializeObject<T>(content.Read(address))!, this);

    public void BeginLoadTextAsset(string address, Action<string> onComplete) => onComplete(Read(address));

    string ReadFile(string address)
    {
        if (address == AssetAddressConstants.LuaStatusEffectDictionaryAddress) return StatusEffects();
        var path = address.EndsWith(".lua", StringComparison.Ordinal) ? "Lua/" + address : address;
        return File.ReadAllText(PathOf(path));
    }

    /// <summary>All status effects as one text: the source of each by its id.</summary>
    string StatusEffects() =>
        JsonUtility.SerializeObject(
            Directory.EnumerateFiles(PathOf("Lua/StatusEffects")).Order(StringComparer.Ordinal)
                .ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllText));

    string PathOf(string address)
    {
        var path = Path.GetFullPath(Path.Combine(Folder, address));
        return path.StartsWith(Folder + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? path
            : throw new ArgumentException($"\"{address}\" lies outside the content.", nameof(address));
    }
}
