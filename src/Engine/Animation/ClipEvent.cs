namespace Tabletop;

/// <summary>Calls an operation of a component on the animated object by its name. The operation takes nothing, one of the values by
/// its kind, or the whole event.</summary>
public readonly record struct ClipEvent(
    float Time, string Name, float Float = 0, int Int = 0, string Text = "", object? Object = null) : IMessageArgument
{
    object? IMessageArgument.As(Type parameter) =>
        parameter == typeof(float) ? Float
        : parameter == typeof(int) ? Int
        : parameter == typeof(string) ? Text
        : parameter == typeof(ClipEvent) ? this : Object;
}
