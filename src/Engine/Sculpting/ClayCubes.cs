using System.Numerics;
using System.Runtime.InteropServices;

namespace Tabletop;

/// <summary>Cuts space into cubes. One that the surface runs through gets a point, placed where the planes meet that touch the surface
/// at the cube's edges, so that edges stay sharp (dual contouring).</summary>
sealed class ClayCubes(ClayNet net)
{
    const int Block = 4;
    /// <summary>Distances of blended and squashed shapes are not exact.</summary>
    const float Caution = 1.4f;
    const int MostCubes = 1 << 22;

    readonly List<Cube> cubes = [], joined = [], next = [];
    readonly Dictionary<(int, int, int), int> groups = [];
    float[] samples = [];
    /// <summary>For each place in space its cube; later, for each cube its group.</summary>
    int[] known = [];
    ClayPiece piece = null!;
    Vector3 origin;
    float width;
    int columns, rows, layers;

    public void Span(ClayPiece over)
    {
        (piece, width) = (over, over.Weave);
        var size = Vector3.Max(over.Bounds.Size, Vector3.Zero) / width;
        if (!(size.X * size.Y * size.Z < MostCubes)) throw new FormatException("a piece is too large for its net; give it a wider one");
        columns = (int)size.X + 4;
        rows = (int)size.Y + 4;
        layers = (int)size.Z + 4;
        // Centred, so that both sides of a figure are alike.
        origin = over.Bounds.Center - new Vector3(columns - 1, rows - 1, layers - 1) * (width / 2);
        cubes.Clear();
        Sample();
        FindCrossings();
        JoinEvenCubes();
        foreach (ref readonly var cube in CollectionsMarshal.AsSpan(cubes))
            net.Points.Add(over.IsCrisp ? cube.FindCorner(width) : net.Settle(cube.Middle));
        FaceOutward();
    }

    /// <summary>Measures the distance at all corners of cubes. Blocks far from the surface are measured once.</summary>
    void Sample()
    {
        var count = columns * rows * layers;
        if (samples.Length < count) (samples, known) = (new float[count], new int[count]);
        Array.Fill(known, -1, 0, count);
        var far = MathF.Sqrt(3) * (Block - 1) / 2 * width * Caution + width;
        for (var z = 0; z < layers; z += Block)
            for (var y = 0; y < rows; y += Block)
                for (var x = 0; x < columns; x += Block)
                {
                    var middle = piece.WholeDistance(At(x, y, z) + new Vector3((Block - 1) / 2f * width));
                    SampleBlock(x, y, z, MathF.Abs(middle) > far ? middle : null);
                }
    }

    void SampleBlock(int left, int low, int near, float? distance)
    {
        for (var z = near; z < Math.Min(near + Block, layers); z++)
            for (var y = low; y < Math.Min(low + Block, rows); y++)
                for (var x = left; x < Math.Min(left + Block, columns); x++)
                    samples[Index(x, y, z)] = distance ?? piece.WholeDistance(At(x, y, z));
    }

    /// <summary>Where the surface crosses an edge between two corners, the four cubes round the edge share two triangles.</summary>
    void FindCrossings()
    {
        for (var z = 1; z < layers - 1; z++)
            for (var y = 1; y < rows - 1; y++)
                for (var x = 1; x < columns - 1; x++)
                {
                    var corner = Index(x, y, z);
                    Cross(corner, At(x, y, z), 1, Vector3.UnitX, columns, columns * rows);
                    Cross(corner, At(x, y, z), columns, Vector3.UnitY, columns * rows, 1);
                    Cross(corner, At(x, y, z), columns * rows, Vector3.UnitZ, 1, columns);
                }
    }

    void Cross(int corner, Vector3 from, int along, Vector3 way, int aside, int beside)
    {
        var near = samples[corner];
        var far = samples[corner + along];
        if (near < 0 == far < 0) return;
        var share = near / (near - far);
        var point = from + way * (width * share);
        var normal = piece.IsCrisp
            ? piece.Normal(point, width * 0.2f) : Vector3.Normalize(Vector3.Lerp(Slope(corner), Slope(corner + along), share));
        var a = Touch(corner, point, normal);
        var b = Touch(corner - aside, point, normal);
        var c = Touch(corner - aside - beside, point, normal);
        var d = Touch(corner - beside, point, normal);
        net.Triangles.AddRange(near < 0 ? [a, b, c, a, c, d] : [a, c, b, a, d, c]);
    }

