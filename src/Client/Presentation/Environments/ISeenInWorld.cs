namespace Ostrevan.Client;

/// <summary>A control that lies over something of the world, which one sees through it.</summary>
public interface ISeenInWorld
{
    /// <summary>On the canvas, with some room around it.</summary>
    Rect SeenArea { get; }
}
