using System.Numerics;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tabletop;

/// <summary>Reads clips from text: for each part a list of keys with a time and, as far as they differ from rest, "move",
/// "turn", "scale" and "ease"; and events as [time, name, arguments...], each argument by its kind.</summary>
public static class ClipFile
{
    sealed class ClipText
    {
        public float Length { get; set; } = 1;
        public bool Loops { get; set; }
        public Dictionary<string, KeyText[]> Tracks { get; set; } = [];
        public JArray[] Events { get; set; } = [];
    }

    sealed class KeyText
    {
        public float At { get; set; }
        public float[]? Move { get; set; }
        public float[]? Turn { get; set; }
        public float[]? Scale { get; set; }
        public Ease Ease { get; set; } = Ease.SineInOut;
    }

    /// <summary>All clips of a file, in its order.</summary>
    public static AnimationClip[] Read(string json)
    {
        var clips = JsonConvert.DeserializeObject<Dictionary<string, ClipText>>(
            json, new JsonSerializerSettings { MissingMemberHandling = MissingMemberHandling.Error }) ?? [];
        return [.. clips.Select(clip => ToClip(clip.Key, clip.Value))];
    }

    static AnimationClip ToClip(string name, ClipText text) => new(name, text.Length, text.Loops,
        text.Tracks.ToDictionary(track => track.Key, track => track.Value.Select(ToKey).OrderBy(key => key.Time).ToArray()),
        [.. text.Events.Select(ToEvent)]);

    static ClipEvent ToEvent(JArray entry)
    {
        if (entry.Count < 2) throw new FormatException("an event takes a time and a name");
        var clipEvent = new ClipEvent(entry[0].Value<float>(), entry[1].Value<string>()!);
        foreach (var argument in entry.Skip(2))
            clipEvent = argument.Type switch
            {
                JTokenType.Integer => clipEvent with { Int = argument.Value<int>() },
                JTokenType.Float => clipEvent with { Float = argument.Value<float>() },
                _ => clipEvent with { Text = argument.Value<string>()! },
            };
        return clipEvent;
    }

    static PoseKey ToKey(KeyText key) =>
        new(key.At, new PartPose(ToVector(key.Move, Vector3.Zero), ToVector(key.Turn, Vector3.Zero), ToVector(key.Scale, Vector3.One)),
            key.Ease);

    static Vector3 ToVector(float[]? numbers, Vector3 rest) => numbers switch
    {
        null => rest,
        [var all] => new Vector3(all),
        [var x, var y, var z] => new Vector3(x, y, z),
        _ => throw new FormatException("a pose takes one number or three"),
    };
}
