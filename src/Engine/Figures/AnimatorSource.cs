using Newtonsoft.Json;

namespace Tabletop;

/// <summary>The animator controllers by address. Their states stand in code, their clips in the files Figures/Moves.json and
/// Figures/Talk.json.</summary>
public sealed class AnimatorSource(Content content) : IAssetSource
{
    static readonly string[] fighters = ["AC_Battle_Heroes", "AC_Battle_Heroes_Mirror", "AC_Battle_Enemies", "AC_Menu_Heroes"];
    static readonly string[] talkers = ["AC_Dialogue", "AC_Dialogue_Heroes", "AC_Dialogue_Dragons"];

    readonly Dictionary<string, AnimationClip[]> clips = [];

    public bool Exists(string address) => fighters.Contains(address) || talkers.Contains(address);

    public EngineObject Create(string address) => talkers.Contains(address)
        ? new AnimatorController(address, FigureTalk.Layers, ReadClips("Figures/Talk.json"))
        : new AnimatorController(address, FigureMoves.Layers, ReadClips("Figures/Moves.json")) { Defaults = FigureMoves.Defaults };

    /// <summary>The clips of a file; without them figures stand still.</summary>
    internal AnimationClip[] ReadClips(string file)
    {
        if (clips.TryGetValue(file, out var known)) return known;
        try
        {
            return clips[file] = ClipFile.Read(content.ReadText(file) ?? throw new FormatException("the file is missing"));
        }
        catch (Exception exception) when (exception is JsonException or FormatException or ArgumentException)
        {
            Log.Error($"{file}: {exception.Message}. Figures stand still.", exception);
            return clips[file] = [];
        }
    }
}

/// <summary>Override controllers: the clips of the file Animators/ADDRESS.json in place of those of the controller that the address
/// begins with.</summary>
public sealed class AnimatorOverrideSource(Content content, AnimatorSource controllers) : IAssetSource
{
    public bool Exists(string address) => UnderneathOf(address) != null && content.Exists(FileOf(address));

    public EngineObject Create(string address)
    {
        var changed = new AnimatorOverrideController(address, (AnimatorController)controllers.Create(UnderneathOf(address)!));
        foreach (var clip in controllers.ReadClips(FileOf(address))) changed[clip.Name] = clip;
        return changed;
    }

    static string FileOf(string address) => $"Animators/{address}.json";

    string? UnderneathOf(string address)
    {
        for (var end = address.LastIndexOf('_'); end > 0; end = address.LastIndexOf('_', end - 1))
            if (controllers.Exists(address[..end])) return address[..end];
        return null;
    }
}
