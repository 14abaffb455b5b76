using System.Numerics;
using Newtonsoft.Json;

namespace Tabletop;

/// <summary>One lump of clay of a sculpted part as it is written down. A stroke with a colour begins a new piece; those after it
/// that have none are kneaded into it.</summary>
public sealed class SculptStroke
{
    /// <summary>Puts the strokes of the file Sculpts/NAME.json here. Each "@word" in it becomes the value that <see cref="With"/>
    /// gives.</summary>
    public string? Use { get; set; }
    public Dictionary<string, string> With { get; set; } = [];

    /// <summary>Begins a piece of this colour.</summary>
    public string? Color { get; set; }
    /// <summary>Changes no shape, but gives the piece this colour where the stroke touches it; the edge is as soft as its blend.</summary>
    public string? Paint { get; set; }
    /// <summary>0 is matt as cloth, 0.3 gleams as leather, from 0.6 it is metal. Holds for the whole piece.</summary>
    public float Shine { get; set; }
    /// <summary>The width of the net over the piece; fine for faces, coarse for cloaks.</summary>
    public float Net { get; set; } = 0.05f;
    /// <summary>The edges of the whole piece catch the light like those of a blade or a stone, instead of being worn smooth.</summary>
    public bool Crisp { get; set; }
    /// <summary>Noise of the whole piece: its size to the side, its size upward, its depth.</summary>
    public float[]? Grain { get; set; }

    /// <summary>One of: the radii of a ball; the edges of a box; points (x, y, z, radius) that a limb runs through;
    /// points (radius, height) that are turned about the y axis.</summary>
    public float[]? Ball { get; set; }
    public float[]? Box { get; set; }
    public float[][]? Limb { get; set; }
    public float[][]? Profile { get; set; }

    /// <summary>The radius of a box's edges.</summary>
    public float Round { get; set; } = 0.02f;
    /// <summary>Of a turned shape: front to back for side to side.</summary>
    public float Squash { get; set; } = 1;
    /// <summary>Of a turned shape: how many folds fall down it, and how deep they are at its hem.</summary>
    public float[]? Folds { get; set; }
    /// <summary>Of a turned shape: it has this many flat sides, the first corner on the x axis.</summary>
    public int Sides { get; set; }
    /// <summary>Of a turned shape: it is a sheet this thick, not a solid.</summary>
    public float Sheet { get; set; }
    /// <summary>Of a sheet: how many degrees of the turn there are, in equal parts to both sides of the back.</summary>
    public float Arc { get; set; } = 360;

    public float[] At { get; set; } = [0, 0, 0];
    /// <summary>Euler degrees.</summary>
    public float[] Turn { get; set; } = [0, 0, 0];
    public float[] Scale { get; set; } = [1, 1, 1];
    /// <summary>Once more on the other side of x.</summary>
    public bool Mirror { get; set; }

    /// <summary>Takes away instead of adding.</summary>
    public bool Cut { get; set; }
    /// <summary>Leaves only what lies within it.</summary>
    public bool Keep { get; set; }
    /// <summary>Begins a piece that lies over the one before, this thick, wherever the stroke touches it: a hem, a strap, a sign.</summary>
    public float Coat { get; set; }
    /// <summary>With cut or keep: the clay is hollow there, and the hole has no walls. Good for helmets and for cut-out signs.</summary>
    public bool Open { get; set; }
    /// <summary>How far it flows into the rest of its piece.</summary>
    public float Blend { get; set; } = 0.04f;

    /// <summary>Where the file that it came from was put.</summary>
    [JsonIgnore]
    internal Matrix4x4 Frame { get; set; } = Matrix4x4.Identity;

    internal bool Keeps => !Cut && (Keep || Coat > 0);

    internal Matrix4x4 Place(bool isMirrored) =>
        Numbers.ToPlacement(At, Turn, Scale) * (isMirrored ? Matrix4x4.CreateScale(-1, 1, 1) : Matrix4x4.Identity) * Frame;

    internal Solid ToSolid() =>
        Ball != null ? new BallSolid(Numbers.ToVector(Ball))
        : Box != null ? new BoxSolid(Numbers.ToVector(Box), Round)
        : Limb != null ? new LimbSolid([.. Limb.Select(ToPoint)])
        : Profile != null ? new TurnedSolid(this)
        : throw new FormatException("a stroke has no shape");

    static Vector4 ToPoint(float[] numbers) => numbers is [var x, var y, var z, var radius]
        ? new Vector4(x, y, z, radius) : throw new FormatException("a point of a limb has other than four numbers");
}