    /// <summary>Read from the samples around a corner, which is good enough where no edge has to be found.</summary>
    Vector3 Slope(int corner) => new(samples[corner + 1] - samples[corner - 1], samples[corner + columns] - samples[corner - columns],
        samples[corner + columns * rows] - samples[corner - columns * rows]);

    /// <summary>Tells a cube, named by its lowest corner, where the surface crosses one of its edges.</summary>
    int Touch(int corner, Vector3 point, Vector3 normal)
    {
        if (known[corner] < 0)
        {
            known[corner] = cubes.Count;
            cubes.Add(new Cube { Place = (corner % columns, corner / columns % rows, corner / columns / rows) });
        }
        CollectionsMarshal.AsSpan(cubes)[known[corner]].Add(point, normal);
        return known[corner];
    }

    /// <summary>Where the surface is even, eight neighbouring cubes share one point.</summary>
    void JoinEvenCubes()
    {
        groups.Clear();
        joined.Clear();
        for (var i = 0; i < cubes.Count; i++)
        {
            var (x, y, z) = cubes[i].Place;
            if (!groups.TryGetValue((x / 2, y / 2, z / 2), out var group))
            {
                groups[(x / 2, y / 2, z / 2)] = group = joined.Count;
                joined.Add(default);
            }
            CollectionsMarshal.AsSpan(joined)[group].Add(cubes[i]);
            known[i] = group;
        }
        Regroup();
    }

    /// <summary>Keeps the groups that are even, and the single cubes of all others.</summary>
    void Regroup()
    {
        next.Clear();
        Span<int> places = new int[joined.Count];
        places.Fill(-1);
        for (var i = 0; i < cubes.Count; i++)
        {
            var group = known[i];
            var isEven = joined[group].IsEven;
            if (!isEven || places[group] < 0)
            {
                places[group] = next.Count;
                next.Add(isEven ? joined[group] : cubes[i]);
            }
            known[i] = places[group];
        }
        foreach (ref var corner in CollectionsMarshal.AsSpan(net.Triangles)) corner = known[corner];
        cubes.Clear();
        cubes.AddRange(next);
    }

    /// <summary>Joined cubes can fold a triangle over.</summary>
    void FaceOutward()
    {
        var triangles = CollectionsMarshal.AsSpan(net.Triangles);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var a = triangles[i];
            var b = triangles[i + 1];
            var c = triangles[i + 2];
            var face = Vector3.Cross(net.Points[b] - net.Points[a], net.Points[c] - net.Points[a]);
            if (Vector3.Dot(face, cubes[a].Direction + cubes[b].Direction + cubes[c].Direction) < 0)
                (triangles[i + 1], triangles[i + 2]) = (c, b);
        }
    }

    int Index(int x, int y, int z) => (z * rows + y) * columns + x;
    Vector3 At(int x, int y, int z) => origin + new Vector3(x, y, z) * width;

    /// <summary>The planes that touch the surface in a cube, summed up.</summary>
    struct Cube
    {
        const int Steps = 8;
        /// <summary>How long the mean of normals must be that point much the same way.</summary>
        const float Evenness = 0.972f;

        public (int X, int Y, int Z) Place;
        public Vector3 Direction;
        Vector3 sum, x, y, z, pull;
        int count;

        public readonly bool IsEven => Direction.Length() > Evenness * count;
        public readonly Vector3 Middle => sum / count;

        public void Add(Vector3 point, Vector3 normal)
        {
            sum += point;
            x += normal * normal.X;
            y += normal * normal.Y;
            z += normal * normal.Z;
            pull += normal * Vector3.Dot(normal, point);
            Direction += normal;
            count++;
        }

        public void Add(in Cube other)
        {
            sum += other.sum;
            x = x + other.x;
            y = y + other.y;
            z = z + other.z;
            pull += other.pull;
            Direction += other.Direction;
            count += other.count;
        }

        /// <summary>Begins in the middle of the crossings and slides towards all planes at once.</summary>
        public readonly Vector3 FindCorner(float width)
        {
            var point = Middle;
            for (var step = 0; step < Steps; step++) point += (pull - x * point.X - y * point.Y - z * point.Z) / count;
            var way = point - Middle;
            var length = way.Length();
            return length > width ? Middle + way * (width / length) : point;
        }
    }
}
