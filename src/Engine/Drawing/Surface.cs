namespace Tabletop;

public enum Shading
{
    /// <summary>Lit like a painted figure.</summary>
    Painted,
    /// <summary>The colour and texture as they are.</summary>
    Plain,
    /// <summary>Plain, added to what is behind it.</summary>
    Glow,
}

/// <summary>What a surface is made of, or what is printed on its card. It shows where there is time to look closely.</summary>
public enum Finish { Paint, Wood, Card, Flock, Stone, Lacquer, Dots, Scales, Stripes, Leaves, Stars, Carved, Turf }

/// <summary>How one mesh looks in one picture.</summary>
/// <param name="Dissolve">0 whole to 1 gone.</param>
/// <param name="Emission">The share of its own paint that shines without light.</param>
/// <param name="Glow">Light that it gives in a colour of its own.</param>
/// <param name="Rim">The colour of the light along its edges; clear has the cool light of the night.</param>
/// <param name="IsVeil">Lets what is behind show through, and hides nothing.</param>
/// <param name="Ink">The colour of the print that a finish brings; clear leaves it to the finish.</param>
/// <param name="IsSculpted">Texture points tell the relief, from 0 in a recess over 1 where it is even to 2 on an edge, and how it
/// shines.</param>
public record struct Surface(Color Color, Shading Shading = Shading.Painted, Texture? Texture = null, float Dissolve = 0,
    float Emission = 0, Color Glow = default, Color Rim = default, bool IsVeil = false,
    Finish Finish = Finish.Paint, Color Ink = default, bool IsSculpted = false)
{
    /// <summary>Whether it is drawn after everything solid.</summary>
    public readonly bool IsSeeThrough => IsVeil || Color.A < 1 || Shading == Shading.Glow;
}
