using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The keys that move a map. Arrows lead from button to button.</summary>
static class MapKeys
{
    static Keys Keys => Engine.Current.Keys;

    public static Vector2 Way => new(Axis(Key.D, Key.A), Axis(Key.W, Key.S));
    public static bool IsCloserHeld => Keys.IsDown(Key.Equal) || Keys.IsDown(Key.PageUp);
    public static bool IsFartherHeld => Keys.IsDown(Key.Minus) || Keys.IsDown(Key.PageDown);
    public static bool AreUsed => IsCloserHeld || IsFartherHeld;

    static int Axis(Key more, Key less) => (Keys.IsDown(more) ? 1 : 0) - (Keys.IsDown(less) ? 1 : 0);
}
