namespace Ostrevan.Client;

/// <summary>Puts the things on a table in their places, in wide and in upright windows.</summary>
public sealed class TableLayout(Action<bool> arrange) : WindowLayout
{
    public static float Width => Engine.Current.Screen.Width;
    public static float Height => Engine.Current.Screen.Height;
    public static float Edge => IsNarrow ? 24 : 40;

    protected override void Arrange() => arrange(IsNarrow);
}
