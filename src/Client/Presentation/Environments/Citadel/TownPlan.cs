using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Where the buildings of the citadel stand: on three steps of a hill, or on six in an upright window.</summary>
sealed class TownPlan
{
    /// <summary>How far behind the edge of its step a building stands.</summary>
    const float BehindEdge = 2, BehindNarrowEdge = 1.6f;

    TownPlan() { }

    public required string Ground { get; init; }
    /// <summary>Width by height of the narrowest window that shows all of it as planned; in narrower ones it is seen smaller.</summary>
    public required float Aspect { get; init; }
    /// <summary>By the role of who lives there.</summary>
    public required IReadOnlyDictionary<string, Vector3> Places { get; init; }
    public required float Size { get; init; }
    /// <summary>Smaller where it would hide who stands on the step above.</summary>
    public required float SmokeSize { get; init; }
    public required TownView Overview { get; init; }
    /// <summary>From a building to the eye that looks at it closely, with room for a panel on the right, or below.</summary>
    public required TownView CloseUp { get; init; }

    public static TownPlan Now => Engine.Current.Screen.Width > Engine.Current.Screen.Height ? Wide : Upright;

    public static readonly TownPlan Wide = new()
    {
        Ground = "ground", Aspect = 16 / 9f, Size = 1, SmokeSize = 1,
        Places = new Dictionary<string, Vector3>
        {
            ["Stablemaster"] = Front(-2), ["Armorer"] = Front(-1), ["Guard"] = Front(0), ["Dragon"] = Front(1), ["Farmer"] = Front(2),
            ["Miner"] = Middle(-2.5f), ["Bard"] = Middle(-1.5f), ["Artisan"] = Middle(-0.5f),
            ["Merchant"] = Middle(0.5f), ["Locksmith"] = Middle(1.5f), ["Fae"] = Middle(2.5f),
            ["Hunter"] = Back(-2), ["Weaponsmith"] = Back(-1), ["Seneschal"] = Back(0), ["Mage"] = Back(1), ["Runesmith"] = Back(2),
        },
        Overview = new(new Vector3(0, 14.2f, -25.2f), 22.4f, 25.2f),
        CloseUp = new(new Vector3(0.8f, 3.3f, -8), 11.5f, 38),
    };

    /// <summary>Low buildings stand before high ones, so that every doorstep is seen.</summary>
    public static readonly TownPlan Upright = new()
    {
        Ground = "ground_upright", Aspect = 9 / 16f, Size = 0.86f, SmokeSize = 0.6f,
        Places = new Dictionary<string, Vector3>
        {
            ["Guard"] = new(0.85f, 0.1f, -6.3f),
            ["Armorer"] = Step(1, -1), ["Farmer"] = Step(1, 0), ["Dragon"] = Step(1, 1),
            ["Miner"] = Step(2, -1), ["Artisan"] = Step(2, 0), ["Merchant"] = Step(2, 1),
            ["Fae"] = Step(3, -1), ["Locksmith"] = Step(3, 0), ["Weaponsmith"] = Step(3, 1),
            ["Stablemaster"] = Step(4, -1), ["Runesmith"] = Step(4, 0), ["Mage"] = Step(4, 1),
            ["Hunter"] = Step(5, -1), ["Seneschal"] = Step(5, 0), ["Bard"] = Step(5, 1),
        },
        Overview = new(new Vector3(0, 22.2f, -31), 27.7f, 33.4f),
        CloseUp = new(new Vector3(0, 3.4f, -9), 26.5f, 50),
    };

    static Vector3 Front(float i) => new(i * 3.8f, 0.1f, -3 + 0.36f * i * i);
    static Vector3 Middle(float i) => OnStep(i * 3.4f, 1.5f, 8.14f, 11.6f, 0.74f);
    static Vector3 Back(float i) => OnStep(i * 3.85f, 3.1f, 9.5f, 10.2f, 0.5f);
    /// <summary>Every other row stands between the roofs of the one before.</summary>
    static Vector3 Step(int row, int i) =>
        OnStep(i * 3.2f + (row % 2 == 0 ? 0.75f : -0.75f), 0.1f + 1.72f * row, 1.35f + 3.1f * row, 6.2f, 1.532f, BehindNarrowEdge);

    /// <summary>Follows the edge of a round step, as its shape stands in the file of the ground.</summary>
    static Vector3 OnStep(float x, float y, float middle, float radius, float squash, float behindEdge = BehindEdge) =>
        new(x, y, middle - squash * MathF.Sqrt(radius * radius - x * x) + behindEdge);
}

/// <param name="Tilt">How far the eye looks down, in degrees.</param>
/// <param name="Height">What it sees from top to bottom, in degrees.</param>
readonly record struct TownView(Vector3 Eye, float Tilt, float Height);
