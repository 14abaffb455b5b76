namespace Ostrevan.Game.Tests.Simulation;

/// <summary>Scripts by address. They arrive at once, or when <see cref="Deliver"/> is called.</summary>
sealed class TestScripts : ITextAssets
{
    readonly Dictionary<string, string> texts = [];
    readonly Dictionary<string, string> statusEffects = [];
    readonly Queue<Action> requests = [];

    public List<string> Unloaded { get; } = [];

    public bool IsSlow { get; set; }

    /// <summary>The functions of the script's table.</summary>
    public string this[string address]
    {
        set => texts[address] = $"log = log or '' return {{ {value} }}";
    }

    public void AddStatusEffect(string id, string functions) => statusEffects[id] = $"return {{ {functions} }}";

    public void BeginLoadTextAsset(string address, Action<string> onComplete)
    {
        var text = address == AssetAddressConstants.LuaStatusEffectDictionaryAddress
            ? JsonUtility.SerializeObject(statusEffects, pretty: false)
            : texts.GetValueOrDefault(address, "return {}");
        if (IsSlow) requests.Enqueue(() => onComplete(text));
        else onComplete(text);
    }

    public void UnloadTextAsset(string address) => Unloaded.Add(address);

    /// <summary>Delivers what has been asked for, in that order, also what is asked for meanwhile.</summary>
    public void Deliver()
    {
        while (requests.TryDequeue(out var request)) request();
    }
}
